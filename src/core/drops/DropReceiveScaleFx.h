#pragma once

#include "core/drops/DropItemReceiver.h"
#include "motion/Motion.h"

namespace Quenvale::GameCore::DropItems {

// Lets its object pulse whenever an icon arrives at `receiver`.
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
