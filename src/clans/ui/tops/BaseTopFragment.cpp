#include "clans/ui/tops/BaseTopFragment.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans::BaseTop {
namespace {

const Engine::ComponentType<TopSwitchController> baseTopSwitchControllerType;

}  // namespace

void TopSwitchController::OnCreated() {
  for (int i = 0; i < static_cast<int>(toggleList.size()); ++i) {
    toggleList[static_cast<std::size_t>(i)]->ValueChanged.Add(*this, [this, i](bool isOn) {
      if (!isOn) return;
      index = i;
      OnTopSwitched.Raise(index);
    });
  }
}

void BaseTopFragment::OnStart() {
  topSwitchController->OnTopSwitched.Add(*this, [this](int index) { SwitchTop(index, false); });
  circleLoader->OnShow.Add(*this, [this] { OnCircleLoaderShowed(); });
  SwitchTop(0, true);
}

}  // namespace Quenvale::Clans::BaseTop
