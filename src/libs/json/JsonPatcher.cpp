#include "libs/json/JsonPatcher.h"

#include <optional>
#include <stdexcept>
#include <string_view>
#include <utility>
#include <vector>

#include "libs/json/JsonPointer.h"
#include "text/Format.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

using Engine::Json;

enum class PatchOperationType { Add, Remove, Replace, Copy, Move, Test };
ENGINE_NAMES(PatchOperationType, Add, Remove, Replace, Copy, Move, Test)

struct PatchOperation {
  PatchOperationType type;
  JsonPointer path;
  JsonPointer from;  // of copy and move
  Json value;        // of add, replace and test
};

// Reading a patch. Empty if something is missing or unknown.

std::optional<PatchOperationType> ReadType(const Json& node) {
  const std::string name = Engine::ToLower(node["op"].ToString());
  for (const PatchOperationType type : Engine::AllOf<PatchOperationType>()) {
    if (Engine::ToLower(Engine::NameOf(type)) == name) return type;
  }
  return std::nullopt;
}

std::optional<PatchOperation> ReadOperation(const Json& node) {
  using enum PatchOperationType;
  const auto type = ReadType(node);
  if (!type || node["path"].IsNothing()) return std::nullopt;
  const bool hasSource = type == Copy || type == Move;
  if (hasSource && node["from"].IsNothing()) return std::nullopt;
  if (!hasSource && type != Remove && !node.Has("value")) return std::nullopt;
  return PatchOperation{*type, JsonPointer(node["path"].ToString()), JsonPointer(node["from"].ToString()),
                        node["value"]};
}

std::optional<std::vector<PatchOperation>> ReadPatch(const Json& patch) {
  if (!patch.IsArray()) return std::nullopt;
  std::vector<PatchOperation> operations;
  for (const Json& node : patch.Items()) {
    auto operation = ReadOperation(node);
    if (!operation) return std::nullopt;
    operations.push_back(*std::move(operation));
  }
  return operations;
}

// Executing a patch. Failed operations throw the reason.

[[noreturn]] void Fail(std::string_view reason, const std::string& detail = {}) {
  throw std::runtime_error(Engine::Format(reason, detail));
}

// The array or object that holds the value at `path`, or that would hold it.
Json* FindContainer(Json& tree, const JsonPointer& path) {
  return const_cast<Json*>(path.Parent().Traverse(tree));  // `tree` isn't const
}

struct InsertReasons {
  std::string_view noContainer;
  std::string_view outside;
  std::string_view wrongContainer;
};
constexpr InsertReasons kAddReasons{"No object to insert to", "Fail array insert at index {0}",
                                    "Can't insert in {0}"};
constexpr InsertReasons kCopyReasons{"No object to copy to", "Fail array copy to index {0}",
                                     "Can't copy to {0}"};
constexpr InsertReasons kMoveReasons{"No object to move to", "Fail array move to index {0}",
                                     "Can't move to {0}"};

void InsertInArray(Json& array, std::size_t index, Json value) {
  array.Add(std::move(value));
  for (std::size_t i = array.Count() - 1; i > index; --i) std::swap(array.Item(i), array.Item(i - 1));
}

void Insert(Json& tree, const JsonPointer& path, Json value, const InsertReasons& reasons) {
  Json* container = FindContainer(tree, path);
  const std::string& node = path.LastNode();
  if (!container) Fail(reasons.noContainer);
  if (container->IsArray()) {
    if (!JsonPointerNode::IsValidIndex(node)) Fail("Invalid index");
    const std::size_t end = container->Count();
    const std::size_t index = JsonPointerNode::IsEndOfArray(node) ? end : JsonPointerNode::AsIndex(node);
    if (index > end) Fail(reasons.outside, node);
    InsertInArray(*container, index, std::move(value));
  } else if (container->IsObject()) {
    if (container->Has(node)) Fail("{0} already exists", node);
    container->Set(node, std::move(value));
  } else {
    Fail(reasons.wrongContainer, path.ToString());
  }
}

struct ChangeReasons {
  std::string_view noContainer;
  std::string_view invalidIndex;
  std::string_view endOfArray;
  std::string_view outside;
  std::string_view noMember;
  std::string_view wrongContainer;
};
constexpr ChangeReasons kRemoveReasons{"No object to remove from",       "Invalid index",
                                       "Can't remove from end of array", "Fail array remove at index {0}",
                                       "No node {0} in target",          "Can't remove from {0}"};
