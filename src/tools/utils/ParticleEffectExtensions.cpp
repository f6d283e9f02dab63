#include "tools/utils/ParticleEffectExtensions.h"

#include <optional>
#include <utility>

#include "application/Application.h"
#include "events/Subject.h"
#include "frame/FrameLoop.h"

namespace ToolsCollection::ParticleEffectExtensions {
namespace {

class AliveStream final : public Engine::Subject<bool> {
 public:
  explicit AliveStream(Engine::Ref<Engine::ParticleSystem> effect) : effect(std::move(effect)) {
    frames = Engine::The<Engine::FrameLoop>().PreUpdate.Add(*this, &AliveStream::Look);
  }

  Engine::Lifetime lifetime;

 private:
  void Look() {
    if (!effect) {
      frames.Remove();
      return OnCompleted();
    }
    const bool isAlive = effect->IsAlive();
    if (std::exchange(last, isAlive) != isAlive) OnNext(isAlive);
  }

  Engine::Ref<Engine::ParticleSystem> effect;
  Engine::Subscription frames;
  std::optional<bool> last;
};

}  // namespace

std::shared_ptr<Engine::Stream<bool>> IsAliveAsObservable(Engine::Ref<Engine::ParticleSystem> effect) {
  return std::make_shared<AliveStream>(std::move(effect));
}

}  // namespace ToolsCollection::ParticleEffectExtensions
