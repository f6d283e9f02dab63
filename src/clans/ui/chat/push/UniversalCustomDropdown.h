#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "clans/ui/chat/filter/DropdownView.h"
#include "data/Settings.h"

namespace Quenvale::Clans {

// Keeps the option that is chosen in a list.
class BaseCheckHandler : public Engine::SettingsObject {
 public:
  Engine::Event<std::int32_t> OnStatusUpdated;  // raised by overrides of SetStatus, even after a failure

  virtual std::int32_t Status() const { return storedStatus; }
  virtual void SetStatus(std::int32_t status) { storedStatus = status; }
  virtual bool CheckOption(std::int32_t) const { return false; }  // whether the option is chosen

 private:
  std::int32_t storedStatus = 0;
};

// Whether the list may open now.
class ICustomDropdownCheck {
 public:
  virtual bool CheckDropDownButton() const = 0;
};

// The view of a UniversalCustomDropdown.
class UniversalCustomDropdownSettings final : public DropdownView {
 public:
  Engine::Button& DropdownButton() const { return *dropdownButton; }
};

template <class T>
struct UniversalCustomDropdownOption {
  T index{};
  std::string optionKey;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, index, optionKey); }
};

// A list from which the player chooses one value of an enumeration.
template <class T>
class UniversalCustomDropdown {
 public:
  using Option = UniversalCustomDropdownOption<T>;

  void Inject(const ICustomDropdownCheck& check, UniversalCustomDropdownSettings& newSettings,
              BaseCheckHandler& newHandler, const std::vector<Option>& newOptions) {
    customDropdownCheck = &check;
    settings = newSettings;
    checkHandler = &newHandler;
    options = &newOptions;
  }
  void BuildMenu() {
    for (const Option& option : *options) {
      auto& item = settings->AddItem(static_cast<std::int32_t>(option.index), option.optionKey, true);
      item.OnClicked.Add(*this, [this](std::int32_t id) { checkHandler->SetStatus(id); });
      itemList.emplace_back(item);
      settings->AddDivider();
    }
    settings->HideLastDivider();
  }
  void Start() {
    settings->DropdownButton().Clicked.Add(*this, [this] { OpenDropDown(); });
    checkHandler->OnStatusUpdated.Add(*this, [this](std::int32_t status) { UpdateItems(status); });
    UpdateItems(checkHandler->Status());
  }

  Engine::Lifetime lifetime;

 private:
  void OpenDropDown() {
    if (!customDropdownCheck->CheckDropDownButton()) return;
    UpdateItems(checkHandler->Status());
    settings->OpenDropDown();
  }
  void UpdateItems(std::int32_t status) {
    for (const auto& item : itemList) item->SetButtonActive(item->Id() == status);
  }

  Engine::Ref<UniversalCustomDropdownSettings> settings;
  std::vector<Engine::Ref<CustomDropdownItem>> itemList;
  const ICustomDropdownCheck* customDropdownCheck = nullptr;
  BaseCheckHandler* checkHandler = nullptr;
  const std::vector<Option>* options = nullptr;
};

}  // namespace Quenvale::Clans
