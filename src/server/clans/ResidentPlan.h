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

  // What is said to a message with one of the words, which may be several in a row. "relic*" is any word that
  // begins so, "relic?" means it in a question only, and "?" is any question.
  struct Answer {
    std::vector<std::string> words;
    std::vector<std::string> lines;

    void Describe(Engine::Fields& field) {
      field("words", words);
      field("lines", lines);
    }
  };

  struct Language {
    std::vector<std::string> countries;  // where it is spoken; the first language everywhere else
    std::vector<std::string> firstNames;
    std::vector<std::string> surnames;
    std::vector<ClanWords> clans;
    std::vector<std::string> welcomes;
    std::vector<std::string> questionWords;      // with which questions begin that lack their sign
    std::vector<Answer> answers;                 // to what a player has written; the first that fits
    std::vector<std::string> replies;            // to all else
    std::vector<std::string> pinned;             // by the leaders of their clans
    std::vector<std::vector<std::string>> talk;  // a line each, and what others answer
    std::vector<std::string> worldTalk;          // in the chat of all players
    std::vector<std::string> adverts;            // the same, for their clans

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

  std::vector<std::string> countries;  // those of the world's clans, in turn
  std::vector<Clan> world;
  std::vector<Clan> country;  // the clans in the country of each player
  std::vector<Language> languages;
  std::vector<std::string> stickers;  // that they send in their clans

  // Only the countries of a language may be missing.
  bool IsComplete() const;
  const Language& LanguageOf(const std::string& countryCode) const;

  void Describe(Engine::Fields& field);
};

// Somebody new, who is in his clan since "joined", or asks it since then.
struct Settler {
  std::string country;
  double score = 0;
  std::int64_t since = 0;  // when he had that score
  std::string clanId;
  int role = 0;
  std::int64_t registered = 0;
  std::int64_t joined = 0;
};

// Gives their ids.
std::vector<std::string> Settle(const Request& request, const ResidentPlan& plan,
                                const std::vector<Settler>& settlers);
// When somebody with such a score began to play.
std::int64_t TimeOfFirstStage(double score, double chance, std::int64_t now);

// The clans of the world, and of each country from which a player comes.
void PeopleTheValleys(const Request& request, const ResidentPlan& plan);
// What has happened in the clans of players, and in the one to which one comes.
void LetClansLive(const Request& request, const ResidentPlan& plan);

// None if the message has none of the words.
const std::vector<std::string>* FindAnswers(const ResidentPlan::Language& language,
                                            const std::string& message);

// What they have said in the chat of all players.
void LetResidentsTalk(const Request& request, const ResidentPlan& plan);
// Whoever has written something there was in the game then.
void NoteVisitsOfSpeakers(const Request& request, const std::string& clanId);

// What they have cleared by now.
void LetResidentsGain(const Request& request);
// The same, but only for the clans' places at the beginning of a day: all else follows with the next gains.
void LetClansGain(const Request& request);

// From the beginning again after the last one.
template <class Line>
const Line& LineOf(const std::vector<Line>& lines, std::int64_t number) {
  return lines.at(static_cast<std::size_t>(number) % lines.size());
}

// From 0 to below 1, and always the same for the same numbers.
double ChanceOf(std::int64_t whose, std::int64_t what);

// The lowest and the highest score with which residents come.
inline constexpr double kLowestScore = 3;
inline constexpr double kHighestScore = 20'000;

}  // namespace Quenvale::HomeServer
