/*
 * Checks that a JSON document can connect events to operations by name. Lamp writes down each call
 * in its story, and the constants below it make the component and its two operations known by
 * name. Build reads the document, and the test then raises the events and compares the story.
 */
#include "engine/widgets/WidgetTest.h"
#include "scene/ComponentType.h"
#include "scene/Operation.h"
#include "widgets/Button.h"

namespace {

class Lamp : public Engine::Component {
 public:
  void Toggle() { story += "toggle "; }
  // Keeps three characters: 0.5 is first written as 0.500000.
  void Dim(float share) { story += std::to_string(share).substr(0, 3) + " "; }
  void Describe(Engine::Fields& field) override { field("dimmed", Dimmed); }

  Engine::Event<float> Dimmed;
  std::string story;
};
const Engine::ComponentType<Lamp> lamp;
const Engine::Operation toggle("Toggle", &Lamp::Toggle);
const Engine::Operation dim("Dim", &Lamp::Dim);

class OperationTest : public WidgetTest {};

TEST_F(OperationTest, ListensToTheEventsThatADocumentNames) {
  const Engine::SceneObject& switches = Build(R"({ "components": [
    { "PressCatcher": {} }, { "Button": { "clicked": ["Lamp:Lamp.Toggle"] } } ],
    "children": [ { "name": "Lamp", "components": [
      { "Lamp": { "dimmed": ["Lamp:Lamp.Dim", "Lamp:Lamp.Toggle"] } } ] } ] })");
  Frame();
  const auto& target = switches.GetPath("Lamp").Get<Lamp>();
  Tap(switches);
  // Dim gets the 0.5 and Toggle, which takes nothing, is called without it, in the order of the
  // document.
  target.Dimmed.Raise(0.5f);
  EXPECT_EQ(target.story, "toggle 0.5 toggle ");
}

TEST_F(OperationTest, ReportsWhatNobodyCanCall) {
  // An operation is named as path, colon, component, dot, name, and an empty path means the object
  // itself. In turn these lack the operation, lack the colon, name an unknown operation, need a
  // number that a click does not give, and name an object that is not there.
  for (const char* wrong : {":Lamp", "Lamp.Toggle", ":Lamp.Explode", ":Lamp.Dim", "Gone:Lamp.Toggle"}) {
    EXPECT_THROW(Build(R"({ "components": [ { "Lamp": {} }, { "Button": { "clicked": [")" +
                       std::string(wrong) + R"("] } } ] })"),
                 std::runtime_error)
        << wrong;
  }
}

}  // namespace
