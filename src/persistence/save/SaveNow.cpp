#include "persistence/save/SaveNow.h"

#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "persistence/save/SaveFeature.h"

namespace Quenvale::GameCore::Features::Save {

Engine::Task<> SaveNow() {
  auto* saves = QVGC::Features()->FindFeature<SaveFeature>();
  if (!saves) co_return;
  const struct {
    Engine::Lifetime lifetime;
  } waiting{};
  co_await Answer<>(waiting, [&](auto onSaved, auto onFail) {
    saves->SaveFailed.Add(waiting, [onFail](auto, auto& message) { onFail(kNotSaved, message); });
    saves->WhenSaved(onSaved);
    saves->Save();
  });
}

}  // namespace Quenvale::GameCore::Features::Save
