// The screens of the post office. Each reads its view model and hands on what the player does.

#include <fmt/format.h>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "scene/ComponentType.h"
#include "tools/demo/ViewModels.h"
#include "tools/utils/VMScroller.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace PostOffice {
namespace {

using Engine::Ref;
using ToolsCollection::Router::RoutContainer;
using ToolsCollection::Router::RoutContainerOf;
using ToolsCollection::Router::Subscriptions;
using ToolsCollection::Router::VMScroller;
using ToolsCollection::Router::VMScrollerCell;

class OfficeScreen final : public RoutContainerOf<OfficeRVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, letters, cellar); }

 protected:
  void InitRx(Subscriptions& disp) override {
    letters->Clicked.Add(disp.Owner(), [this] { ViewModel().OpenLetters(); });
    cellar->Clicked.Add(disp.Owner(), [this] { Engine::Detach(ViewModel().GoDown()); });
  }

 private:
  Ref<Engine::Button> letters;
  Ref<Engine::Button> cellar;
};
const Engine::ComponentType<OfficeScreen> officeType;

class CellarScreen final : public RoutContainerOf<CellarRVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, up); }

 protected:
  void InitRx(Subscriptions& disp) override {
    up->Clicked.Add(disp.Owner(), [this] { Engine::Detach(ViewModel().GoUp()); });
  }

 private:
  Ref<Engine::Button> up;
};
const Engine::ComponentType<CellarScreen> cellarType;

class LetterCell final : public VMScrollerCell<LetterVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, text, envelope); }

 protected:
  void InitStatic() override {
    const Letter& letter = ViewModel()->Shown();
    text->SetText(fmt::format("No. {} from {}", letter.number, letter.sender));
    envelope->SetActive(!letter.isRead);
  }
  void InitRx(Subscriptions& disp) override {
    Object().Get<Engine::Button>().Clicked.Add(disp.Owner(), [this] { ViewModel()->Open(); });
  }

 private:
  Ref<Engine::Text> text;
  Ref<Engine::SceneObject> envelope;
};
const Engine::ComponentType<LetterCell> cellType;

class LettersList final : public VMScroller<LetterVM> {
 protected:
  Engine::Template GetCellTemplate(LetterVM&) override { return Engine::Template("LetterRow"); }
};
const Engine::ComponentType<LettersList> listType;

class LettersScreen final : public RoutContainerOf<LettersRVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, list, title); }

 protected:
  void InitRx(Subscriptions& disp) override {
    list->Init(ViewModel().Letters());
    ViewModel().Letters().OnChanged().Subscribe(disp.Owner(), [this] { ShowCount(); });
    ShowCount();
  }

 private:
  void OnFrame() override { ViewModel().Pass(Engine::The<Engine::Clock>().FrameTime()); }
  void ShowCount() { title->SetText(fmt::format("{} letters", ViewModel().Letters().Count())); }

  Ref<LettersList> list;
  Ref<Engine::Text> title;
};
const Engine::ComponentType<LettersScreen> lettersType;

class LetterScreen final : public RoutContainerOf<LetterRVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, text, close); }

 protected:
  void InitRx(Subscriptions& disp) override {
    const Letter& letter = ViewModel().Data();
    text->SetText(fmt::format("My dear friend,\nthis is my letter {}.\n\n{}", letter.number, letter.sender));
    close->Clicked.Add(disp.Owner(), [this] { ViewModel().Close(); });
  }

 private:
  Ref<Engine::Text> text;
  Ref<Engine::Button> close;
};
const Engine::ComponentType<LetterScreen> letterType;

class ExitScreen final : public RoutContainer {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, leave); }

 protected:
  void InitRx(Subscriptions& disp) override {
    leave->Clicked.Add(disp.Owner(), [] { Engine::The<Engine::FrameLoop>().Quit(0); });
  }

 private:
  Ref<Engine::Button> leave;
};
const Engine::ComponentType<ExitScreen> exitType;

}  // namespace
}  // namespace PostOffice
