#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "shelf/offers/triggers/OfferTriggerConverters.h"

namespace Quenvale::GameCore::Features::Offers {

// Makes triggers from JSON data. A game with triggers of its own brings its own factory.
class IOfferTriggerFactory {
 public:
  virtual ~IOfferTriggerFactory() = default;
  virtual std::int32_t Priority() const = 0;  // the highest is asked first
  // Null leaves the trigger to the next factory. Throws if the trigger can't be read.
  virtual std::unique_ptr<OfferTrigger> Create(const Engine::Json& triggerData) const = 0;
};

// Knows the four types that every game has.
class DefaultOfferTriggerFactory final : public IOfferTriggerFactory {
 public:
  // `root` makes the inner triggers of composite triggers.
  explicit DefaultOfferTriggerFactory(const IOfferTriggerFactory& root) : composites(root) {}

  std::int32_t Priority() const override { return 100; }
  std::unique_ptr<OfferTrigger> Create(const Engine::Json& triggerData) const override;

 private:
  CompositeOfferTriggerConverter composites;
};

// Asks all factories in turn: the game's, and the default one, which it adds if it is missing.
class OfferTriggerFactory final : public IOfferTriggerFactory {
 public:
  explicit OfferTriggerFactory(std::vector<std::unique_ptr<IOfferTriggerFactory>> factories = {});
  OfferTriggerFactory(const OfferTriggerFactory&) = delete;  // the default factory refers to this object
  OfferTriggerFactory& operator=(const OfferTriggerFactory&) = delete;

  std::int32_t Priority() const override { return 0; }
  std::unique_ptr<OfferTrigger> Create(const Engine::Json& triggerData) const override;

 private:
  std::vector<std::unique_ptr<IOfferTriggerFactory>> factories;
};

}  // namespace Quenvale::GameCore::Features::Offers
