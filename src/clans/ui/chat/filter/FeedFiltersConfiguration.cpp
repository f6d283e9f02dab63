#include "clans/ui/chat/filter/FeedFiltersConfiguration.h"

#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<FeedFiltersConfiguration> feedFiltersConfigurationType;

}  // namespace

std::string FilterOptionsData::Text() const {
  const auto& texts = GameCore::Features::Localization::TheTexts();
  std::vector<std::string> additions;
  for (const std::string& key : additionalOptionStrings) additions.push_back(texts.Get(key));
  const std::vector<Engine::FormatValue> values(additions.begin(), additions.end());
  return Engine::FormatList(texts.Get(optionString), values);
}

}  // namespace Quenvale::Clans
