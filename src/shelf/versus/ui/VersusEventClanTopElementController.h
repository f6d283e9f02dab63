#pragma once

#include <vector>

#include "clans/service/clanserver/VersusEventData.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

class VersusEventViewConfig;

// One of the clans that fight for the map, with all its stars.
class VersusEventClanTopElementController final : public Engine::Component {
 public:
  void SetData(const Clan& clan, const GameCore::PredefinedIconsContainer* icons, bool localUserClan,
               const VersusEventData& data, const VersusEventViewConfig& versusViewConfig);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<PredefinedIconView> clanIcon;
  Engine::Ref<Engine::SceneObject> blockedImage;  // these two mark a deleted clan
  Engine::Ref<Engine::SceneObject> blockedCross;
  Engine::Ref<Engine::SceneObject> selectedImage;  // marks the player's own clan
  std::vector<Engine::Ref<Engine::SceneObject>> selectedDividers;
  Engine::Ref<Engine::Text> starCountText;
  std::vector<Engine::Ref<Engine::Image>> colorImages;  // hidden for the player's own clan
};

// Hides places without a clan.
void ShowClansOnTop(const std::vector<Engine::Ref<VersusEventClanTopElementController>>& places,
                    const VersusEventData& data, const VersusEventViewConfig& config);

}  // namespace Quenvale::Clans
