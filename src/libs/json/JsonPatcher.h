#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"
#include "data/Names.h"

namespace Quenvale::GameCore {

enum class JsonPatchError : std::int32_t {
  None = 0,
  InvalidPatch = 1,   // no operation was carried out
  OperationFail = 2,  // Result is patched in part
};
ENGINE_NAMES(JsonPatchError, None, InvalidPatch, OperationFail)

struct JsonPatchResult {
  Engine::Json Result;
  JsonPatchError Error = JsonPatchError::None;
  std::string Message;  // of the operation that has failed

  bool IsSuccess() const { return Error == JsonPatchError::None; }
  std::string StringResult() const { return Result.Text(); }
};

// Applies a patch to a copy of a JSON document:
//
//   [{ "op": "add", "path": "/heroes/-", "value": "Odo" }, { "op": "remove", "path": "/towers/2" }]
//
// The operations are add, remove, replace, copy, move and test. Only replace overwrites an existing member,
// and no operation can replace the whole document. Test compares values as texts: 5 equals "5", and all
// objects and arrays are equal.
namespace JsonPatcher {

JsonPatchResult ApplyTo(const Engine::Json& target, const Engine::Json& patch);
// Throws a JsonError if a text isn't JSON.
JsonPatchResult ApplyTo(const std::string& target, const std::string& patch);

}  // namespace JsonPatcher
}  // namespace Quenvale::GameCore
