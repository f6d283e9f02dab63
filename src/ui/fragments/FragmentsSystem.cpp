#include "ui/fragments/FragmentsSystem.h"

#include <algorithm>

#include "ui/fragments/FragmentsController.h"
#include "ui/screens/CoreScreensConfiguration.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

FragmentToOpen FragmentCatalog::Find(CoreFragmentKind kind, const SharedOptions&) const {
  return FragmentToOpen(coreFragments.Of(kind));
}

FragmentToOpen FragmentCatalog::Find(const std::string& fragmentKey, const SharedOptions&) const {
  for (const auto* provider : customFragmentProviders) {
    if (auto page = provider->GetCustomFragment(fragmentKey)) return FragmentToOpen(std::move(page));
  }
  return {};
}

void FragmentCatalog::AddCustomFragmentProvider(const ICustomFragmentProvider& provider) {
  customFragmentProviders.push_back(&provider);
}

void FragmentCatalog::RemoveCustomFragmentProvider(const ICustomFragmentProvider& provider) {
  const auto found = std::ranges::find(customFragmentProviders, &provider);
  if (found != customFragmentProviders.end()) customFragmentProviders.erase(found);
}

FragmentsSystem::FragmentsSystem(FragmentsController& stack, const FragmentCatalog& catalog)
    : stack(stack), catalog(&catalog) {}

bool FragmentsSystem::Show(const FragmentToOpen& fragment, const SharedOptions& options) const {
  if (!fragment || !stack) return false;
  Push(fragment.Create(stack->Pages()), options);
  return true;
}

void FragmentsSystem::Push(Engine::SceneObject& page, const SharedOptions& options) const {
  stack->AddFragment(page.Get<Fragment>(), *this, options);
}

bool FragmentsSystem::CloseCurrentFragment() const {
  return stack && stack->CloseCurrent();
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
