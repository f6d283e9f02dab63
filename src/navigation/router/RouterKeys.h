#pragma once

#include <string>
#include <utility>

#include "libs/model/BaseKey.h"

namespace Emberfield::Services::Router {

// The id of a record in the router's settings. Each kind of record has its own type, so that keys can't be
// mixed up.
template <class Record>
class RouterKey final : public CustomEditor::Models::BaseKey {
 public:
  RouterKey() = default;
  RouterKey(std::string key) : BaseKey(std::move(key)) {}
  RouterKey(const char* key) : BaseKey(key) {}

  operator const std::string&() const { return ToString(); }
};

class RoutData;
class SceneData;
class LoadingScreenData;
class RoutArgData;

using RoutKey = RouterKey<RoutData>;
using SceneKey = RouterKey<SceneData>;
using LoadingScreenKey = RouterKey<LoadingScreenData>;
using RoutArgKey = RouterKey<RoutArgData>;

// The records that the game's code uses by name. LoadingScreenKeys::loading has no record yet.

struct RoutKeys {
  static inline const RoutKey back;  // empty: stands for "no route"

  struct Main {
    static inline const RoutKey bottomBar = "caca01deb0e441e0ab78573ef5e8f699";
    static inline const RoutKey main = "9af924fa5ba34a6486f4f819024540e5";  // over the battle; never closed
  };
  struct Heroes {
    static inline const RoutKey main = "ac4d73b1fe8f464ab452f8d1173cdf05";
  };
  struct Tower {
    static inline const RoutKey main = "5da27bcb960a4848a273097d24aa97d9";
  };
  struct Forge {
    static inline const RoutKey main = "4e34952f9d57475d9830cdad60df7bc9";
  };
  struct Relics {
    static inline const RoutKey main = "ea1f3516e1ef44878469253e8a4e6c90";
  };
  struct Store {
    static inline const RoutKey main = "eeccfd4c0932460294cae572271b5d20";
  };
  struct Amulet {
    static inline const RoutKey main = "a763fbe6f33c4c7dad65698d75efa204";
  };
  struct Achievement {
    static inline const RoutKey main = "afdd1f3929564ac0b527ca9203fe27f2";
  };
  struct Alerts {
    static inline const RoutKey openChest = "119ce6d576164a42ae1b97f5cd36b567";
    static inline const RoutKey evolutionPath = "a41ace6850404426976ec1bdf0933bae";
    static inline const RoutKey adsBonus = "b0f4c6ac0c6d447594f4863b67c35c95";
    static inline const RoutKey offlineFarm = "3280e71ff1f9495bb28eeb3fb4a8041f";  // stays above all others
  };
};

struct SceneKeys {
  static inline const SceneKey main = "f6d16792b67748eeb559509b34dc41dc";
};

struct LoadingScreenKeys {
  static inline const LoadingScreenKey startApp = "95414e10e70144aabbb5309986c909d7";
  static inline const LoadingScreenKey loading = "a8c763e1174942f1b036da7ddb48d76d";
};

struct RoutArgKeys {
  struct Alerts {
    struct OpenChest {
      static inline const RoutArgKey chestRoutArg = "920300b94b0343e88e2547b89968651b";
    };
    struct EvolutionPath {
      static inline const RoutArgKey evolutionRoutArg = "8981207076c44423aaf082b8b6592e8a";
    };
    struct AdsBonus {
      static inline const RoutArgKey adsBonusRoutArg = "03fdca7784604a2f859157feab9940d9";
    };
  };
};

}  // namespace Emberfield::Services::Router
