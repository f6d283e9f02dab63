#pragma once

#include "clans/ui/ClanPages.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {

// The region of a top, as toggles. Any of them may be missing.
class TopSwitchController final : public Engine::Component {
 public:
  Engine::Event<TopType> OnTopTypeChanged;

  Clans::TopType TopType() const { return topType; }
  void ResetTopType(Clans::TopType type, bool noEvents);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, localTop, worldTop, newTop); }

 protected:
  void OnCreated() override;

 private:
  Engine::OptionalRef<Engine::Toggle> localTop;
  Engine::OptionalRef<Engine::Toggle> worldTop;
  Engine::OptionalRef<Engine::Toggle> newTop;  // recommendations
  Clans::TopType topType = Clans::TopType::Local;
};

}  // namespace Quenvale::Clans
