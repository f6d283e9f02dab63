#include <benchmark/benchmark.h>

#include <cmath>
#include <memory>
#include <string>
#include <vector>

#include "application/Application.h"
#include "particles/ParticleView.h"
#include "scene/Scenes.h"
#include "skeletons/SkeletonView.h"

// A frame of the figures and particles of a busy fight, without drawing. The plain loops do the least that
// any such figure or particle needs: turn and place each bone below its parent, move and age each particle.

namespace {

using Engine::Placement;
using Engine::The;
using Engine::Vector2;

constexpr int kSkeletons = 30;
constexpr int kBones = 15;
constexpr int kParticles = 500;
constexpr float kFrame = 1.0f / 60;

class SkeletonsBench : public benchmark::Fixture {
 public:
  void SetUp(const benchmark::State&) override {
    application = std::make_unique<Engine::Application>(Engine::Options{.headless = true});
  }
  void TearDown(const benchmark::State&) override { application.reset(); }

  template <class Component>
  Component& Add() {
    return The<Engine::Scenes>().Active().AddObject("one").Add<Component>();
  }

 private:
  std::unique_ptr<Engine::Application> application;
};

// Every bone turns, every third also moves.
Engine::SkeletonHandle MakeSkeleton() {
  using Engine::Json;
  Json bones = Json::Object();
  Json moves = Json::Object();
  for (int i = 0; i < kBones; ++i) {
    const std::string name = "bone" + std::to_string(i);
    Json& bone = bones.Set(name, Json::Object({{"at", Json::Array({10, 5})}}));
    if (i > 0) bone.Set("parent", "bone" + std::to_string(i / 2));
    Json& move = moves.Set(name, Json::Object());
    move.Set("turn", Json::Array({Json::Array({0.5, 20}), Json::Array({1, 0})}));
    if (i % 3 == 0)
      move.Set("at",
               Json::Array({Json::Array({0.4, Json::Array({3, 4})}), Json::Array({1, Json::Array({0, 0})})}));
  }
  const auto skeleton = std::make_shared<Engine::Skeleton>();
  Engine::ReadStrictly(Json::Object({{"bones", bones}, {"animations", Json::Object({{"idle", moves}})}}),
                       *skeleton, "bench");
  return skeleton;
}

BENCHMARK_F(SkeletonsBench, PlaceBonesInPlainLoop)(benchmark::State& state) {
  std::vector<Placement> bones(kBones);
  float time = 0;
  for (auto _ : state) {
    time += kFrame;
    for (int skeleton = 0; skeleton < kSkeletons; ++skeleton) {
      for (std::size_t i = 0; i < bones.size(); ++i) {
        const float turn = time * static_cast<float>(i);
        const Vector2 right{std::cos(turn), std::sin(turn)};
        bones[i] = bones[i / 2] * Placement{right, {-right.y, right.x}, {10, 5}};
      }
      bones[0] = {};
      benchmark::DoNotOptimize(bones.data());
    }
  }
}

BENCHMARK_F(SkeletonsBench, AnimateSkeletons)(benchmark::State& state) {
  std::vector<Engine::SkeletonView*> views;
  const Engine::SkeletonHandle skeleton = MakeSkeleton();
  for (int i = 0; i < kSkeletons; ++i) {
    views.push_back(&Add<Engine::SkeletonView>());
    views.back()->SetSkeleton(skeleton);
    views.back()->Play(0, "idle", true);
  }
  for (auto _ : state) {
    for (Engine::SkeletonView* view : views) {
      view->Advance(kFrame);
      benchmark::DoNotOptimize(&view->BonePlacement(kBones));
    }
  }
}

BENCHMARK_F(SkeletonsBench, MoveParticlesInPlainLoop)(benchmark::State& state) {
  struct Particle {
    Vector2 position;
    Vector2 velocity;
    float age = 0;
  };
  std::vector<Particle> particles(kParticles);
  for (auto _ : state) {
    for (Particle& each : particles) {
      each.age += kFrame;
      each.velocity.y -= kFrame;
      each.position += each.velocity * kFrame;
    }
    benchmark::DoNotOptimize(particles.data());
  }
}

// Each particle lives for a second, so about eight come and go in a frame.
BENCHMARK_F(SkeletonsBench, PlayParticles)(benchmark::State& state) {
  Engine::ParticleView& view = Add<Engine::ParticleView>();
  view.settings.rate = view.settings.most = kParticles;
  view.settings.loops = true;
  view.Play();
  for (int i = 0; i < 100; ++i) view.Advance(kFrame);
  for (auto _ : state) view.Advance(kFrame);
  state.counters["alive"] = static_cast<double>(view.Count());
}

}  // namespace
