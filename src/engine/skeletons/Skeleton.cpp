/*
 * Finds the parts of a skeleton by name and loads whole skeletons through a cache. The Find
 * functions report a miss with an empty result or null, and the Get functions build on them and
 * throw instead. A handle in a document is read through the same cache, so all documents that name
 * one skeleton share one object.
 */
#include "skeletons/Skeleton.h"

#include <fmt/format.h>

#include <stdexcept>

#include "application/Application.h"
#include "data/Assets.h"

namespace Engine {
namespace {

// If a name occurs twice, the first one counts.
template <class Item>
std::optional<std::size_t> FindNamed(const std::vector<Item>& items, std::string_view name) {
  for (std::size_t i = 0; i < items.size(); ++i) {
    if (items[i].name == name) return i;
  }
  return std::nullopt;
}

}  // namespace

std::optional<std::size_t> Skeleton::FindBone(std::string_view bone) const {
  return FindNamed(bones, bone);
}

std::optional<std::size_t> Skeleton::FindSlot(std::string_view slot) const {
  return FindNamed(slots, slot);
}

// Both have to match, because two slots may each have a look "angry". An empty name finds the
// usual look.
std::optional<std::size_t> Skeleton::FindLook(std::size_t slot, std::string_view look) const {
  for (std::size_t i = 0; i < looks.size(); ++i) {
    if (looks[i].slot == slot && looks[i].name == look) return i;
  }
  return std::nullopt;
}

// The pointer leads into the skeleton's own list, so it is good only as long as the skeleton
// lives.
const Skeleton::Skin* Skeleton::FindSkin(std::string_view skin) const {
  const auto found = FindNamed(skins, skin);
  return found ? &skins[*found] : nullptr;
}

const SkeletonAnimation* Skeleton::FindAnimation(std::string_view animation) const {
  const auto found = FindNamed(animations, animation);
  return found ? &animations[*found] : nullptr;
}

const Skeleton::Skin& Skeleton::GetSkin(std::string_view skin) const {
  const Skin* found = FindSkin(skin);
  if (!found) ThrowNotFound("skin", skin);
  return *found;
}

const SkeletonAnimation& Skeleton::GetAnimation(std::string_view animation) const {
  const SkeletonAnimation* found = FindAnimation(animation);
  if (!found) ThrowNotFound("animation", animation);
  return *found;
}

void Skeleton::ThrowNotFound(std::string_view kind, std::string_view wanted) const {
  throw std::runtime_error(fmt::format("Skeleton \"{}\" has no {} \"{}\"", name, kind, wanted));
}

SkeletonHandle Skeletons::Get(const std::string& name) {
  if (const auto found = loaded.find(name); found != loaded.end()) return found->second;
  const std::string file = "skeletons/" + name + ".json";
  const auto skeleton = std::make_shared<Skeleton>();
  skeleton->name = name;
  // If this throws, nothing has been stored yet, and the next Get reads the file again.
  ReadStrictly(ReadJsonAsset(file), *skeleton, file);
  return loaded.emplace(name, skeleton).first->second;
}

// An empty handle is written as null and read back from null. After a wrong kind or a failed load,
// the handle keeps what it had.
void DescribeValue(Field& field, SkeletonHandle& skeleton) {
  if (!field.IsReading()) return field.Write(skeleton ? Json(skeleton->name) : Json(nullptr));
  if (field.Given().IsNull()) return skeleton.reset();
  if (!field.Given().IsString()) return field.AddWrongKind("the name of a skeleton");
  try {
    skeleton = The<Skeletons>().Get(field.Given().ToString());
  } catch (const std::exception& error) {
    field.AddProblem(error.what());
  }
}

}  // namespace Engine
