#pragma once

#include "game/model/saving/ArtefactsState.h"
#include "game/screens/View.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Forge {

// Shows what came out of the forge.
class ForgeSuccessPanel final : public View {
 public:
  void Show(const Model::ArtefactSaveData& made);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, header, icon, title, hero, value, level, canGrow);
  }

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<Engine::Text> header;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> hero;
  Engine::Ref<Engine::Text> value;
  Engine::Ref<Engine::Text> level;
  Engine::Ref<Engine::SceneObject> canGrow;  // says that there are enough copies for the next level
  Model::ArtefactSaveData artefact;
};

}  // namespace Quenvale::Emberfield::UI::Forge
