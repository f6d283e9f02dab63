#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "data/Fields.h"
#include "skeletons/SkeletonAnimation.h"
#include "skeletons/SkeletonPose.h"

namespace Engine {

// One character as its file describes it: bones, slots on the bones in the order in which they are drawn,
// skins that fill the slots, and animations. See docs/skeletons.md.
struct Skeleton {
  struct Bone {
    std::string name;
    std::size_t parent = 0;  // index of an earlier bone; the first bone is the root
    Vector2 at;
    float turn = 0;
    Vector2 scale{1, 1};
  };
  struct Slot {
    std::string name;
    std::size_t bone = 0;
    Color color;
    std::string part;  // the SkeletonPart that draws it; empty if the skeleton does
  };
  // What a slot can show. Each slot has a usual look, whose name is empty, and maybe others.
  struct Look {
    std::size_t slot = 0;
    std::string name;
  };
  // What a skin shows for a look.
  struct Attachment {
    std::string picture;  // its address; empty to show nothing
    Vector2 at;
    float turn = 0;
    Vector2 scale{1, 1};
  };
  struct Skin {
    std::string name;
    std::vector<Attachment> attachments;  // one for each of `looks`
  };

  std::string name;
  std::vector<Bone> bones;
  std::vector<Slot> slots;
  std::vector<Look> looks;
  std::vector<Skin> skins;  // at least one
  std::vector<SkeletonAnimation> animations;
  SkeletonPose rest;

  std::optional<std::size_t> FindBone(std::string_view bone) const;
  std::optional<std::size_t> FindSlot(std::string_view slot) const;
  std::optional<std::size_t> FindLook(std::size_t slot, std::string_view look) const;
  const Skin* FindSkin(std::string_view skin) const;
  const SkeletonAnimation* FindAnimation(std::string_view animation) const;
  // These throw if there is none.
  const Skin& GetSkin(std::string_view skin) const;
  const SkeletonAnimation& GetAnimation(std::string_view animation) const;

 private:
  [[noreturn]] void ThrowNotFound(std::string_view kind, std::string_view wanted) const;
};
void DescribeValue(Field& field, Skeleton& skeleton);

// "heroes/archer" in a document means the asset "skeletons/heroes/archer.json".
using SkeletonHandle = std::shared_ptr<const Skeleton>;
void DescribeValue(Field& field, SkeletonHandle& skeleton);

// Loads each file only once.
class Skeletons {
 public:
  // Throws if there is no such file or something in it is wrong.
  SkeletonHandle Get(const std::string& name);

 private:
  std::unordered_map<std::string, SkeletonHandle> loaded;
};

}  // namespace Engine
