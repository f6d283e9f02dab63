#include "clans/ui/landing/ClanInfoPlate.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/core/ValidateHelper.h"
#include "events/Bound.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {
namespace {

constexpr const char* kNoPlace = "-";
constexpr std::int64_t kMostMessagesCounted = 100;
constexpr std::int32_t kOwnPage = -1;  // of a top: the one on which he stands
constexpr float kAnswerDelay = 0.25f;  // so that a number does not jump while the landing still moves

// Lets a glare run over the badge of new requests now and then.
class JoinRequestsGlareController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, period, animateTime, from, to); }

 protected:
  void OnEnabled() override {
    Engine::StopMotions(*this);
    Object().Rect().SetAnchoredPosition(from);
    Engine::Animate(*this)
        .Pause(period)
        .MoveAnchored(Object(), to, animateTime)
        .Call([this] { Object().Rect().SetAnchoredPosition(from); })
        .Repeat(Engine::Motion::kEndless);
  }
  void OnDisabled() override { Engine::StopMotions(*this); }

 private:
  float period = 2;  // seconds
  float animateTime = 0.3f;
  Engine::Vector2 from{0, -55};
  Engine::Vector2 to{0, 55};
};

// Buttons whose pages don't exist yet are gone.
void Show(const std::vector<Engine::Ref<Engine::SceneObject>>& objects, bool isShown) {
  for (const auto& object : objects) {
    if (object) object->SetActive(isShown);
  }
}

const Engine::ComponentType<JoinRequestsGlareController> joinRequestsGlareControllerType;
const Engine::ComponentType<ClanInfoPlate> clanInfoPlateType;

}  // namespace

void ClanInfoPlate::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, nameText, scoreText, placeText, playerPlaceText, playerTopText, requestCountText,
                chatNewMessagesText, iconController, scoreImage, clanRequestController, placeChangeIcon);
  ENGINE_FIELDS(field, placeView, joinRequestView, chatView, newMessagesView, noClanObjects, clanObjects);
}

void ClanInfoPlate::OnCreated() {
  iconController->Inject(TheClans(), TheClans().ClanIcons());
  if (scoreImage) scoreImage->SetSpritePack(TheClans().Settings().scoreIconPack);
  Show(noClanObjects, true);
  Show(clanObjects, false);
  playerTopText->SetText(ValidateHelper::PlaceToSlimString(-1));
  placeText->SetText(ValidateHelper::PlaceToSlimString(-1));
}

void ClanInfoPlate::Validate() {
  const IState& state = TheClans().State();
  Show(noClanObjects, !state.IsMember());
  Show(clanObjects, state.IsMember());
  if (state.IsMember()) UpdateViews(*state.Clan(), *state.User());
}

void ClanInfoPlate::UpdateViews(const Clan& clan, const ClanUser& user) {
  nameText->SetText(Engine::ToUpper(clan.Title));
  if (scoreText) scoreText->SetText(Engine::Format("{0}", clan.Score));
  playerPlaceText->SetText(std::to_string(clan.Amount));

  const bool hasRequests = ClanRoleUtils::IsModerator(user.Role) && clan.JoinRequests > 0;
  joinRequestView->SetActive(hasRequests);
  placeView->SetActive(!hasRequests);
  requestCountText->SetText(Engine::Format("+{0}", clan.JoinRequests));

  if (clanRequestController) {
    clanRequestController->SetRequests(clan.JoinRequests, ClanRoleUtils::IsModerator(user.Role));
  }
  if (placeChangeIcon) placeChangeIcon->SetActive(clan.IsRideHigherInTop());

  ShowNewMessages();
  LoadPlaces();
}

void ClanInfoPlate::ShowNewMessages() {
  const std::int64_t count = TheClans().State().GlobalChatUnreadedMessageCount();
  newMessagesView->SetActive(count > 0);
  chatView->SetActive(count <= 0);
  chatNewMessagesText->SetText(count > kMostMessagesCounted ? Engine::Format("{0}+", kMostMessagesCounted)
                                                            : std::to_string(count));
}

// Of a top that can't be loaded, the last place stays.
void ClanInfoPlate::LoadPlaces() {
  const auto showPlayer = [this](const GameServer::UserTopResponse& top) {
    ShowPlace(playerTopText, top.LocalUserInfo.Place);
  };
  const auto showClan = [this](const TimeTopResponse& top) {
    ShowPlace(placeText, top.UserClan ? top.UserClan->TimeTopPlace : 0);
  };
  TheClans().GetUsersTop(kOwnPage, "all_time", {}, Engine::Bound(*this, showPlayer), {});
  TheClans().GetTimeTop(kOwnPage, "all_time", {}, Engine::Bound(*this, showClan), {});
}

void ClanInfoPlate::ShowPlace(const Engine::Ref<Engine::Text>& label, std::int64_t place) {
  const std::string text = place < 1 ? kNoPlace : ValidateHelper::PlaceToSlimString(place);
  Engine::AfterRealTime(*this, kAnswerDelay, [label, text] { label->SetText(text); });
}

}  // namespace Quenvale::Clans
