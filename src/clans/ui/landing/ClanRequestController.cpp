#include "clans/ui/landing/ClanRequestController.h"

#include <algorithm>
#include <string>

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanRequestController> clanRequestControllerType;

constexpr float kRequestsDelay = 0.4f;
constexpr float kShiftTime = 0.2f;

}  // namespace

void ClanRequestController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clanInfoRect, backgroundImage, animationImage, requestCountText, buttonHorizontalShift,
                noRequestsColor, hasRequestsColor);
}

void ClanRequestController::SetRequests(int count, bool canShow) {
  count = std::max(count, 0);
  if (count == requestsCount && canShow == canShowRequests) return;
  requestsCount = count;
  canShowRequests = canShow;
  Engine::StopMotions(*this);
  Engine::AfterRealTime(*this, kRequestsDelay, [this] { UpdateView(); });
}

void ClanRequestController::UpdateView() {
  if (moved != CanShowRequests()) {
    moved = CanShowRequests();
    const Engine::Vector2 place = clanInfoRect->Rect().AnchoredPosition();
    const auto shift = static_cast<float>(moved ? -buttonHorizontalShift : buttonHorizontalShift);
    Engine::Animate(*clanInfoRect)
        .InRealTime()
        .MoveAnchored(*clanInfoRect, {place.x + shift, place.y}, kShiftTime)
        .With(Engine::Ease::InOutQuad);
  }
  ShowCount();
}

void ClanRequestController::ShowCount() {
  backgroundImage->SetColor(moved ? hasRequestsColor : noRequestsColor);
  animationImage->Object().SetActive(moved);
  requestCountText->SetText(std::to_string(requestsCount));
  requestCountText->Object().SetActive(moved);
}

}  // namespace Quenvale::Clans
