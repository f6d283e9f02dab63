#pragma once

#include <string>
#include <vector>

#include "events/ReactiveList.h"
#include "tools/services/Installer.h"

namespace PostOffice {

struct Letter {
  int number = 0;
  std::string sender;
  bool isRead = false;

  bool operator==(const Letter& other) const { return number == other.number; }
};

// The letters that lie in the office, the newest first. They come and go as time passes.
class IMail {
 public:
  virtual ~IMail() = default;
  virtual Engine::ReactiveList<Letter>& Letters() = 0;
  virtual void Read(const Letter& letter) = 0;
  virtual void Pass(float seconds) = 0;
};

class MailConfig final : public ToolsCollection::ScriptableConfig {
 public:
  int letters = 0;  // at the start
  std::vector<std::string> senders;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, letters, senders); }
};

class Mail final : public ToolsCollection::Service<MailConfig>, public ToolsCollection::Implements<IMail> {
 public:
  using Service::Service;

  Engine::Task<bool> Init() override;

  Engine::ReactiveList<Letter>& Letters() override { return letters; }
  void Read(const Letter& letter) override;
  void Pass(float seconds) override;

 private:
  Letter Written(int number) const;
  void Arrive();

  Engine::ReactiveList<Letter> letters;
  int arrived = 0;
  float sinceChange = 0;
};

class MailInstaller final : public ToolsCollection::ServiceInstaller<Mail, MailConfig> {};

}  // namespace PostOffice
