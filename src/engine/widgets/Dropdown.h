#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "events/Event.h"
#include "pictures/SpriteHandle.h"
#include "scene/Template.h"
#include "sound/SoundName.h"
#include "widgets/Selectable.h"

namespace Engine {

class Image;
class Text;

// Shows one of several options, and all of them in a list while it is open. The list is a child of its
// object.
class Dropdown : public Selectable, public PointerClickHandler {
 public:
  struct Option {
    std::string text;
    SpriteHandle picture;
    void Describe(Fields& field);
  };

  Event<int> ValueChanged;

  const std::vector<Option>& Options() const { return options; }
  // A value that is too large becomes that of the last option.
  void SetOptions(std::vector<Option> newOptions);

  int Value() const { return value; }  // the number of the chosen option, from 0
  void SetValue(int newValue) { Set(newValue, true); }
  void SetValueWithoutNotice(int newValue) { Set(newValue, false); }

  void Open();
  void Close();
  bool IsOpen() const { return static_cast<bool>(list); }

  void OnPointerClick(const PointerEvent& event) override;
  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;
  void OnDisabled() override;

 private:
  void Set(int newValue, bool notice);
  void ShowChosen();
  void AddRow(SceneObject& parent, std::size_t number);

  std::vector<Option> options;
  int value = 0;
  SoundName sound;  // of a press that opens the list
  Ref<Text> caption;
  OptionalRef<Image> captionPicture;
  Template listTemplate;  // rows are added to the content of its ScrollView, or to its root
  Template rowTemplate;   // has a Button on its root, a Text, and maybe an Image on "Picture"
  Ref<SceneObject> list;
};

}  // namespace Engine
