#pragma once

#include <cstdint>

namespace Engine {
class World;
}
namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::ECS {

struct Damage;

// Some modificators count against bosses only, others against everybody else. What a screen promises is for
// nobody in particular.
enum class Opponent { Unknown, Boss, Ordinary };

// What the player has gathered makes every hit stronger, and only this says how much. The battle asks it for
// each hit that arrives, Model::Strength for what the screens promise.
//
// It keeps no sums: each answer adds up what is in the battle at that moment, so nothing has to be told that
// an effect came or went.
class AllDamageModificators {
 public:
  // Without a battle, only what the player owns counts.
  AllDamageModificators(Model::IGameMediator& gameMediator, Engine::World* world, Opponent opponent)
      : gameMediator(gameMediator), world(world), opponent(opponent) {}

  // What the hit deals, made of the amount that its attack is worth by itself; a mega boost comes on top. The
  // level is that of the skill that sent the hit, and 0 stands for the present one.
  double Apply(const Damage& hit, std::int32_t skillLevel = 0) const;

 private:
  double SummonFactor(std::int32_t skillLevel) const;
  double SharesOf(const Damage& hit) const;
  double SharesOfAll() const;
  double HeroesHelp() const;

  template <class Modificator>
  double Sum() const;
  template <class Modificator, class Key>
  double SumWith(Key Modificator::*member, Key key) const;

  Model::IGameMediator& gameMediator;
  Engine::World* world;
  Opponent opponent;
};

}  // namespace Quenvale::Emberfield::ECS
