#pragma once

#include <fmt/format.h>

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Says what went wrong, and stays until its button is pressed. Without an AcceptHandler there is no button.
// Its texts aren't keys of translations.
struct ErrorAlert final : Alert {
  static constexpr auto DescWithCodeFormat = "{0}\n\n(Error: {1})";

  ErrorAlert(std::string title, const std::string& desc, std::string button, Block<> onAccept,
             std::int64_t code)
      : Title(std::move(title)),
        Desc(code == 0 ? desc : fmt::format(DescWithCodeFormat, desc, code)),
        Button(std::move(button)),
        AcceptHandler(std::move(onAccept)) {}

  std::string Title;
  std::string Desc;
  std::string Button;
  Block<> AcceptHandler;
};

}  // namespace Quenvale::GameCore::Features::Alerts
