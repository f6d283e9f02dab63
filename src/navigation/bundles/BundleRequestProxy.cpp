#include "navigation/bundles/BundleRequestProxy.h"

#include <algorithm>

#include "application/Application.h"
#include "pictures/Sprite.h"

namespace Quenvale::Bundler {
namespace {

// Without a window, pictures may never be drawn, so nobody waits for them.
bool AreDrawn() {
  return !Engine::Application::Current().GetOptions().headless;
}

}  // namespace

BundleRequestProxy::BundleRequestProxy(std::vector<BundleAsset> assets) : assets(std::move(assets)) {
  if (!AreDrawn()) return;
  for (const BundleAsset& asset : this->assets) {
    if (const auto sprite = AssetAs<Engine::Sprite>(asset)) sprite->texture->ReadAhead();
  }
}

bool BundleRequestProxy::IsDone() const {
  return !AreDrawn() || std::ranges::all_of(assets, [](const BundleAsset& asset) {
    const auto sprite = AssetAs<Engine::Sprite>(asset);
    return !sprite || sprite->texture->IsRead();
  });
}

}  // namespace Quenvale::Bundler
