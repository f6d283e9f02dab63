#pragma once

namespace Quenvale::HomeServer {

// Why the game's own server refused a request; the game finds it as the code of its failure. The clans give
// 9, 10, 12, 13 and 99 a meaning of their own.
enum class ErrorCode {
  Fault = 100,  // of the server
  UnknownCommand,
  WrongApiKey,
  WrongSignature,
  WrongField,
  UnknownBonusCode,
  UsedBonusCode,  // says the game itself, since its save knows
  UnknownPlayer,  // the server has no key of his, or another one: he introduces himself anew
};

}  // namespace Quenvale::HomeServer
