#pragma once

#include "clans/ui/ClanPages.h"
#include "scene/Component.h"
#include "ui/fragments/FragmentsController.h"

namespace Quenvale::Clans {

// Shows each new player once which clans he could join.
class ClansIntroductionController final : public Engine::Component {
 public:
  // The page opens through `newSystem`, but only while `newStack` is empty.
  void Inject(const FragmentsSystem& newSystem,
              const GameCore::Features::Screens::Fragments::FragmentsController& newStack);
  void CheckIntroduction();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, introductionTop, openTopDelay); }

 private:
  bool IsDue() const;
  void OpenRecommendations();

  TopType introductionTop = TopType::Recommendations;
  float openTopDelay = 0.4f;  // seconds
  const FragmentsSystem* system = nullptr;
  const GameCore::Features::Screens::Fragments::FragmentsController* stack = nullptr;
};

}  // namespace Quenvale::Clans
