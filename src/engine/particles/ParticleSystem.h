#pragma once

#include <optional>
#include <vector>

#include "particles/ParticleSettings.h"
#include "scene/Geometry.h"

namespace Engine {

class Painter;
class SceneObject;

// Sparks, smoke, coins: what ParticleView and ParticleGraphic have in common. Scripts and documents can refer
// to either as a ParticleSystem.
class ParticleSystem {
 public:
  virtual ~ParticleSystem() = default;
  virtual SceneObject& Object() const = 0;

  ParticleSettings settings;  // may change at any time

  // Each of these also reaches the systems on the objects below. Play starts from the beginning; what still
  // flies goes on. After Stop no new particles come.
  void Play();
  void Stop();
  void Clear();
  // Whether particles fly or will come.
  bool IsAlive() const;

  // Without the systems below.
  void PlayAlone();

  std::size_t Count() const { return particles.size(); }
  // What happens in every frame.
  void Advance(float seconds);

 protected:
  void BeginShown();
  void EndShown();
  void AdvanceFrame();
  void DrawParticles(Painter& painter, Color tint);

 private:
  struct Particle {
    Vector2 position;
    Vector2 velocity;
    Color color;
    float age = 0;
    float lifetime = 1;
    float size = 1;
    float turn = 0;
    float spin = 0;
    int sprite = 0;  // its number in the settings
  };

  void Move(float seconds);
  void MakeNew(float seconds);
  // What comes between two moments of a round.
  void MakeBetween(float from, float to);
  // Scattered over a way that starts where they would all come from.
  void Make(int count, Vector2 way);
  Particle Throw() const;

  std::vector<Particle> particles;
  bool isPlaying = false;
  float time = 0;  // in the round; before the first one less than 0
  float due = 0;   // of the next particle, the share that has come together
  // Where the object was in the frame before, and the way back there: what flies fast leaves no gaps.
  std::optional<Vector2> lastPlace;
  Vector2 wayBack;
};

}  // namespace Engine
