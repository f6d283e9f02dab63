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

// Some modificators count only against bosses, others only against ordinary enemies. `Unknown` omits both.
enum class Opponent { Unknown, Boss, Ordinary };

// Calculates how much stronger a hit gets by all that the player has gathered. The battle uses it for each
// hit that arrives, Model::Strength for the damage that screens show.
//
// Each call adds up what is in the battle at that moment, so no effect has to report that it came or went.
class AllDamageModificators {
 public:
  // Without a battle, `world` is null, and its modificators don't count.
  AllDamageModificators(Model::IGameMediator& gameMediator, Engine::World* world, Opponent opponent)
      : gameMediator(gameMediator), world(world), opponent(opponent) {}

  // The damage of `hit` without the mega boost. `skillLevel` is only for the summoned hero: the level of his
  // skill, or 0 for the present one.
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
