#pragma once

#include <vector>

#include "frame/Task.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Settings::Games {

// Makes a row of games larger where there is much room for it.
class GamesContentScaler final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scales); }

 protected:
  void OnStart() override { Run(FitToWidth()); }

 private:
  struct ScaleByWidth {
    float targetWidth = 0;  // the scale is for wider rows
    float scale = 1;
    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, targetWidth, scale); }
  };

  Engine::Task<> FitToWidth();

  std::vector<ScaleByWidth> scales;
};

}  // namespace Quenvale::GameCore::Features::Settings::Games
