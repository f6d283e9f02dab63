#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"
#include "data/Names.h"

namespace Quenvale::GameCore {

enum class JsonPatchError : std::int32_t {
  None = 0,
  InvalidPatch = 1,   // nothing of it was carried out
  OperationFail = 2,  // all before this operation was
};
ENGINE_NAMES(JsonPatchError, None, InvalidPatch, OperationFail)

struct JsonPatchResult {
  Engine::Json Result;
  JsonPatchError Error = JsonPatchError::None;
  std::string Message;  // of the operation that has failed

  bool IsSuccess() const { return Error == JsonPatchError::None; }
  std::string StringResult() const { return Result.Text(); }
};

// Changes a copy of a JSON document as a patch says:
//
//   [{ "op": "add", "path": "/heroes/-", "value": "Odo" }, { "op": "remove", "path": "/towers/2" }]
//
// The operations are add, remove, replace, copy, move and test. None but replace writes over a member that
// exists, and none takes the place of the whole document. Values are tested as texts: 5 equals "5", and any
// object another.
namespace JsonPatcher {

JsonPatchResult ApplyTo(const Engine::Json& target, const Engine::Json& patch);
// Throws a JsonError for texts that are no JSON.
JsonPatchResult ApplyTo(const std::string& target, const std::string& patch);

}  // namespace JsonPatcher
}  // namespace Quenvale::GameCore