constexpr ChangeReasons kReplaceReasons{"No object to replace in",    "Invalid index",
                                        "Can't replace end of array", "Fail array replace at index {0}",
                                        "No node {0} in target",      "Can't replace in {0}"};
constexpr std::string_view kNothingToMove = "Node to move not found";
constexpr ChangeReasons kTakeReasons{kNothingToMove, kNothingToMove, kNothingToMove,
                                     kNothingToMove, kNothingToMove, kNothingToMove};

// Like FindContainer, but throws if the value doesn't exist.
Json& GetContainer(Json& tree, const JsonPointer& path, const ChangeReasons& reasons) {
  Json* container = FindContainer(tree, path);
  const std::string& node = path.LastNode();
  if (!container) Fail(reasons.noContainer);
  if (container->IsArray()) {
    if (!JsonPointerNode::IsValidIndex(node)) Fail(reasons.invalidIndex);
    if (JsonPointerNode::IsEndOfArray(node)) Fail(reasons.endOfArray);
    if (JsonPointerNode::AsIndex(node) >= container->Count()) Fail(reasons.outside, node);
  } else if (container->IsObject()) {
    if (!container->Has(node)) Fail(reasons.noMember, node);
  } else {
    Fail(reasons.wrongContainer, path.ToString());
  }
  return *container;
}

Json& ValueIn(Json& container, const std::string& node) {
  return container.IsArray() ? container.Item(JsonPointerNode::AsIndex(node)) : container.Member(node);
}

Json Take(Json& tree, const JsonPointer& path, const ChangeReasons& reasons) {
  Json& container = GetContainer(tree, path, reasons);
  const std::string& node = path.LastNode();
  Json taken = std::move(ValueIn(container, node));
  container.IsArray() ? container.RemoveItem(JsonPointerNode::AsIndex(node)) : void(container.Remove(node));
  return taken;
}

void Replace(Json& tree, const JsonPointer& path, const Json& value) {
  ValueIn(GetContainer(tree, path, kReplaceReasons), path.LastNode()) = value;
}

void Copy(Json& tree, const JsonPointer& from, const JsonPointer& path) {
  const Json* source = from.Traverse(tree);
  if (!source) Fail("Element to copy not found");
  Insert(tree, path, Json(*source), kCopyReasons);
}

std::string TextOf(const Json& value) {
  return value.IsNull() ? "null" : value.ToString();
}

void Test(const Json& tree, const JsonPointer& path, const Json& value) {
  const Json* tested = path.Traverse(tree);
  if (!tested) Fail("Element to test not found");
  if (TextOf(*tested) != TextOf(value)) Fail("Value comparison failed");
}

void Execute(const PatchOperation& operation, Json& tree) {
  if (tree.IsNothing()) Fail("Target is null");
  const auto& [type, path, from, value] = operation;
  switch (type) {
    case PatchOperationType::Add:
      return Insert(tree, path, value, kAddReasons);
    case PatchOperationType::Remove:
      return void(Take(tree, path, kRemoveReasons));
    case PatchOperationType::Replace:
      return Replace(tree, path, value);
    case PatchOperationType::Copy:
      return Copy(tree, from, path);
    case PatchOperationType::Move:
      return Insert(tree, path, Take(tree, from, kTakeReasons), kMoveReasons);
    case PatchOperationType::Test:
      return Test(tree, path, value);
  }
}

}  // namespace

JsonPatchResult JsonPatcher::ApplyTo(const Json& target, const Json& patch) {
  JsonPatchResult result{.Result = target};
  const auto operations = ReadPatch(patch);
  if (!operations) {
    result.Error = JsonPatchError::InvalidPatch;
    return result;
  }
  for (const PatchOperation& operation : *operations) {
    try {
      Execute(operation, result.Result);
    } catch (const std::runtime_error& reason) {
      result.Error = JsonPatchError::OperationFail;
      result.Message = "Patch operation fail - " + Engine::NameOf(operation.type) + "Fail: " + reason.what();
      return result;
    }
  }
  return result;
}

JsonPatchResult JsonPatcher::ApplyTo(const std::string& target, const std::string& patch) {
  return ApplyTo(Json::Parse(target), Json::Parse(patch));
}

}  // namespace Quenvale::GameCore
