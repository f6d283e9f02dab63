#pragma once

#include <string>

#include "frame/Task.h"
#include "pictures/SpriteHandle.h"
#include "skeletons/Skeleton.h"

namespace Quenvale::Emberfield::Model {

// What settings name and views show. Settings live as long as the game: if they held the pictures themselves,
// all of them would stay in memory, and be read before the game starts. They check that there is one.

// Used as an Engine::SpriteHandle: none without an address.
class SpriteReference {
 public:
  const std::string& Address() const { return address; }
  explicit operator bool() const { return !address.empty(); }

  operator Engine::SpriteHandle() const;
  Engine::Task<Engine::SpriteHandle> Load() const;  // reads a large picture beside the frames

  friend void DescribeValue(Engine::Field& field, SpriteReference& value);

 private:
  std::string address;
};

// Used as an Engine::SkeletonHandle: none without a name.
class SkeletonReference {
 public:
  const std::string& Name() const { return name; }
  explicit operator bool() const { return !name.empty(); }

  operator Engine::SkeletonHandle() const;

  friend void DescribeValue(Engine::Field& field, SkeletonReference& value);

 private:
  std::string name;
};

}  // namespace Quenvale::Emberfield::Model
