#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "shelf/offers/triggers/OfferTriggerConverters.h"

namespace Quenvale::GameCore::Features::Offers {

// Makes triggers of what a document says. A game with triggers of its own brings its own factory.
class IOfferTriggerFactory {
 public:
  virtual ~IOfferTriggerFactory() = default;
  virtual std::int32_t Priority() const = 0;  // the highest is asked first
  // None for a trigger that it doesn't know. Throws for one that can't be read.
  virtual std::unique_ptr<OfferTrigger> Create(const Engine::Json& triggerData) const = 0;
};

// Knows the four kinds that every game has.
class DefaultOfferTriggerFactory final : public IOfferTriggerFactory {
 public:
  // The root makes what stands inside of composite triggers.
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
  OfferTriggerFactory(const OfferTriggerFactory&) = delete;  // the default one refers to it
  OfferTriggerFactory& operator=(const OfferTriggerFactory&) = delete;

  std::int32_t Priority() const override { return 0; }
  std::unique_ptr<OfferTrigger> Create(const Engine::Json& triggerData) const override;

 private:
  std::vector<std::unique_ptr<IOfferTriggerFactory>> factories;
};

}  // namespace Quenvale::GameCore::Features::Offers
