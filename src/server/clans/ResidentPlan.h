#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// assets/server/residents.json: who the residents are, and what they say.
struct ResidentPlan {
  struct ClanWords {
    std::string title;
    std::string description;

    void Describe(Engine::Fields& field) {
      field("title", title);
      field("description", description);
    }
  };

  // `lines` answer a message with one of `words`, which can be several words in a row. "relic*" is any word
  // that begins with "relic", "relic?" counts only in questions, and "?" is any question.
  struct Answer {
    std::vector<std::string> words;
    std::vector<std::string> lines;

    void Describe(Engine::Fields& field) {
      field("words", words);
      field("lines", lines);
    }
  };

  struct Language {
    std::vector<std::string> countries;  // that speak this language; all others speak the first one
    std::vector<std::string> firstNames;
    std::vector<std::string> surnames;
    std::vector<ClanWords> clans;
    std::vector<std::string> welcomes;
    std::vector<std::string> questionWords;      // first words of questions without a question mark
    std::vector<Answer> answers;                 // to players' messages; the first that fits
    std::vector<std::string> replies;            // to messages without a fitting answer
    std::vector<std::string> pinned;             // by the leaders of residents' clans
    std::vector<std::vector<std::string>> talk;  // conversations: a line, and what others answer
    std::vector<std::string> worldTalk;          // lines for the chat of all players
    std::vector<std::string> adverts;            // lines there that advertise the speaker's clan

    void Describe(Engine::Fields& field);
  };

  struct Clan {
    int members = 0;
    bool isPublic = true;
    double joinRequirement = 0;

    void Describe(Engine::Fields& field) {
      field("members", members);
      field("isPublic", isPublic);
      field("joinRequirement", joinRequirement);
    }
  };

  std::vector<std::string> countries;  // the clans of `world` get these in turn
  std::vector<Clan> world;
  std::vector<Clan> country;  // the clans that each player's country gets
  std::vector<Language> languages;
  std::vector<std::string> stickers;  // that residents send in their clans

  // False if a list is empty that residents can't do without.
  bool IsComplete() const;
  const Language& LanguageOf(const std::string& countryCode) const;

  void Describe(Engine::Fields& field);
};

// A new resident. At `joined` he joins his clan, or asks to join it if his role is 0.
struct Settler {
  std::string country;
  double score = 0;
  std::int64_t since = 0;  // when he had `score`
  std::string clanId;
  int role = 0;
  std::int64_t registered = 0;
  std::int64_t joined = 0;
};

// Adds the residents to the database. Returns their ids.
std::vector<std::string> Settle(const Request& request, const ResidentPlan& plan,
                                const std::vector<Settler>& settlers);
// When a resident with this score began to play. `chance` is from 0 to below 1.
std::int64_t TimeOfFirstStage(double score, double chance, std::int64_t now);

// Creates missing clans of residents: those of the world, and of each country from which a player comes.
void AddResidentClans(const Request& request, const ResidentPlan& plan);
// Writes what residents have done since the last call, in players' clans and the one that the request names.
void LetClansLive(const Request& request, const ResidentPlan& plan);

// Null if no answer fits the message.
const std::vector<std::string>* FindAnswers(const ResidentPlan::Language& language,
                                            const std::string& message);

// Writes what residents have said in the chat of all players since the last call.
void LetResidentsTalk(const Request& request, const ResidentPlan& plan);
// Notes that residents were in the game when they wrote into this feed.
void NoteVisitsOfSpeakers(const Request& request, const std::string& clanId);

// Updates the residents' scores.
void LetResidentsGain(const Request& request);
// Updates only the clans' scores, for their places at the beginning of a day. LetResidentsGain does the rest.
void LetClansGain(const Request& request);

// After the last line, the first one comes again.
template <class Line>
const Line& LineOf(const std::vector<Line>& lines, std::int64_t number) {
  return lines.at(static_cast<std::size_t>(number) % lines.size());
}

// From 0 to below 1, and always the same for the same arguments.
double ChanceOf(std::int64_t whose, std::int64_t what);

// The lowest and the highest score that a new resident can have.
inline constexpr double kLowestScore = 3;
inline constexpr double kHighestScore = 20'000;

}  // namespace Quenvale::HomeServer
