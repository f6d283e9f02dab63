#pragma once

#include <cstdint>
#include <vector>

#include "canvas/LayoutElement.h"
#include "clans/service/clanserver/VersusEventData.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A clan on the podium: the better its place, the higher it stands.
class VersusEventClanRewardPosController final : public Engine::Component {
 public:
  void SetData(const Clan& clan, const GameCore::PredefinedIconsContainer* icons, bool localUserClan,
               std::int32_t clanPlace);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> positionImage;
  Engine::Ref<Engine::Text> positionText;
  Engine::Ref<PredefinedIconView> clanIcon;
  Engine::Ref<Engine::LayoutElement> layoutElement;
  float firstPosHeight = 0;
  float secondPosHeight = 0;
  float thirdPosHeight = 0;
  Engine::Color defaultColor;
  Engine::Color selectedColor;  // the player's own clan
};

using VersusEventPodium = std::vector<Engine::Ref<VersusEventClanRewardPosController>>;

// Fills the podium. The first of `places` gets the best clan, wherever it stands on the screen.
void ShowPodium(const VersusEventPodium& places, const VersusEventData& data);

}  // namespace Quenvale::Clans
