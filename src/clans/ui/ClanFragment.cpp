#include "clans/ui/ClanFragment.h"

namespace Quenvale::Clans {

void ClanFragment::StartLoading(Engine::Color background, const std::string& title) {
  finishing.Stop();
  HideError();
  ShowLoader({.title = title, .background = background});
}

void ClanFragment::FinishLoading(GameCore::Block<> next) {
  constexpr float kDelay = 0.25f;
  finishing = Engine::AfterRealTime(*this, kDelay, [this, next] {
    if (Disposed()) return;
    HideLoader();
    if (next) next();
  });
}

}  // namespace Quenvale::Clans
