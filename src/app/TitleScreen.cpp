#include "core/host/AppController.h"
#include "scene/ComponentType.h"

namespace App {
namespace {

// Starts the framework and then shows the title: what there is until there is a game behind it.
class TitleScreen final : public Quenvale::GameCore::AppController {
 public:
  void Describe(Engine::Fields& field) override {
    AppController::Describe(field);
    field("title", title);
  }

 protected:
  void InitGame(Quenvale::GameCore::Block<Quenvale::GameCore::IGameAdapter*> onSuccess,
                Quenvale::GameCore::FailBlock) override {
    onSuccess(nullptr);
  }
  void LaunchGame() override { title->SetActive(true); }

 private:
  Engine::Ref<Engine::SceneObject> title;
};

const Engine::ComponentType<TitleScreen> type;

}  // namespace
}  // namespace App
