#include <utility>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "text/Unicode.h"
#include "widgets/Text.h"
#include "widgets/TextInput.h"

namespace Quenvale::Clans {
namespace {

// Shows the length of the text in an input field once there is little room left.
class InputCounter final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, input, counter, lettersLeft); }

 protected:
  void OnStart() override {
    input->ValueChanged.Add(*this, [this](const std::string&) { Count(); });
    input->EditEnded.Add(*this, [this](const std::string&) { counter->Object().SetActive(false); });
  }

 private:
  void OnFrame() override {
    const bool hadFocus = std::exchange(isFocused, input->IsFocused());
    if (isFocused && !hadFocus) Count();
  }

  void Count() {
    const std::size_t length = Engine::Utf16Length(input->GetText());
    const std::size_t limit = input->CharacterLimit();
    counter->Object().SetActive(length + lettersLeft >= limit);
    counter->SetText(Engine::Format("{0}/{1}", length, limit));
  }

  Engine::Ref<Engine::TextInput> input;
  Engine::Ref<Engine::Text> counter;
  std::size_t lettersLeft = 10;  // room at which the counter appears
  bool isFocused = false;        // in the last frame
};

const Engine::ComponentType<InputCounter> inputCounterType;

}  // namespace
}  // namespace Quenvale::Clans
