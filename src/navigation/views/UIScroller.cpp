#include "navigation/views/UIScroller.h"

#include "libs/ui/RectTransformPresetUtils.h"

namespace Emberfield::Services::Router {

float UIScrollerCell::ViewSize() const {
  return Quenvale::GameCore::RectTransformPresetUtils::Height(Object().Rect());
}

void UIScroller::OnCreated() {
  scroller = Object().Get<Engine::RecycledList>();
  scroller->SetSource(*this);
}

void UIScroller::ReloadData(bool isSoft) {
  if (scroller) scroller->Reload(isSoft);
}

int UIScroller::GetNumberOfCells() const {
  return (Count() + CountPerRow() - 1) / CountPerRow();
}

float UIScroller::GetCellViewSize(int dataIndex) {
  const Engine::Template cell = GetCellTemplate(dataIndex);
  const auto known = sizes.find(cell.Name());
  if (known != sizes.end()) return known->second;
  return sizes[cell.Name()] = scroller->Sample(cell).Get<UIScrollerCell>().ViewSize();
}

void UIScroller::FillCell(Engine::SceneObject& cell, int index) {
  if (const auto filled = cell.Find<UIScrollerCell>()) SetData(*filled, index, index);
}

void UIScroller::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, countPerRow);
}

}  // namespace Emberfield::Services::Router
