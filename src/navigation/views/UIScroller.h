#pragma once

#include <string>
#include <unordered_map>

#include "widgets/recycled/RecycledList.h"

namespace Emberfield::Services::Router {

// A component on the root of each template that a UIScroller shows.
class UIScrollerCell : public Engine::Component {
 public:
  virtual float ViewSize() const;  // its height
};

// Tells the recycled list on the same object what to show. Each item has its own cell, or several items share
// one as a row.
class UIScroller : public Engine::Component, public Engine::RecycledListSource {
 public:
  // A soft reload keeps the scroll position, a hard one returns to the top.
  void ReloadData(bool isSoft = false);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  virtual int Count() const = 0;  // of the items
  virtual int CountPerRow() const { return countPerRow; }
  virtual int GetNumberOfCells() const;
  virtual float GetCellViewSize(int dataIndex);
  virtual Engine::Template GetCellTemplate(int dataIndex) = 0;
  // Both indexes are the cell's, even if it shows several items.
  virtual void SetData(UIScrollerCell& cell, int dataIndex, int cellIndex) = 0;

 private:
  int CellCount() override { return GetNumberOfCells(); }
  Engine::Template CellTemplate(int index) override { return GetCellTemplate(index); }
  float CellHeight(int index) override { return GetCellViewSize(index); }
  void FillCell(Engine::SceneObject& cell, int index) override;

  int countPerRow = 1;
  Engine::Ref<Engine::RecycledList> scroller;
  std::unordered_map<std::string, float> sizes;  // heights of cells, by template
};

}  // namespace Emberfield::Services::Router
