#include "host/roulette/HostStore.h"

#include "core/results/DelegateUtils.h"
#include "host/Wallet.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

namespace Host {
namespace {

const Engine::ComponentType<HostStore> type;

}  // namespace

void HostStore::Open(Quenvale::GameCore::Block<> onBack) {
  auto& scenes = Engine::The<Engine::Scenes>();
  auto store = scenes.FindFirst<HostStore>();
  if (!store)
    store = Engine::Template("roulette/Store").Create(*scenes.FindPath("Canvas/Screen")).Get<HostStore>();
  store->back->Object().SetActive(onBack != nullptr);
  store->onBack = std::move(onBack);
}

void HostStore::OnCreated() {
  ticket->Clicked.Add(*this, [] { Engine::The<Wallet>().Add("tickets", 1); });
  leave->Clicked.Add(*this, [this] { Engine::Destroy(Object()); });
  back->Clicked.Add(*this, [this] {
    Engine::Destroy(Object());
    Quenvale::GameCore::DelegateUtils::SafeInvoke(onBack);
  });
}

}  // namespace Host
