#pragma once

namespace Quenvale::HomeServer {

// Why the game's own server refused a request; the game finds it as the code of its failure. Those below 100
// are the clans'.
enum class ErrorCode {
  NotInThisClan = 9,  // whose chat he wants to read, or to write in
  TooManyKicks = 9,   // on one day
  RequestGone = 9,    // for a resource, or it is full
  ClanIsFull = 10,
  RequestEnded = 12,  // for a resource
  TooManyGifts = 13,  // of one player to one request
  InNoClan = 99,  // or only asks to join one
  Fault = 100,    // of the server
  UnknownCommand,
  WrongApiKey,
  WrongSignature,
  WrongField,
  UnknownBonusCode,
  UsedBonusCode,  // says the game itself, since its save knows
  UnknownPlayer,  // the server has no key of his, or another one: he introduces himself anew
  HasClan,        // and wants to found one
  PerkStays,      // since he leads no clan, it has no points, or the perk is at its highest level
};

}  // namespace Quenvale::HomeServer
