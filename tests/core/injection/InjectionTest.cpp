#include <gtest/gtest.h>

#include "application/Application.h"
#include "application/Log.h"
#include "core/injection/ComponentInjector.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "data/Json.h"
#include "frame/FrameLoop.h"
#include "scene/ComponentType.h"
#include "scene/ObjectBuilder.h"
#include "scene/Scenes.h"

namespace {

using namespace Quenvale::GameCore;

// Creates the container, as CoreInitializer does in the game.
class GameStart final : public Engine::Component {
 protected:
  void OnCreated() override { DInjector::CreateCompositionRoot("root"); }
};
const Engine::ComponentType<GameStart> gameStart;

class Balance final : public Engine::Component {};
const Engine::ComponentType<Balance> balance;

class InjectionTest : public testing::Test {
 protected:
  Engine::Application application{Engine::Options{.headless = true}};
};

TEST_F(InjectionTest, AsksTheContainersAboveForWhatItLacks) {
  int first = 1, second = 2;
  double number = 3;
  auto top = std::make_unique<CompositionRoot>("top");
  CompositionRoot middle("middle"), bottom("bottom");
  middle.SetDependency(top.get());
  bottom.SetDependency(&middle);
  top->Add(&first);
  top->Add(&number);
  middle.Add(&first);
  middle.Add(&second);
  EXPECT_EQ(bottom.Get<int>(), &second);
  EXPECT_EQ(bottom.Get<double>(), &number);
  EXPECT_EQ(bottom.Get<char>(), nullptr);

  top.reset();
  EXPECT_EQ(bottom.Get<double>(), nullptr);
  EXPECT_EQ(bottom.Get<int>(), &second) << "the children keep their own";
}

TEST_F(InjectionTest, RefusesWhatCantBeAParent) {
  CompositionRoot root("root"), child("child"), grandchild("grandchild"), disposed("disposed");
  child.SetDependency(&root);
  grandchild.SetDependency(&child);
  disposed.Dispose();
  const struct {
    CompositionRoot* of;
    CompositionRoot* parent;
    const char* warning;
  } cases[] = {
      {&disposed, &root, "Can't set dependncy to Disposed CompositionRoot. Tag \"disposed\""},
      {&root, &root, "Can't set as dependency root as self. Tag \"root\""},
      {&root, nullptr, "Can't set null or Disposed Root"},
      {&root, &disposed, "Can't set null or Disposed Root"},
      {&root, &child, "Can't set as dependency own child. Tag \"root\", DependencyTag \"child\""},
      {&root, &grandchild, "Can't set as dependency own child. Tag \"root\", DependencyTag \"grandchild\""},
  };
  std::string warning;
  Engine::The<Engine::Log>().listener = [&](auto, auto, std::string_view message) { warning = message; };
  for (const auto& each : cases) {
    warning.clear();
    each.of->SetDependency(each.parent);
    EXPECT_EQ(warning, each.warning);
  }
  EXPECT_EQ(grandchild.Get<int>(), nullptr) << "a circle would never end";
}

TEST_F(InjectionTest, KeepsOneContainerATag) {
  CompositionRoot* root = DInjector::CreateCompositionRoot("root");
  EXPECT_EQ(DInjector::CreateCompositionRoot("root"), nullptr);
  EXPECT_EQ(&DInjector::GetCompositionRoot("root"), root);

  int number = 1;
  DInjector::DestroyCompositionRoot(*root);
  root->Add(&number);
  EXPECT_EQ(root->Get<int>(), nullptr);
  EXPECT_THROW(DInjector::GetCompositionRoot("root"), std::out_of_range);
  EXPECT_NE(DInjector::CreateCompositionRoot("root"), nullptr);
  DInjector::ResetStaticState();
  EXPECT_FALSE(DInjector::HasRootWithTag("root"));
}

TEST_F(InjectionTest, FillsTheContainerOfTheBootSceneWhereverTheInjectorStands) {
  Engine::SceneObject& scene = Engine::The<Engine::Scenes>().Active().AddObject("boot");
  scene.SetActive(false);
  Engine::ObjectBuilder builder("boot", scene);
  builder.Build(Engine::Json::Parse(R"({"children": [
    {"name": "game", "components": [{"GameStart": {}}]},
    {"name": "data", "components": [{"Balance": {}},
      {"ComponentInjector": {"behaviours": [null, "data:Balance"], "injectTag": "root"}}]}]})"),
                scene);
  builder.Finish();
  scene.SetActive(true);

  const CompositionRoot& root = DInjector::GetCompositionRoot(CompositionTag::Root);
  Engine::SceneObject& data = scene.GetPath("data");
  EXPECT_EQ(root.Get<Balance>(), &data.Get<Balance>());
  Engine::Destroy(data);
  Engine::The<Engine::FrameLoop>().Frame();
  EXPECT_EQ(root.Get<Balance>(), nullptr) << "it is gone";
}

}  // namespace
