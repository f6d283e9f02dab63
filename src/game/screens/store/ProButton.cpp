#include "game/screens/store/ProButton.h"

#include "game/model/IGameMediator.h"
#include "game/model/store/StoreManager.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<ProButton> proButtonType;

}  // namespace

void ProButton::OnCreated() {
  TheGame().StoreManager().OnUpdateSubscription.Add(*this, &ProButton::Show);
}

void ProButton::OnEnabled() {
  Show(TheGame().StoreManager().IsSubscribed());
}

void ProButton::Show(bool isSubscribed) {
  Object().Get<Engine::Image>().SetGrey(!isSubscribed);
}

}  // namespace Quenvale::Emberfield::UI::Store
