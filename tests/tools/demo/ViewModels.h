#pragma once

#include <memory>
#include <string>

#include "tools/demo/Mail.h"
#include "tools/router/IRouterService.h"

// What the screens of the post office show and let the player do.
namespace PostOffice {

using ToolsCollection::Router::IVMPool;
using ToolsCollection::Router::RoutKey;
using ToolsCollection::Router::RoutViewModel;
using ToolsCollection::Router::RoutViewModelWith;
using ToolsCollection::Router::ViewModel;

class OfficeRVM final : public RoutViewModel {
 public:
  ToolsCollection::Router::RoutKey RoutKey() const override { return "office"; }
  void OpenLetters();
  Engine::Task<> GoDown();
};

class CellarRVM final : public RoutViewModel {
 public:
  ToolsCollection::Router::RoutKey RoutKey() const override { return "cellar"; }
  Engine::Task<> GoUp();
};

class LetterVM final : public ViewModel {
 public:
  explicit LetterVM(Letter letter) : letter(std::move(letter)) {}

  const Letter& Shown() const { return letter; }
  void Open();

 private:
  Letter letter;
};

class LettersRVM final : public RoutViewModel {
 public:
  ToolsCollection::Router::RoutKey RoutKey() const override { return "letters"; }

  IVMPool<LetterVM>& Letters() { return *letters; }
  void Pass(float seconds) { mail->Pass(seconds); }

 private:
  std::shared_ptr<IMail> mail = ToolsCollection::ServiceLocator::Get<IMail>();
  std::shared_ptr<IVMPool<LetterVM>> letters = CreatePool<LetterVM, Letter>(mail->Letters());
};

class LetterRVM final : public RoutViewModelWith<Letter> {
 public:
  ToolsCollection::Router::RoutKey RoutKey() const override { return "letter"; }
  void Close() { Router().GoBack(); }
};

}  // namespace PostOffice
