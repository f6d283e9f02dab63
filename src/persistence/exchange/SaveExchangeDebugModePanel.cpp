#include <fmt/format.h>

#include "core/host/QVGC.h"
#include "persistence/exchange/SaveExchangeFeature.h"
#include "scene/ComponentType.h"
#include "ui/notifications/NotificationsFeature.h"
#include "widgets/Button.h"
#include "widgets/TextInput.h"

namespace Quenvale::GameCore::Features::SaveExchange {
namespace {

using Notifications::NotificationType;

void Tell(NotificationType type, const std::string& message) {
  QVGC::Features()->GetFeature<Notifications::NotificationsFeature>().ShowNotification(type, message);
}

void TellFailure(std::int64_t code, const std::string& message) {
  Tell(NotificationType::Warning, fmt::format("Operation failed with code {}: {}", code, message));
}

// The debug page's panel for saves: sends the current one to the server, or loads another one from there.
class SaveExchangeDebugModePanel final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, exportSaveNameField, importSaveNameField, exportButton, importButton);
  }

 protected:
  void OnCreated() override {
    auto* exchange = SaveExchangeFeatureExtensions::SaveExchange(*QVGC::Features());
    Object().SetActive(exchange != nullptr);
    if (!exchange) return;
    exportButton->Clicked.Add(*this, [this, exchange] {
      const auto tellSuccess = [] { Tell(NotificationType::Positive, "Exported successfully"); };
      exchange->ExportCurrentSave(exportSaveNameField->GetText(), tellSuccess, TellFailure);
    });
    importButton->Clicked.Add(
        *this, [this, exchange] { exchange->ImportSave(importSaveNameField->GetText(), TellFailure); });
  }

 private:
  Engine::Ref<Engine::TextInput> exportSaveNameField;
  Engine::Ref<Engine::TextInput> importSaveNameField;
  Engine::Ref<Engine::Button> exportButton;
  Engine::Ref<Engine::Button> importButton;
};

const Engine::ComponentType<SaveExchangeDebugModePanel> saveExchangeDebugModePanelType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::SaveExchange
