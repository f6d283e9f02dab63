#include "navigation/fitting/scalers/ScalerKeys.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Scaling {
namespace {

// Created before the scalers, which need the key.
constexpr int kOrder = -950;
const Engine::ComponentType<CoreScalerKey> coreScalerKeyType(kOrder);
const Engine::ComponentType<CoreSafeAreaScalerKey> coreSafeAreaType(kOrder);
const Engine::ComponentType<GameSimpleCanvasScalerKey> gameSimpleCanvasScalerKeyType(kOrder);
const Engine::ComponentType<CoreDpiCanvasScalerKey> coreDpiType(kOrder);

}  // namespace
}  // namespace Quenvale::GameCore::Scaling
