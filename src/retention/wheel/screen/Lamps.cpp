/*
 * Places the lamps in a circle and switches their lights every frame. IsLit works out each light
 * from the real time and the current show alone, so a change of show takes effect at the next
 * frame.
 */
#include "retention/wheel/screen/Lamps.h"

#include <cmath>

#include "application/Application.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::ComponentType<Lamps> lampsType;

constexpr int kRunningGap = 4;  // distance between lit lamps while the light runs

}  // namespace

void Lamps::OnCreated() {
  for (int i = 0; i < lampCount; ++i) {
    // Half a step further: the pointer hangs between two lamps.
    const float angle =
        Engine::ToRadians(360 * (static_cast<float>(i) + 0.5f) / static_cast<float>(lampCount));
    Engine::SceneObject& lamp = lampTemplate.Create(Object());
    // Sine for x and cosine for y put angle 0 on the vertical axis. With 16 lamps the first one
    // stands at 11.25 degrees.
    lamp.Rect().SetAnchoredPosition(Engine::Vector2{std::sin(angle), std::cos(angle)} * radius);
    lights.emplace_back(lamp.GetPath("Light"));
  }
}

void Lamps::OnFrame() {
  for (int i = 0; i < lampCount; ++i) lights[static_cast<std::size_t>(i)]->SetActive(IsLit(i));
}

bool Lamps::IsLit(int lamp) const {
  const double time = Engine::The<Engine::Clock>().RealTime();
  switch (show) {
    case Show::Run:
      // At step 0 lamps 0, 4, 8 and 12 are lit, at step 1 lamps 3, 7, 11 and 15.
      return (lamp + static_cast<std::int64_t>(time * 16)) % kRunningGap == 0;
    case Show::Flash:
      return static_cast<std::int64_t>(time * 8) % 2 == 0;
    default:
      return (lamp + static_cast<std::int64_t>(time * 1.5)) % 2 == 0;
  }
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
