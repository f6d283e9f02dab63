#pragma once

#include <deque>
#include <string>
#include <unordered_map>
#include <vector>

#include "scene/Template.h"
#include "widgets/ScrollView.h"

namespace Engine {

// Says what a recycled list shows. Each cell is made from a template; the list asks for those that come into
// view, and for no other.
class RecycledListSource {
 public:
  virtual ~RecycledListSource() = default;

  virtual int CellCount() = 0;
  virtual Template CellTemplate(int index) = 0;
  virtual float CellHeight(int index) = 0;
  // The cell may have shown another index before, and it may show this one already.
  virtual void FillCell(SceneObject& cell, int index) = 0;
};

// A column of any length in the scroll view on the same object. Only the cells in view exist: those that
// leave it at one end are filled anew and come back at the other. The content hangs at the top of the view,
// by anchors and pivot, and gets its height from the list.
//
// As long as a cell has not been in view, the list takes it to be as high as the one it measured last.
class RecycledList final : public Component {
 public:
  // Anything with a lifetime; the list is empty when that has ended.
  template <class Source>
  void SetSource(Source& newSource) {
    source = {newSource, newSource.lifetime.GetWatch()};
    Reload(false);
  }

  // Before the next frame is drawn, however often it is called: what the source says may have changed. The
  // list stays at its share of the way, or returns to the top.
  void Reload(bool keepsPlace);

  // One that is not in view, to take its measure.
  SceneObject& Sample(const Template& cellTemplate);

 protected:
  void OnCreated() override;

 private:
  using Cells = std::vector<Ref<SceneObject>>;
  struct Shown {
    Ref<SceneObject> cell;
    Cells* home;  // where it waits when it is not needed
  };
  void OnLateFrame() override;

  void ReloadNow();
  void ForgetHeights();
  void ShowWhatIsInView();
  int FirstInView() const;
  int EndOfView(int first);
  void Measure(int index);

  Shown Show(int index);
  void Recycle(const Shown& shown) { shown.home->push_back(shown.cell); }
  void RecycleAll();
  void PlaceCells();
  void HideIdleCells();

  double HeightOf(int index) const { return tops[index + 1] - tops[index]; }

  Ref<ScrollView> scroll;
  Ref<RecycledListSource> source;
  bool mustReload = false;
  bool keepsPlace = true;

  std::vector<double> tops = {0};  // of all cells, from the top of the content, and the end of the last one
  std::vector<bool> isMeasured;
  double usualHeight = 0;

  std::deque<Shown> shownCells;
  int firstShown = 0;
  std::unordered_map<std::string, Cells> idleCells;  // by template
};

}  // namespace Engine
