#include "host/Wallet.h"
#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/alerts/VersusEventAwards.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Host {
namespace {

// Shows one reward of a chest.
class HostAwardView final : public Quenvale::Clans::VersusEventBaseAwardObject {
 public:
  void SetData(std::shared_ptr<const Quenvale::Clans::IVersusEventRewardConfig> newReward) override {
    VersusEventBaseAwardObject::SetData(std::move(newReward));
    icon->SetSprite(Wallet::PictureOf(reward->Type()));
    amount->SetText(Quenvale::GameCore::AmountUtils::ToPrettyString(reward->Amount()));
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon, amount); }

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> amount;
};
const Engine::ComponentType<HostAwardView> hostAwardType;

}  // namespace
}  // namespace Host
