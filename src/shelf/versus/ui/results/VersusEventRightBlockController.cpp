/*
 * Fills the right side of the results page: the points held at the end of the event, and the
 * players in order of their stars. Both lists are filled again at each update, in different ways.
 * The rows for points are all alike, so they are kept, reused and hidden if left over. The list of
 * players has a separator at a changing position, so its rows are destroyed and built anew. The
 * small controllers at the top each fill a single row.
 */
#include "shelf/versus/ui/results/VersusEventRightBlockController.h"

#include <algorithm>
#include <numeric>

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusStandings.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {
namespace {

using Engine::Ref;
using GameCore::Features::Localization::TheTexts;
using GameServer::ServerPlayer;

class VersusEventCapturedPointController final : public Engine::Component {
 public:
  // pointCounter is the row's number in the list, while pointId names the point itself. In the
  // second row, point 5 with 10 stars shows "2", the name made with 5, and "+10".
  void SetData(std::int32_t pointCounter, std::int32_t pointId, std::int32_t starCount) {
    idText->SetText(std::to_string(pointCounter));
    nameText->SetText(Engine::Format(TheTexts().Get(pointNameKey), pointId));
    starText->SetText(Engine::Format("+{0}", starCount));
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, idText, nameText, starText, pointNameKey);
  }

 private:
  Ref<Engine::Text> idText;
  Ref<Engine::Text> nameText;
  Ref<Engine::Text> starText;
  std::string pointNameKey = "QVGC_CLAN_VERSUS_POINT";
};

class VersusEventPlayerInfoController final : public Engine::Component {
 public:
  // `contribution` is the player's share of the clan's stars, in percent.
  void SetData(const ServerPlayer& player, std::int32_t position, std::int64_t contribution,
               std::int32_t starCount, bool selectedPlayer) {
    selectedBackground->SetActive(selectedPlayer);
    positionText->SetText(std::to_string(position));
    // Without an icon the row keeps the one from its template.
    if (!player.Icon.empty()) {
      playerIcon->SetIcon(GameCore::Icon::Build(player.Icon), TheClans().ProfileIcons());
    }
    nameText->SetText(player.Nick);
    nameText->SetColor(selectedPlayer ? playerNameSelectedColor : defaultColor);
    starText->SetText(Engine::Format("+{0}", starCount));
    contributionText->SetText(Engine::Format(TheTexts().Get(contributionFormatKey), contribution));
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, selectedBackground, positionText, playerIcon, nameText, playerNameSelectedColor,
                  defaultColor, starText, contributionText, contributionFormatKey);
  }

 private:
  Ref<Engine::SceneObject> selectedBackground;
  Ref<Engine::Text> positionText;
  Ref<PredefinedIconView> playerIcon;
  Ref<Engine::Text> nameText;
  Engine::Color playerNameSelectedColor;
  Engine::Color defaultColor;
  Ref<Engine::Text> starText;
  Ref<Engine::Text> contributionText;
  std::string contributionFormatKey = "QVGC_CLAN_VERSUS_CONTRIBUTION";
};

class VersusEventWithoutRewardController final : public Engine::Component {
 public:
  void SetData(std::int32_t minimumPointsCount) {
    // Built in two steps: the count first gives a text for the stars in the fitting plural form,
    // and this text is then put into the description.
    descriptionText->SetText(
        Engine::Format(TheTexts().Get(descKey), TheTexts().Get(starPluralKey, minimumPointsCount)));
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, descriptionText, descKey, starPluralKey);
  }

 private:
  Ref<Engine::Text> descriptionText;
  std::string descKey = "QVGC_CLAN_VERSUS_PLAYERS_WITHOUT_REWARD_DESCRIPTION";
  std::string starPluralKey = "QVGC_STAR_PLURAL";
};

