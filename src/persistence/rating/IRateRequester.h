#pragma once

#include <memory>

namespace Quenvale::GameCore::Features::Rate {

// Lets the player review the game where the platform has a place for that.
class IRateRequester {
 public:
  virtual ~IRateRequester() = default;
  virtual void Request() = 0;
};

// Opens the game's page in the store.
class DefaultRateRequester final : public IRateRequester {
 public:
  void Request() override;
};

// Would ask for a review inside the game. No service for that is connected, so it opens the store, too.
class AndroidInAppReviewRateRequester final : public IRateRequester {
 public:
  static constexpr const char* LogTag = "AndroidInAppReviewRateRequester";
  void Request() override;
};

struct RateRequesterFactory {
  // Ignores `inAppReviewEnabled`, until a service for reviews inside the game is connected.
  static std::unique_ptr<IRateRequester> Create(bool inAppReviewEnabled) {
    return std::make_unique<DefaultRateRequester>();
  }
};

}  // namespace Quenvale::GameCore::Features::Rate
