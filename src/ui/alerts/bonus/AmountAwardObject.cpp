#include "scene/ComponentType.h"
#include "text/Numbers.h"
#include "ui/alerts/bonus/BaseAwardObject.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// For rewards of which there is simply an amount. The picture is that of the template.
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
