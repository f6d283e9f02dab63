#include "game/model/bootstrap/LoadScene.h"

#include <algorithm>
#include <string>

#include "application/Application.h"
#include "frame/Wait.h"
#include "game/model/bootstrap/GameCreation.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<LoadScene> loadSceneType;

constexpr float kDotTime = 0.1f;
constexpr float kStepTime = 2;

}  // namespace

void LoadScene::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, progressSlider, loading);
}

void LoadScene::OnStart() {
  Run(MoveDots());
}

Engine::Task<> LoadScene::MoveDots() {
  while (true) {
    const std::string text = loading->GetText();
    const bool isFull = std::ranges::count(text, '.') > 2;
    loading->SetText(isFull ? text.substr(0, text.find('.')) : text + ".");
    co_await Engine::Seconds(kDotTime);
  }
}

// Sets the bar to the steps that are done, and moves it slowly towards the end of the next.
void LoadScene::OnFrame() {
  const std::int32_t done = Engine::The<GameCreation>().InitializeCounter;
  if (done == currentProgressValue) return;
  currentProgressValue = done;
  const auto share = [](std::int32_t steps) {
    return static_cast<float>(steps) / GameCreation::MaxInitializeCounter;
  };
  Engine::StopMotions(*this);
  progressSlider->SetValue(share(done));
  Engine::Animate(*this)
      .To(*progressSlider, &Engine::Slider::Value, &Engine::Slider::SetValue, share(done + 1), kStepTime)
      .With(Engine::Ease::Linear);
}

}  // namespace Quenvale::Emberfield::Model
