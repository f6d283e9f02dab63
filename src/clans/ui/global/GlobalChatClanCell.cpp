#include "clans/ui/global/GlobalChatClanCell.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<GlobalChatClanCell> globalChatClanCellType;

}  // namespace

void GlobalChatClanCell::OnCreated() {
  joinClanButton->Clicked.Add(*this, [this] {
    if (clan) commandHandler->OpenClanInfo(clan);
  });
}

void GlobalChatClanCell::Inject(ChatCommandHandler<GlobalChatFeedItemType>& newCommandHandler) {
  commandHandler = &newCommandHandler;
  row->Inject(*TheClans().State().ClanCache(), TheClans().ClanIcons(), TheClans().Settings().scoreIconPack);
  joinButtonRequirementScoreImage->SetSpritePack(TheClans().Settings().scoreIconPack);
}

void GlobalChatClanCell::SetData(const GlobalChatFeedInfo& newInfo) {
  ClearViews();
  info = newInfo;
  const auto show = [this, asked = ++request](const std::shared_ptr<Clan>& loaded) {
    if (asked == request) ClanLoaded(loaded);
  };
  const auto fail = [](std::int64_t, const std::string& message) {
    GameCore::Logger::Log("GlobalChatClanCell", "ClanNotLoaded " + message);
  };
  TheClans().State().ClanCache()->LoadClanAsync(std::to_string(info.clanId), false,
                                                Engine::Bound(*this, show), fail);
}

void GlobalChatClanCell::ClearViews() {
  clan = nullptr;
  row->Clear();
  joinButtonRequirementAmountGraphics->SetActive(false);
  joinButtonNoAmountGraphics->SetActive(false);
}

// Shows what the message says about the clan, since the loaded clan may be older.
void GlobalChatClanCell::ClanLoaded(const std::shared_ptr<Clan>& newClan) {
  clan = newClan;
  const auto shown = std::make_shared<Clan>(*clan);
  shown->Title = info.clanTitle;
  shown->Icon = GameCore::Icon::Build(info.clanIcon);
  shown->Amount = info.clanAmountUsers;
  row->SetData(shown, info.clanLocalPlace, clan->Score);
  ShowRequirement();
}

void GlobalChatClanCell::ShowRequirement() const {
  const auto requirement = static_cast<double>(info.clanJoinRequirement);
  const bool isTooEarly = requirement > 0 && TheClans().State().Game()->Score() < requirement;
  joinButtonRequirementAmountText->SetText(GameCore::AmountUtils::ToPrettyString(requirement));
  joinButtonRequirementAmountGraphics->SetActive(isTooEarly);
  joinButtonNoAmountGraphics->SetActive(!isTooEarly);
}

}  // namespace Quenvale::Clans
