#include "tools/demo/ViewModels.h"

namespace PostOffice {

using Mode = Engine::Scenes::Mode;

void OfficeRVM::OpenLetters() {
  Router().GoTo<LettersRVM>();
}

Engine::Task<> OfficeRVM::GoDown() {
  co_await Router().LoadScene<CellarRVM>("cellar", Mode::Alone, "stairs");
}

Engine::Task<> CellarRVM::GoUp() {
  co_await Router().LoadScene<OfficeRVM>("office", Mode::Alone, "stairs");
}

void LetterVM::Open() {
  const Letter opened = letter;  // a copy, since Read replaces this view model in the list
  ToolsCollection::ServiceLocator::Get<IMail>()->Read(opened);
  Router().GoTo<LetterRVM>(false, {}, opened);
}

}  // namespace PostOffice
