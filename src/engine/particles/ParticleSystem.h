#pragma once

#include <optional>
#include <vector>

#include "particles/ParticleSettings.h"
#include "scene/Geometry.h"

namespace Engine {

class Painter;
class SceneObject;

// Particles such as sparks, smoke or coins. A Ref<ParticleSystem> can point at a ParticleView or a
// ParticleGraphic.
class ParticleSystem {
 public:
  virtual ~ParticleSystem() = default;
  virtual SceneObject& Object() const = 0;

  ParticleSettings settings;  // may change at any time

  // These functions reach all particle systems on the object and below it. Play starts from the beginning,
  // but keeps the particles that still fly. After Stop no new ones are made.
  void Play();
  void Stop();
  void Clear();
  // Whether any of them still plays or has particles.
  bool IsAlive() const;

  void PlayAlone();

  std::size_t Count() const { return particles.size(); }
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
    int sprite = 0;  // index in settings.sprites
  };

  void Move(float seconds);
  void MakeNew(float seconds);
  // `from` and `to` are times of a round.
  void MakeBetween(float from, float to);
  // Makes particles, each moved by a random part of `way`.
  void Make(int count, Vector2 way);
  Particle Throw() const;

  std::vector<Particle> particles;
  bool isPlaying = false;
  float time = 0;  // in the current round; negative during the delay
  float due = 0;   // the fraction of the next particle that is due already
  // With `inWorld`, where the object was in the last frame, and the way back there. Particles of `rate` are
  // spread over this way, so that a fast object leaves no gaps.
  std::optional<Vector2> lastPlace;
  Vector2 wayBack;
};

}  // namespace Engine
