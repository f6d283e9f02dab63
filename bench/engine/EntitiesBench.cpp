// Compares entities with plain arrays: walking over them, creating and deleting them. "ratio" is the time of
// the world divided by that of the plain loop. Both are timed in turns within one run.

#include <benchmark/benchmark.h>

#include <chrono>
#include <vector>

#include "entities/World.h"

namespace {

using Engine::Entity;
using Engine::World;

struct Position {
  float x = 0, y = 0;
};
struct Velocity {
  float x = 1, y = 2;
};
struct Gravity {
  float strength = 0.5f;
};

constexpr float kFrameTime = 0.016f;

template <class Work>
double SecondsOf(int rounds, Work&& work) {
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < rounds; ++i) {
    work();
    benchmark::ClobberMemory();
  }
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

template <class Plain, class OfWorld>
void Compare(benchmark::State& state, Plain&& plain, OfWorld&& ofWorld) {
  const auto entities = static_cast<double>(state.range(0));
  const int rounds = static_cast<int>(200'000 / state.range(0)) + 1;
  double plainSeconds = 0;
  double worldSeconds = 0;
  for (auto _ : state) {
    plainSeconds += SecondsOf(rounds, plain);
    const double seconds = SecondsOf(rounds, ofWorld);
    worldSeconds += seconds;
    state.SetIterationTime(seconds);
  }
  const double nanoseconds = 1e9 / (static_cast<double>(state.iterations()) * rounds * entities);
  state.counters["plain_ns"] = plainSeconds * nanoseconds;
  state.counters["world_ns"] = worldSeconds * nanoseconds;
  state.counters["ratio"] = worldSeconds / plainSeconds;
}

struct Arrays {
  explicit Arrays(std::size_t count) : positions(count), velocities(count), gravities(count) {}
  std::vector<Position> positions;
  std::vector<Velocity> velocities;
  std::vector<Gravity> gravities;
};

void Fill(World& world, std::int64_t count) {
  for (std::int64_t i = 0; i < count; ++i) world.Create(Position(), Velocity(), Gravity());
}

void Move(Position& position, const Velocity& velocity) {
  position.x += velocity.x * kFrameTime;
  position.y += velocity.y * kFrameTime;
}

void MoveAll(Arrays& arrays) {
  for (std::size_t i = 0; i < arrays.positions.size(); ++i) Move(arrays.positions[i], arrays.velocities[i]);
}

void WalkOne(benchmark::State& state) {
  Arrays arrays(state.range(0));
  World world;
  Fill(world, state.range(0));
  Compare(
      state,
      [&] {
        for (Position& position : arrays.positions) position.x += kFrameTime;
      },
      [&] { world.Filter<Position>().Each([](Entity, Position& position) { position.x += kFrameTime; }); });
}

void WalkTwo(benchmark::State& state) {
  Arrays arrays(state.range(0));
  World world;
  Fill(world, state.range(0));
  Compare(
      state, [&] { MoveAll(arrays); },
      [&] {
        world.Filter<Position, Velocity>().Each(
            [](Entity, Position& position, const Velocity& velocity) { Move(position, velocity); });
      });
}

void WalkThree(benchmark::State& state) {
  Arrays arrays(state.range(0));
  World world;
  Fill(world, state.range(0));
  Compare(
      state,
      [&] {
        for (std::size_t i = 0; i < arrays.positions.size(); ++i) {
          arrays.velocities[i].y -= arrays.gravities[i].strength;
          Move(arrays.positions[i], arrays.velocities[i]);
        }
      },
      [&] {
        world.Filter<Position, Velocity, Gravity>().Each(
            [](Entity, Position& position, Velocity& velocity, const Gravity& gravity) {
              velocity.y -= gravity.strength;
              Move(position, velocity);
            });
      });
}

// Like WalkTwo, but by entity: each component is looked up and checked.
void WalkTwoByEntity(benchmark::State& state) {
  Arrays arrays(state.range(0));
  World world;
  Fill(world, state.range(0));
  Compare(
      state, [&] { MoveAll(arrays); },
      [&] {
        for (Entity entity : world.Filter<Position, Velocity>()) {
          Move(world.Get<Position>(entity), world.Get<Velocity>(entity));
        }
      });
}

void CreateAndDelete(benchmark::State& state) {
  Arrays arrays(0);
  World world;
  std::vector<Entity> entities;
  const std::int64_t count = state.range(0);
  Compare(
      state,
      [&] {
        for (std::int64_t i = 0; i < count; ++i) {
          arrays.positions.push_back({});
          arrays.velocities.push_back({});
        }
        for (std::int64_t i = 0; i < count; ++i) {
          arrays.positions.pop_back();
          arrays.velocities.pop_back();
        }
      },
      [&] {
        entities.clear();
        for (std::int64_t i = 0; i < count; ++i) entities.push_back(world.Create(Position(), Velocity()));
        for (Entity entity : entities) world.Delete(entity);
      });
}

// Replaces every tenth entity, then walks over the filter: this shows what closing the gaps costs. The plain
// loop erases from arrays that keep their order.
void ReplaceInTheMiddle(benchmark::State& state) {
  const std::int64_t count = state.range(0);
  Arrays arrays(count);
  World world;
  Fill(world, count);
  std::vector<Entity> leaving;
  Compare(
      state,
      [&] {
        std::size_t number = 0;
        std::erase_if(arrays.positions, [&](const Position&) { return number++ % 10 == 5; });
        number = 0;
        std::erase_if(arrays.velocities, [&](const Velocity&) { return number++ % 10 == 5; });
        arrays.positions.resize(count);
        arrays.velocities.resize(count);
        MoveAll(arrays);
      },
      [&] {
        leaving.clear();
        std::size_t number = 0;
        for (Entity entity : world.Filter<Position, Velocity>()) {
          if (number++ % 10 == 5) leaving.push_back(entity);
        }
        for (Entity entity : leaving) world.Delete(entity);
        for (std::size_t i = 0; i < leaving.size(); ++i) world.Create(Position(), Velocity(), Gravity());
        world.Filter<Position, Velocity>().Each(
            [](Entity, Position& position, const Velocity& velocity) { Move(position, velocity); });
      });
}

void Sizes(benchmark::internal::Benchmark* bench) {
  bench->Arg(64)->Arg(1'000)->Arg(100'000)->UseManualTime()->Unit(benchmark::kMicrosecond);
}

BENCHMARK(WalkOne)->Apply(Sizes);
BENCHMARK(WalkTwo)->Apply(Sizes);
BENCHMARK(WalkThree)->Apply(Sizes);
BENCHMARK(WalkTwoByEntity)->Apply(Sizes);
BENCHMARK(CreateAndDelete)->Apply(Sizes);
BENCHMARK(ReplaceInTheMiddle)->Apply(Sizes);

}  // namespace
