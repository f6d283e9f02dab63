#pragma once

#include <cstdint>

#include "core/drops/CoreDropItemData.h"
#include "data/Names.h"

namespace Quenvale::GameCore::Features::DailyLogin {

enum class DailyLoginDropItemType : std::int32_t {
  SoftCurrency = 0,
  HardCurrency = 1,
  Resources = 2,
  AutoPlayTries = 3,
  RandomArtifact = 4,
};
ENGINE_NAMES(DailyLoginDropItemType, SoftCurrency, HardCurrency, Resources, AutoPlayTries, RandomArtifact)

// What flies out of a day's cell when its reward is taken.
class DailyLoginDropItemData : public DropItems::CoreDropItemData {
 public:
  DailyLoginDropItemData(DailyLoginDropItemType type, Engine::Vector3 globalPos,
                         Engine::Ref<Engine::Camera> targetCamera = {}, float separationRadius = 0,
                         float pauseBetweenItems = kAsConfigured)
      : CoreDropItemData(globalPos, std::move(targetCamera), separationRadius, pauseBetweenItems),
        type(type) {}

  DailyLoginDropItemType DropType() const { return type; }
  std::int32_t MinItemsCount() const override { return 5; }
  std::int32_t MaxItemsCount() const override { return 10; }
  Engine::SpriteHandle Icon() const override;  // null except for currencies

 private:
  DailyLoginDropItemType type;
};

class SoftCurrencyDailyLoginDropItemData final : public DailyLoginDropItemData {
 public:
  explicit SoftCurrencyDailyLoginDropItemData(Engine::Vector3 globalPos,
                                              Engine::Ref<Engine::Camera> targetCamera = {})
      : DailyLoginDropItemData(DailyLoginDropItemType::SoftCurrency, globalPos, std::move(targetCamera)) {}
};

class HardCurrencyDailyLoginDropItemData final : public DailyLoginDropItemData {
 public:
  explicit HardCurrencyDailyLoginDropItemData(Engine::Vector3 globalPos,
                                              Engine::Ref<Engine::Camera> targetCamera = {})
      : DailyLoginDropItemData(DailyLoginDropItemType::HardCurrency, globalPos, std::move(targetCamera)) {}
};

class ResourcesDailyLoginDropItemData final : public DailyLoginDropItemData {
 public:
  ResourcesDailyLoginDropItemData(Engine::Vector3 globalPos, std::int32_t resourceId,
                                  Engine::Ref<Engine::Camera> targetCamera = {})
      : DailyLoginDropItemData(DailyLoginDropItemType::Resources, globalPos, std::move(targetCamera)),
        resourceId(resourceId) {}

  std::int32_t ResourceId() const { return resourceId; }

 private:
  std::int32_t resourceId;
};

class AutoPlayTriesDailyLoginDropItemData final : public DailyLoginDropItemData {
 public:
  explicit AutoPlayTriesDailyLoginDropItemData(Engine::Vector3 globalPos,
                                               Engine::Ref<Engine::Camera> targetCamera = {})
      : DailyLoginDropItemData(DailyLoginDropItemType::AutoPlayTries, globalPos, std::move(targetCamera)) {}
};

class RandomArtifactDailyLoginDropItemData final : public DailyLoginDropItemData {
 public:
  explicit RandomArtifactDailyLoginDropItemData(Engine::Vector3 globalPos,
                                                Engine::Ref<Engine::Camera> targetCamera = {})
      : DailyLoginDropItemData(DailyLoginDropItemType::RandomArtifact, globalPos, std::move(targetCamera)) {}

  std::int32_t MinItemsCount() const override { return 1; }
  std::int32_t MaxItemsCount() const override { return 1; }
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
