#include "clans/ui/stickers/StickerPackController.h"

#include <algorithm>
#include <tuple>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<StickerPackController> stickerPackControllerType;

}  // namespace

void StickerPackController::UpdateView() {
  const StickersStorage& storage = *FindStickers();
  std::vector<Engine::Ref<StickerButton>> row;
  for (const StickerData& sticker : storage.StickersDictionary()) {
    if (storage.CheckStickerToShow(sticker)) row.push_back(ButtonOf(sticker));
  }
  std::ranges::stable_sort(row, std::ranges::greater(), [](const auto& button) {
    return std::tuple(button->StickerUsageCount(), button->StickerIsOwned());
  });
  stickerButtons = std::move(row);
  for (const auto& button : stickerButtons) {
    button->Object().SetAsLastSibling();
    button->UpdateView();
  }
}

Engine::Ref<StickerButton> StickerPackController::ButtonOf(const StickerData& sticker) {
  const auto isIts = [&](const auto& button) { return button->StickerId() == sticker.Id; };
  const auto found = std::ranges::find_if(stickerButtons, isIts);
  if (found != stickerButtons.end()) return *found;
  auto& button = stickerButton.Create(Object()).Get<StickerButton>();
  button.Initialize(sticker.Id);
  button.OnButtonClicked.Add(*this, [this](const auto& args) { OnStickerClicked.Raise(args); });
  return button;
}

}  // namespace Quenvale::Clans
