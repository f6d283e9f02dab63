#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "data/Fields.h"
#include "events/Lifetime.h"

namespace Quenvale::Localization {

struct TextSourceConfig {
  std::string name;                            // of its folder in "texts"
  std::string table;                           // of newer texts: an address, or a file in the data folder
  std::vector<std::string> disabledLanguages;  // have texts, but players can't choose them yet
  double timeLimit = 5;                        // seconds to wait for an address; the game's start waits too

  void Describe(Engine::Fields& field);
};

// One folder of texts, with a file for each language. A table elsewhere can bring newer texts. A file has
// each text under its key. A text that depends on a number has several forms:
//
//   "YES": "Yes",
//   "PLURAL_DAYS": { "one": "{[0]} day", "other": "{[0]} days" }
//
// The table holds such files by language: { "en": {...}, "ru": {...} }. It is kept in the data folder, so
// that later runs have its texts too.
class TextSource {
 public:
  explicit TextSource(TextSourceConfig config);

  Engine::Lifetime lifetime;

  const std::string& Name() const { return config.name; }
  bool HasTable() const { return !config.table.empty(); }
  bool Offers(const std::string& language) const;

  // The text in the plural form `form`, or else in "other"; empty if the key has no text.
  std::string Find(const std::string& language, const std::string& key, std::string_view form) const;

  // Reads the table. Calls `onFinish` within seconds, even if that fails. An unchanged table is ignored,
  // unless `isForced` is true.
  void Refresh(bool isForced, std::function<void(bool hasNewTexts)> onFinish);
  // Since the table was last read; empty if it never was.
  std::optional<double> DaysSinceRefresh() const;

 private:
  using Texts = std::unordered_map<std::string, Engine::Json>;

  const Texts& TextsIn(const std::string& language) const;
  bool TryToTake(const std::function<std::string()>& readTable, bool isForced);
  bool Take(Engine::Json table, bool isForced);

  TextSourceConfig config;
  Engine::Json received;                                 // the table as it was last read
  mutable std::unordered_map<std::string, Texts> texts;  // of the languages that were asked for
};

}  // namespace Quenvale::Localization