const Engine::ComponentType<VersusEventCapturedPointController> versusCapturedPointType;
const Engine::ComponentType<VersusEventCapturedPointsController> versusCapturedPointsType;
const Engine::ComponentType<VersusEventPlayerInfoController> versusPlayerInfoType;
const Engine::ComponentType<VersusEventWithoutRewardController> versusWithoutRewardType;
const Engine::ComponentType<VersusEventLidersController> versusLidersType;
const Engine::ComponentType<VersusEventRightBlockController> versusRightBlockType;

}  // namespace

void VersusEventCapturedPointsController::SetData(const VersusEventData& data) {
  const auto& results = data.VersusEventPointsResultsData;
  // No results are treated like an empty list, which hides all rows.
  const std::vector<std::int32_t> held = results ? results->EndPointList : std::vector<std::int32_t>();
  while (rowsParent->ChildCount() < held.size()) rowTemplate.Create(*rowsParent);
  // Runs over all rows and not just the held points, so rows from a longer list are hidden. Each
  // child of rowsParent must be such a row, as its controller is fetched below.
  for (std::size_t i = 0; i < rowsParent->ChildCount(); ++i) {
    Engine::SceneObject& row = rowsParent->Child(i);
    row.SetActive(i < held.size());
    if (i >= held.size()) continue;
    // The list counts points from 0, but their names and PointBonus take numbers from 1: an entry
    // of 4 is point 5.
    const std::int32_t id = held[i] + 1;
    row.Get<VersusEventCapturedPointController>().SetData(static_cast<std::int32_t>(i) + 1, id,
                                                          VersusStandings::PointBonus(data, id));
  }
}

// Players with equally many stars share a position, except for players without any.
void VersusEventLidersController::SetData(const VersusEventData& data, const std::string& playerId) {
  for (std::size_t i = 0; i < rowsParent->ChildCount(); ++i) Engine::Destroy(rowsParent->Child(i));
  const auto starsOf = [&](const ServerPlayer& player) {
    return VersusStandings::PlayerTotal(data, player.Id);
  };
  // A copy, because the sort must not change the order in the shared event data.
  std::vector<ServerPlayer> players = data.PlayerList;
  // Most stars first. The stable sort keeps players with equal stars in the order of PlayerList,
  // so they don't swap rows between updates.
  std::ranges::stable_sort(players, std::ranges::greater(), starsOf);
  // Adds up UserTotalPoints and not PlayerList, so stars of someone missing from the list still
  // count in the whole. The sum is 64 bits wide to hold many totals.
  const std::int64_t sum =
      std::accumulate(data.UserTotalPoints.begin(), data.UserTotalPoints.end(), std::int64_t{0},
                      [](std::int64_t stars, const auto& player) { return stars + player.second; });

  // The list is sorted, so the first player tells whether anyone has reached the minimum.
  const bool hasLeaders = !players.empty() && starsOf(players.front()) >= data.MinStarsCount;
  lidersTitleContainer->SetActive(hasLeaders);
  std::int32_t position = 0;
  std::int32_t previous = 0;
  bool isRewarded = true;
  for (const ServerPlayer& player : players) {
    const std::int32_t stars = starsOf(player);
    // Stars of 9, 9, 5, 0 and 0 give the positions 1, 1, 2, 3 and 4: a shared position uses up one
    // number, and each player without stars gets his own.
    if (position == 0 || stars != previous || stars == 0) ++position;
    previous = stars;
    // Puts the separator before the first player below the minimum, and just once, since the
    // exchange clears the flag. With a minimum of 5 and stars of 9, 5, 3 and 0 it stands before
    // the 3. If all reach the minimum there is none.
    if (stars < data.MinStarsCount && std::exchange(isRewarded, false)) {
      separatorTemplate.Create(*rowsParent)
          .Get<VersusEventWithoutRewardController>()
          .SetData(data.MinStarsCount);
    }
    playerTemplate.Create(*rowsParent)
        .Get<VersusEventPlayerInfoController>()
        .SetData(player, position, sum == 0 ? 0 : stars * std::int64_t{100} / sum, stars,
                 player.Id == playerId);
  }
}

}  // namespace Quenvale::Clans
