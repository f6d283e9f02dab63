#include "ui/localization/TextSource.h"

#include <time.h>

#include <algorithm>
#include <iomanip>
#include <sstream>
#include <stdexcept>

#include "application/Application.h"
#include "application/Log.h"
#include "data/Assets.h"
#include "data/Files.h"
#include "data/Preferences.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "network/Network.h"

namespace Quenvale::Localization {
namespace {

constexpr std::string_view kTextSourceTag = "Texts";
constexpr double kSecondsInDay = 86400;
constexpr const char* kTimeFormat = "%Y-%m-%d %H:%M:%S";  // in UTC

std::string AssetOf(const std::string& source, const std::string& language) {
  return "texts/" + source + "/" + language + ".json";
}

std::filesystem::path ReceivedTable(const std::string& source) {
  return Engine::DataFolder() / "texts" / (source + ".json");
}

std::string RefreshKey(const std::string& source) {
  return "LastGoogleUpdate_" + source;
}

std::string TimeText(double unixTime) {
  const auto seconds = static_cast<std::time_t>(unixTime);
  std::tm time{};
  gmtime_r(&seconds, &time);
  std::ostringstream text;
  text << std::put_time(&time, kTimeFormat);
  return text.str();
}

std::optional<double> ReadTime(const std::string& text) {
  std::istringstream stream(text);
  std::tm time{};
  if (!(stream >> std::get_time(&time, kTimeFormat))) return std::nullopt;
  return static_cast<double>(timegm(&time));
}

bool IsAddress(const std::string& table) {
  return table.starts_with("http://") || table.starts_with("https://");
}

}  // namespace

void TextSourceConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, name, table, disabledLanguages, timeLimit);
}

TextSource::TextSource(TextSourceConfig given) : config(std::move(given)) {
  const auto path = ReceivedTable(config.name);
  if (!HasTable() || !Engine::FileExists(path)) return;
  Engine::Guarded(kTextSourceTag, [&] { received = Engine::Json::Parse(Engine::ReadFile(path)); });
}

bool TextSource::Offers(const std::string& language) const {
  const auto& disabled = config.disabledLanguages;
  if (std::ranges::find(disabled, language) != disabled.end()) return false;
  return received.Has(language) || Engine::AssetExists(AssetOf(config.name, language));
}

std::string TextSource::Find(const std::string& language, const std::string& key,
                             std::string_view form) const {
  const Texts& known = TextsIn(language);
  const auto found = known.find(key);
  if (found == known.end()) return "";
  const Engine::Json& text = found->second;
  if (!text.IsObject()) return text.ToString();
  return text[text.Has(form) ? form : "other"].ToString();
}

// The texts of a language are read when they are first needed.
const TextSource::Texts& TextSource::TextsIn(const std::string& language) const {
  const auto [place, isNew] = texts.try_emplace(language);
  Texts& known = place->second;
  if (!isNew) return known;

  const auto add = [&](const Engine::Json& newer) {
    for (const auto& [key, text] : newer.Members()) known[key] = text;
  };
  const std::string asset = AssetOf(config.name, language);
  if (Engine::AssetExists(asset)) Engine::Guarded(kTextSourceTag, [&] { add(Engine::ReadJsonAsset(asset)); });
  add(received[language]);
  return known;
}

void TextSource::Refresh(bool isForced, std::function<void(bool)> onFinish) {
  if (!IsAddress(config.table)) {
    const auto readFile = [this] { return Engine::ReadFile(Engine::DataFolder() / config.table); };
    return onFinish(TryToTake(readFile, isForced));
  }
  const auto onAnswer = [this, isForced, onFinish](const Engine::HttpAnswer& answer) {
    const auto readAnswer = [&] {
      return answer.IsSuccess() ? answer.body : throw std::runtime_error(answer.error);
    };
    onFinish(TryToTake(readAnswer, isForced));
  };
  Engine::The<Engine::Network>().Get({.url = config.table, .timeLimit = config.timeLimit},
                                     Engine::Bound(*this, onAnswer));
}

// If the table can't be read, the present texts stay.
bool TextSource::TryToTake(const std::function<std::string()>& readTable, bool isForced) {
  try {
    const bool hasNewTexts = Take(Engine::Json::Parse(readTable()), isForced);
    Engine::The<Engine::Preferences>().SetText(RefreshKey(config.name),
                                               TimeText(Engine::The<Engine::Clock>().UnixTime()));
    return hasNewTexts;
  } catch (const std::exception& error) {
    Engine::Log::Warning(kTextSourceTag, "No newer texts of " + config.name + ": " + error.what());
    return false;
  }
}

bool TextSource::Take(Engine::Json table, bool isForced) {
  const auto isLanguage = [](const auto& member) { return member.second.IsObject(); };
  if (std::ranges::none_of(table.Members(), isLanguage)) throw std::runtime_error("the table has no texts");
  if (table == received && !isForced) return false;

  Engine::CreateFolder(ReceivedTable(config.name).parent_path());
  Engine::WriteFile(ReceivedTable(config.name), table.Text());
  received = std::move(table);
  texts.clear();
  return true;
}

std::optional<double> TextSource::DaysSinceRefresh() const {
  const auto last = ReadTime(Engine::The<Engine::Preferences>().GetText(RefreshKey(config.name)));
  if (!last) return std::nullopt;
  return (Engine::The<Engine::Clock>().UnixTime() - *last) / kSecondsInDay;
}

}  // namespace Quenvale::Localization
