#include "widgets/Dropdown.h"

#include <algorithm>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/PressCatcher.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "sound/Sound.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"
#include "widgets/Text.h"

namespace Engine {
namespace {

const ComponentType<Dropdown> dropdownType;

constexpr int kAboveAll = 30000;

// Catches all presses beside the list.
void AddCatcher(SceneObject& list, const Dropdown& owner, std::function<void()> onPress) {
  SceneObject& catcher = list.AddChild("Catcher");
  catcher.Rect().SetSizeDelta({1e5f, 1e5f});
  catcher.Add<PressCatcher>();
  catcher.Add<Button>().Clicked.Add(owner, std::move(onPress));
}

}  // namespace

void Dropdown::SetOptions(std::vector<Option> newOptions) {
  Close();
  options = std::move(newOptions);
  Set(value, true);
  ShowChosen();
}

void Dropdown::Set(int newValue, bool notice) {
  newValue = std::clamp(newValue, 0, std::max(static_cast<int>(options.size()) - 1, 0));
  if (value == newValue) return;
  value = newValue;
  ShowChosen();
  if (notice) ValueChanged.Raise(value);
}

void Dropdown::ShowChosen() {
  const Option chosen = options.empty() ? Option{} : options[static_cast<std::size_t>(value)];
  if (caption) caption->SetText(chosen.text);
  if (!captionPicture) return;
  captionPicture->SetSprite(chosen.picture);
  captionPicture->SetEnabled(chosen.picture != nullptr);
}

void Dropdown::Open() {
  if (list || options.empty()) return;
  SceneObject& layer = Object().AddChild("List");
  list = layer;
  layer.SetActive(false);
  layer.Rect().Fill();
  Canvas& canvas = layer.Add<Canvas>();
  canvas.SetOverridesSorting(true);
  canvas.SetSortingOrder(kAboveAll);
  AddCatcher(layer, *this, [this] { Close(); });

  SceneObject& made = listTemplate.Create(layer);
  const auto scroll = made.FindBelow<ScrollView>(true);
  SceneObject& rows = scroll ? scroll->Content().Object() : made;
  for (std::size_t i = 0; i < options.size(); ++i) AddRow(rows, i);
  layer.SetActive(true);
}

void Dropdown::AddRow(SceneObject& parent, std::size_t number) {
  SceneObject& row = rowTemplate.Create(parent);
  if (const auto text = row.FindBelow<Text>(true)) text->SetText(options[number].text);
  if (SceneObject* picture = row.FindPath("Picture")) {
    picture->Get<Image>().SetSprite(options[number].picture);
    picture->SetActive(options[number].picture != nullptr);
  }
  row.Get<Button>().Clicked.Add(*this, [this, number] {
    Close();
    SetValue(static_cast<int>(number));
  });
}

void Dropdown::Close() {
  Destroy(list);
  list = {};
}

void Dropdown::OnPointerClick(const PointerEvent&) {
  if (!TakesInput()) return;
  The<Sound>().Play(sound);
  Open();
}

void Dropdown::OnCreated() {
  Selectable::OnCreated();
  Set(value, false);
  ShowChosen();
}

void Dropdown::OnDisabled() {
  Selectable::OnDisabled();
  Close();
}

void Dropdown::Option::Describe(Fields& field) {
  ENGINE_FIELDS(field, text, picture);
}

void Dropdown::Describe(Fields& field) {
  Selectable::Describe(field);
  ENGINE_FIELDS(field, options, value, sound, caption, captionPicture);
  field("list", listTemplate);
  field("row", rowTemplate);
}

}  // namespace Engine
