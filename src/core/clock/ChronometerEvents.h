#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "data/Names.h"

namespace Quenvale::GameCore::Features::Chronometer {

enum class ChronometerEventType : std::int32_t {
  InternalError = 0,
  Invalidated = 1,
  Validated = 2,
  ServerNotAvailable = 3,
  ServerAnswerNotCorrect = 4,
  ValidatedOffline = 5,  // the settings let the game run without the server's time
};
ENGINE_NAMES(ChronometerEventType, InternalError, Invalidated, Validated, ServerNotAvailable,
             ServerAnswerNotCorrect, ValidatedOffline)

struct ChronometerEventArgs {
  explicit ChronometerEventArgs(ChronometerEventType eventType, std::string message = {})
      : eventType(eventType), message(message.empty() ? Engine::NameOf(eventType) : std::move(message)) {}

  ChronometerEventType eventType;
  std::string message;
};

// Whole seconds have passed.
struct ChronometerTickEventArgs {
  std::int64_t DeltaSeconds;
  std::int64_t ActualTime;  // Unix seconds
  std::int64_t TotalTime;   // including DeltaSeconds
  bool OfflineTick;         // whether the seconds passed during a pause
};

}  // namespace Quenvale::GameCore::Features::Chronometer
