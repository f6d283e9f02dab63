#include "tools/demo/Mail.h"

#include <algorithm>

namespace PostOffice {
namespace {

const Engine::SettingsType<MailConfig> configType;
const Engine::SettingsType<MailInstaller> installerType;

constexpr float kTimeOfAChange = 0.5f;

}  // namespace

Engine::Task<bool> Mail::Init() {
  arrived = config->letters;
  for (int number = arrived; number > 0; --number) letters.Add(Written(number));
  return Inited();
}

Letter Mail::Written(int number) const {
  const auto& senders = config->senders;
  return {.number = number, .sender = senders[static_cast<std::size_t>(number) % senders.size()]};
}

void Mail::Arrive() {
  letters.Insert(0, Written(++arrived));
}

void Mail::Read(const Letter& letter) {
  const auto place = std::ranges::find(letters, letter);
  if (place == letters.end() || place->isRead) return;
  Letter read = letter;
  read.isRead = true;
  letters.Replace(static_cast<std::size_t>(place - letters.begin()), read);
}

// Every third letter that comes replaces an old one.
void Mail::Pass(float seconds) {
  sinceChange += seconds;
  if (sinceChange < kTimeOfAChange) return;
  sinceChange = 0;
  if (arrived % 3 != 0 || letters.IsEmpty()) return Arrive();
  letters.RemoveAt(letters.Count() / 2);
  Arrive();
}

}  // namespace PostOffice
