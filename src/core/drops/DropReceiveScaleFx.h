#pragma once

#include "core/drops/DropItemReceiver.h"
#include "motion/Motion.h"

namespace Quenvale::GameCore::DropItems {

// Lets a receiver pulse whenever an icon arrives.
class DropReceiveScaleFx final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void Pulse();

  Engine::Ref<DropItemReceiver> receiver;
  Engine::Vector3 animScale{1.1f, 1.1f, 1};
  float animTime = 0.2f;
  Engine::Vector3 startScale;
};

}  // namespace Quenvale::GameCore::DropItems
