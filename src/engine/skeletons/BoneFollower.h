#pragma once

#include <optional>
#include <string>

#include "scene/Component.h"
#include "scene/Ref.h"
#include "skeletons/SkeletonPlayer.h"

namespace Engine {

// Keeps its object at a bone of a skeleton, so that they move together.
class BoneFollower final : public Component {
 public:
  void SetBone(Ref<SkeletonPlayer> newSkeleton, std::string newBone);

  void Describe(Fields& field) override;

 private:
  void OnEnabled() override { Follow(); }
  void OnLateFrame() override { Follow(); }
  void Follow();

  Ref<SkeletonPlayer> skeleton;
  std::string bone;
  SkeletonHandle searched;  // where `number` was looked up
  std::optional<std::size_t> number;
};

}  // namespace Engine
