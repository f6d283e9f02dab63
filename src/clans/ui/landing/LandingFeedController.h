#pragma once

#include <memory>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/ClanPages.h"
#include "clans/ui/kit/PlayerClanIconController.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// What a member sees in the middle of the landing: his clan as a card.
class LandingFeedController final : public Engine::Component {
 public:
  Engine::Event<> OnOpenInvitesRequest;

  void Inject(const FragmentsSystem& newSystem) { system = &newSystem; }
  void Show();
  void Hide();
  void Clear();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, clanIcon, title, flag, country, members, score, description, editButton);
  }

 protected:
  void OnCreated() override;

 private:
  void UpdateCard();

  Engine::Ref<PlayerClanIconController> clanIcon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Image> flag;
  Engine::Ref<Engine::Text> country;
  Engine::Ref<Engine::Text> members;
  Engine::Ref<Engine::Text> score;
  Engine::Ref<Engine::Text> description;
  Engine::Ref<Engine::Button> editButton;  // for moderators
  const FragmentsSystem* system = nullptr;
  std::shared_ptr<Clan> clan;  // the one that is shown
};

}  // namespace Quenvale::Clans
