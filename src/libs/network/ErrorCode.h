#pragma once

namespace Quenvale::HomeServer {

// Why a request to the game's own server was refused: the code of the Failure that the game gets. Codes below
// 100 are only for clans, and the meaning of 9 depends on the request.
enum class ErrorCode {
  NotInThisClan = 9,  // so the player can't use its chat or advertise it
  TooManyKicks = 9,   // on one day
  RequestGone = 9,    // the request for a resource is gone or full
  ClanIsFull = 10,
  RequestEnded = 12,  // after a day, or once the player has asked again
  TooManyGifts = 13,  // from one player for one request
  InNoClan = 99,      // even if the player has asked to join one
  Fault = 100,        // an error in the server
  UnknownCommand,
  WrongApiKey,
  WrongSignature,
  WrongField,
  UnknownBonusCode,
  UsedBonusCode,  // not from the server: the save knows which codes were used
  UnknownPlayer,  // the server has no key of the player, or another one: UpdatePlayer creates him again
  HasClan,        // or has asked to join one, so the player can't found another
  PerkStays,      // the player is no leader, the clan has no points, or the perk is at its highest level
};

}  // namespace Quenvale::HomeServer
