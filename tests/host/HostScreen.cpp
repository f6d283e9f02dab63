// The host's screen: counters of what the player has, and the buttons of all parts of the host.

#include <algorithm>
#include <vector>

#include "canvas/GridLayout.h"
#include "core/drops/CoreDropItemData.h"
#include "core/drops/DropItemReceiver.h"
#include "host/HostButton.h"
#include "host/Wallet.h"
#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Host {
namespace {

namespace DropItems = Quenvale::GameCore::DropItems;
using Engine::Ref;

class HostScreen final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, groups, line, group, button); }

 protected:
  void OnCreated() override {
    for (const HostButton* entered : HostButton::All()) {
      Engine::SceneObject& made = button.Create(GroupOf(*entered));
      made.SetName(entered->label);
      made.GetBelow<Engine::Text>().SetText(entered->label);
      made.Get<Engine::Button>().Clicked.Add(*this, entered->press);
    }
  }

 private:
  static constexpr int kColumns = 4;
  struct Line {
    Ref<Engine::SceneObject> object;
    int freeColumns = kColumns;
  };

  Engine::SceneObject& GroupOf(const HostButton& entered) {
    for (const Line& known : lines) {
      if (Engine::SceneObject* found = known.object->FindPath(entered.group)) return *found;
    }
    const auto buttons =
        std::ranges::count(HostButton::All(), entered.group, [](const auto* other) { return other->group; });
    const int columns = std::min(static_cast<int>(buttons), kColumns);
    Engine::SceneObject& made = group.Create(*LineFor(columns).object);
    made.SetName(entered.group);
    made.GetBelow<Engine::Text>().SetText(entered.group);
    made.Get<Engine::GridLayout>().SetConstraint(Engine::GridLayout::Constraint::FixedColumns, columns);
    return made;
  }
  // Small groups stand beside each other.
  Line& LineFor(int columns) {
    const auto fits = [columns](const Line& known) { return known.freeColumns >= columns; };
    auto found = std::ranges::find_if(lines, fits);
    if (found == lines.end()) found = lines.insert(found, {line.Create(*groups)});
    found->freeColumns -= columns;
    return *found;
  }

  Ref<Engine::SceneObject> groups;
  Engine::Template line;
  Engine::Template group;
  Engine::Template button;
  std::vector<Line> lines;
};
const Engine::ComponentType<HostScreen> screenType;

// Shows a balance of the wallet. Icons with its picture fly to it, unless they have another counter.
class WalletCounter final : public DropItems::DropItemReceiver {
 public:
  std::string DropTag() const override { return DropItems::CoreDropItemData::kDropTag; }
  bool TypeEquals(const DropItems::DropItemData& itemData) const override {
    const auto* coreItem = dynamic_cast<const DropItems::CoreDropItemData*>(&itemData);
    return coreItem && coreItem->Icon() == icon->GetSprite();
  }

  void Describe(Engine::Fields& field) override {
    DropItemReceiver::Describe(field);
    ENGINE_FIELDS(field, currency, icon, text);
  }

 protected:
  void OnCreated() override {
    DropItemReceiver::OnCreated();
    Engine::The<Wallet>().Changed.Add(*this, &WalletCounter::Show);
    Show();
  }

 private:
  void Show() {
    using Quenvale::GameCore::AmountUtils::ToPrettyString;
    text->SetText(ToPrettyString(Engine::The<Wallet>().Amount(currency)));
  }

  std::string currency;
  Ref<Engine::Image> icon;
  Ref<Engine::Text> text;
};
const Engine::ComponentType<WalletCounter> counterType;

}  // namespace
}  // namespace Host
