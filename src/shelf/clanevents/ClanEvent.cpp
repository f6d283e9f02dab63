#include "shelf/clanevents/ClanEvent.h"

namespace Quenvale::Clans {

void ClanEvent::StopEvent() {
  IsExecuted = false;
  InvokeEventStateChanged();
}

void ClanEvent::CheckEventStatus() {
  if (IsExecuted == EventInProccess()) return;
  IsExecuted = !IsExecuted;
  if (IsExecuted) ExecuteEvent();
}

}  // namespace Quenvale::Clans
