#include "scene/ComponentType.h"
#include "text/Numbers.h"
#include "ui/alerts/bonus/BaseAwardObject.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// Shows a reward that is only an amount. Its picture is part of the template.
class AmountAwardObject final : public BaseAwardObject {
 public:
  void SetData(const RewardDataContainer::RewardAdditionalData& data) override {
    double sum = 0;
    for (const Engine::Json& amount : data) sum += amount.ToDouble();
    amountText->SetText(Engine::NumberText(sum));
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, amountText); }

 private:
  Engine::Ref<Engine::Text> amountText;
};

const Engine::ComponentType<AmountAwardObject> amountAwardObjectType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Alerts
