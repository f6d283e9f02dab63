#include <gtest/gtest.h>

#include "application/Application.h"
#include "core/host/QVGCInstance.h"
#include "data/Assets.h"
#include "frame/FrameLoop.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "script/Script.h"
#include "support/JoinedAssets.h"
#include "ui/countries/CountrySelector.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/widgets/ButtonLoaderAnimator.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "ui/widgets/CircleLoader.h"
#include "ui/widgets/DropdownEvents.h"
#include "ui/widgets/ErrorInputView.h"
#include "ui/widgets/LoaderAnimator.h"
#include "ui/widgets/SimpleGraphicsStateExtender.h"
#include "ui/widgets/SpritePackView.h"
#include "ui/widgets/StateButtonLoaderAnimator.h"
#include "ui/widgets/StateExtendedButton.h"

// A gallery of widgets, which a script plays. Each page is a template in tests/ui/assets/templates/gallery,
// with a component that brings it to life.

namespace {

using namespace Quenvale::GameCore;
using namespace Views;
using namespace Quenvale::Views::Components;
using Engine::Ref;

class GalleryStates final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, row, rows, code, check, opened); }

 protected:
  void OnCreated() override {
    for (const auto state : Engine::AllOf<ControlStates::State>()) {
      if (state != ControlStates::State::Undefined) AddRow(state);
    }
    check->Clicked.Add(*this, [this] {
      const bool isEmpty = code->Object().GetBelow<StateExtendedInputField>().GetText().empty();
      code->SetErrorMessage("There is no code");
      code->SetIsError(isEmpty);
    });
    Object().GetBelow<DropdownEvents>().OnDropdownStateChanged.Add(
        *this, [this](bool isOpen) { opened->SetText(isOpen ? "The list is open" : "The list is closed"); });
  }

 private:
  void AddRow(ControlStates::State state) {
    Engine::SceneObject& added = row.Create(*rows);
    added.SetName(Engine::NameOf(state));
    for (const auto& text : added.AllBelow<Engine::Text>()) text->SetText(Engine::NameOf(state));
    auto& button = added.GetBelow<StateExtendedButton>();
    auto& sign = added.GetBelow<SimpleGraphicsStateExtender>();
    for (ControlStates* control : std::initializer_list<ControlStates*>{&button, &sign}) {
      control->SetIsLoading(state == ControlStates::State::Loading);
      control->SetIsOnSuccess(state == ControlStates::State::Success);
      control->SetIsOnError(state == ControlStates::State::Error);
    }
    sign.SetIsDisabled(state == ControlStates::State::Disabled);
    button.SetInteractable(state != ControlStates::State::Disabled);
    button.Clicked.Add(*this, [&button] { button.SetIsOnSuccess(false); });
  }

  Engine::Template row;
  Ref<Engine::SceneObject> rows;
  Ref<ErrorInputView> code;
  Ref<Engine::Button> check;
  Ref<Engine::Text> opened;
};
const Engine::ComponentType<GalleryStates> states;

class GalleryLoaders final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, circle, hopper, load, send, join, refuse, pack, late, countries, important);
  }

 protected:
  void OnStart() override {
    load->Clicked.Add(*this, [this] {
      circle->IsWork() ? circle->Hide() : circle->Show();
      circle->IsWork() ? hopper->Hide(false) : hopper->Show(false);
    });
    send->Object().Get<Engine::Button>().Clicked.Add(*this, [this] {
      send->StartLoadingAnimation([this] { send->StopLoadingAnimation(1, true, false); });
    });
    AnswerLater(*join, true, OnStoppedBehaviour::ShowIndicator);
    AnswerLater(*refuse, false, OnStoppedBehaviour::Reset);

    auto& pictures = Engine::The<Engine::Pictures>();
    pack->SetSpritePack({pictures.Get("currencies/gold_big"), pictures.Get("currencies/gold")});
    Engine::Detach(late->SetSprite(std::make_shared<CatalogNamedSprite>("currencies/crystals_big")));

    const auto& container = dynamic_cast<CountriesContainer&>(Engine::GetSettings("countries"));
    countries->Inject(container);
    countries->Initiate("de");
    important->Inject(container, {"ru", "kz", "by"});
    important->Initiate("ru");
  }

 private:
  void AnswerLater(StateButtonLoaderAnimator& loader, bool success, OnStoppedBehaviour behaviour) {
    loader.Object().Get<Engine::Button>().Clicked.Add(*this, [&loader, success, behaviour] {
      loader.StartLoadingAnimation(
          [&loader, success, behaviour] { loader.StopLoadingAnimation(1, success, behaviour); });
    });
  }

  Ref<CircleLoader> circle;
  Ref<LoaderAnimator> hopper;
  Ref<Engine::Button> load;
  Ref<ButtonLoaderAnimator> send;
  Ref<StateButtonLoaderAnimator> join;
  Ref<StateButtonLoaderAnimator> refuse;
  Ref<SpritePackView> pack;
  Ref<CatalogSpriteView> late;
  Ref<CountrySelection::CountrySelector> countries;
  Ref<CountrySelection::SearchCountrySelector> important;
};
const Engine::ComponentType<GalleryLoaders> loaders;

TEST(GalleryTest, AScriptPlaysTheWidgets) {
  const JoinedAssets assets(GAME_ASSETS, TEST_ASSETS);
  Engine::Application application{{.headless = true, .assetFolder = assets.Path(), .seed = 1}};

  Features::Localization::LocalizationFeatureConfig texts;
  Engine::ReadStrictly(Engine::ReadJsonAsset("features/localization.json"), texts, "test");
  std::vector<std::unique_ptr<Feature>> features;
  features.push_back(std::make_unique<Features::Localization::LocalizationFeature>(texts));
  Engine::The<QVGCInstance>().features = std::make_unique<FeatureStorage>(std::move(features));

  Engine::Detach(Engine::The<Engine::Scenes>().Load("gallery"));
  Engine::Script script;
  Engine::Detach(script.Play(TEST_ASSETS "/gallery.script"));
  Engine::The<Engine::FrameLoop>().Run();
  EXPECT_EQ(Engine::The<Engine::FrameLoop>().ExitStatus(), 0);
}

}  // namespace
