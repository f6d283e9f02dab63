#include "clans/ui/tops/TopSwitchController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<TopSwitchController> clanTopSwitchControllerType;

}  // namespace

void TopSwitchController::OnCreated() {
  const auto lead = [this](const auto& toggle, Clans::TopType type) {
    if (!toggle) return;
    toggle->ValueChanged.Add(*this, [this, type](bool isOn) {
      if (!isOn) return;
      topType = type;
      OnTopTypeChanged.Raise(type);
    });
  };
  lead(localTop, Clans::TopType::Local);
  lead(worldTop, Clans::TopType::World);
  lead(newTop, Clans::TopType::Recommendations);
}

void TopSwitchController::ResetTopType(Clans::TopType type, bool noEvents) {
  topType = type;
  const auto set = [&](const auto& toggle, Clans::TopType own) {
    if (!toggle) return;
    noEvents ? toggle->SetIsOnWithoutNotice(own == type) : toggle->SetIsOn(own == type);
  };
  set(localTop, Clans::TopType::Local);
  set(worldTop, Clans::TopType::World);
  set(newTop, Clans::TopType::Recommendations);
}

}  // namespace Quenvale::Clans
