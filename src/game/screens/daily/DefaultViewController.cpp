#include "game/screens/daily/DefaultViewController.h"

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/rewards/RewardManager.h"
#include "retention/daily/DailyLoginConfig.h"
#include "retention/daily/DailyLoginDropItemData.h"
#include "scene/ComponentType.h"
#include "ui/widgets/IdleIcon.h"

namespace Quenvale::Emberfield::UI::DailyLogin {
namespace {

namespace Daily = GameCore::Features::DailyLogin;
using Model::Rewards::RewardType;

const Engine::ComponentType<DefaultViewController> defaultViewControllerType;

}  // namespace

void DefaultViewController::Inject(const Daily::DailyLoginReward& reward, const Daily::RewardItemView& view) {
  const auto data = Model::Rewards::RewardManager::GenerateReward(reward.AdditionalInfo);
  itemType = data.Type;
  text->SetText(Model::FormatExtensions::ToBigNumberFormat(data.Amount));
  text->SetColor(view.RewardCountTextColor);
  const auto* pictures = Model::FindFirstWith(spriteList, &Container::type, itemType);
  if (pictures && !pictures->sprite.empty()) {
    image->SetSprite(pictures->sprite.front());
  } else {
    image->Object().SetActive(false);
    GameCore::Logger::Error("DefaultViewController",
                            "no picture for the reward " + reward.AdditionalInfo.Text());
  }
  GameCore::Views::RunIconAnimation(*this, image->Object());
}

Daily::SharedDropItem DefaultViewController::GetDropItemData() const {
  const Engine::Vector3 place = Object().GetTransform().Position();
  switch (itemType) {
    case RewardType::Gold:
      return std::make_shared<Daily::SoftCurrencyDailyLoginDropItemData>(place);
    case RewardType::Hard:
      return std::make_shared<Daily::HardCurrencyDailyLoginDropItemData>(place);
    default:
      return nullptr;
  }
}

void DefaultViewController::UpdateView(bool isShadowActive) {
  image->SetColor(isShadowActive ? blockColor : Engine::Color::White());
  proBlock->Object().SetActive(isShadowActive);
}

void DefaultViewController::OnItemClick(GameCore::Block<> showPanel) {
  GameCore::DelegateUtils::SafeInvoke(showPanel);  // at once: there is no more to show
}

void DefaultViewController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, image, text, proBlock, blockColor, spriteList);
}

}  // namespace Quenvale::Emberfield::UI::DailyLogin
