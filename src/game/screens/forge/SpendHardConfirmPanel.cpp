#include "game/screens/forge/SpendHardConfirmPanel.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "game/screens/upgrades/Pay.h"
#include "game/screens/widgets/ModalScreen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<SpendHardConfirmPanel> spendHardConfirmPanelType;

}  // namespace

void SpendHardConfirmPanel::OnCreated() {
  spendButton->Clicked().Add(*this, [this](auto&) { Spend(); });
}

void SpendHardConfirmPanel::Show(const Goods& goods, double priceValue, std::string spentOn,
                                 GameCore::Block<> onConfirmed) {
  value = priceValue;
  purpose = std::move(spentOn);
  confirmed = std::move(onConfirmed);
  picture->SetSprite(goods.picture);
  name->SetText(goods.name);
  price->Show(Model::CurrencyType::Crystals, value);
  Object().SetActive(true);
}

void SpendHardConfirmPanel::Spend() {
  if (!Pay(Model::CurrencyType::Crystals, value, purpose)) return;
  Object().Get<ModalScreen>().FadeOut();
  GameCore::DelegateUtils::SafeInvoke(confirmed);
}

}  // namespace Quenvale::Emberfield::UI::Forge
