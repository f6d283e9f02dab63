#pragma once

#include <string>

#include "frame/Task.h"
#include "pictures/SpriteHandle.h"
#include "skeletons/Skeleton.h"

namespace Quenvale::Emberfield::Model {

// Settings name pictures and skeletons by these references. Settings live as long as the game: if they held
// the pictures themselves, all would be read at the start and stay in memory. Reading settings only checks
// that the files exist.

// Converts to null if the address is empty.
class SpriteReference {
 public:
  const std::string& Address() const { return address; }
  explicit operator bool() const { return !address.empty(); }

  operator Engine::SpriteHandle() const;
  Engine::Task<Engine::SpriteHandle> Load() const;  // for large pictures: reads them on a worker thread

  friend void DescribeValue(Engine::Field& field, SpriteReference& value);

 private:
  std::string address;
};

// Converts to null if the name is empty.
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
