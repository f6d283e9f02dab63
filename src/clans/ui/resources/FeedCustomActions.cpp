#include "clans/ui/resources/FeedCustomActions.h"

#include <algorithm>

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<FeedCustomActionController> feedCustomActionControllerType;
const Engine::ComponentType<SimpleFeedCustomActionController> simpleFeedCustomActionControllerType;
const Engine::ComponentType<FeedCustomActionButtonController> feedCustomActionButtonControllerType;

bool HasId(const FeedCustomActionButtons& buttons, const std::string& id) {
  return std::ranges::any_of(buttons, [&](const auto& button) { return button->Id() == id; });
}

}  // namespace

const FeedCustomActionButtons& SimpleFeedCustomActionController::Prepared() {
  if (preparedButtons.empty()) {
    for (const Engine::Template& button : buttons) {
      preparedButtons.emplace_back(button.Create(Object()).Get<FeedCustomActionButton>());
    }
  }
  return preparedButtons;
}

void FeedCustomActionButtonController::OnCreated() {
  provider->ButtonsUpdated.Add(*this, [this](const auto& data) { UpdateButtons(data.actionButtons); });
  UpdateButtons(provider->Buttons());
}

// Buttons that are shown already stay as they are.
void FeedCustomActionButtonController::UpdateButtons(const FeedCustomActionButtons& wanted) {
  for (const auto& button : FeedCustomActionButtons(buttons)) {
    if (!HasId(wanted, button->Id())) RemoveButton(button);
  }
  for (const auto& button : wanted) {
    if (!HasId(buttons, button->Id())) AddButton(button);
  }
  SortButtons();
  root->SetActive(!buttons.empty());
}

void FeedCustomActionButtonController::AddButton(const Engine::Ref<FeedCustomActionButton>& button) {
  button->Object().SetParent(root.Find(), false);
  button->Object().GetTransform().SetLocalScale(1);
  buttons.push_back(button);
  provider->ButtonAdded(*button);
}

void FeedCustomActionButtonController::RemoveButton(const Engine::Ref<FeedCustomActionButton>& button) {
  button->Object().SetParent(&provider->Object(), false);
  std::erase(buttons, button);
  provider->ButtonRemoved(*button);
}

void FeedCustomActionButtonController::SortButtons() {
  std::ranges::sort(buttons, {}, [](const auto& button) { return button->Index(); });
  for (const auto& button : buttons) button->Object().SetAsLastSibling();
}

}  // namespace Quenvale::Clans
