#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "events/Event.h"
#include "pictures/SpriteHandle.h"
#include "scene/Color.h"
#include "scene/Geometry.h"
#include "skeletons/Skeleton.h"

namespace Engine {

class Painter;
class SceneObject;

// Shows a skeleton and plays its animations: what SkeletonView and SkeletonGraphic have in common. Scripts
// and documents can refer to either as a SkeletonPlayer.
//
// There are two tracks. What the animation on track 1 moves follows it, all else follows track 0. A finished
// animation stays at its end until something else comes.
class SkeletonPlayer {
 public:
  static constexpr std::size_t kTrackCount = 2;

  virtual ~SkeletonPlayer() = default;
  virtual SceneObject& Object() const = 0;

  const SkeletonHandle& GetSkeleton() const { return skeleton; }
  // Starts anew, also with the same one: in that skin or the first, and with the animation that the document
  // gave, if it has that.
  void SetSkeleton(SkeletonHandle newSkeleton, std::string_view newSkin = {});
  const std::string& Skin() const { return skin; }
  void SetSkin(std::string_view name);  // throws if there is none of that name

  bool HasAnimation(std::string_view name) const { return skeleton && skeleton->FindAnimation(name); }
  float AnimationLength(std::string_view name) const { return Given().GetAnimation(name).length; }
  // Throws, and goes on as before, if there is no such animation. What was queued is forgotten.
  void Play(std::size_t track, std::string_view name, bool loops = false);
  // Begins when the one before it has reached its end, a looping one the end of its round.
  void Queue(std::size_t track, std::string_view name, bool loops = false);
  void Stop(std::size_t track);
  // The name of the animation on a track; empty if there is none.
  std::string_view Playing(std::size_t track) const;

  float TimeScale() const { return timeScale; }
  void SetTimeScale(float scale) { timeScale = scale; }
  // Comes on top of the time scale, and is 1 again whenever the skeleton starts anew.
  float AnimationSpeed() const { return animationSpeed; }
  void SetAnimationSpeed(float speed) { animationSpeed = speed; }

  // They say the track and the name, after all tracks have moved on in a frame.
  Event<std::size_t, std::string> Completed;    // came to its end, or to that of a round
  Event<std::size_t, std::string> Interrupted;  // was replaced or stopped before
  Event<std::size_t, std::string> Reached;      // an event that the animation names

  // From a bone's own points to the object's.
  const Placement& BonePlacement(std::size_t bone);
  // Around all that is shown now, in the object's points.
  Rectangle Bounds();

  // What happens in every frame.
  void Advance(float seconds);
  // The slots of one part of the skeleton; see SkeletonPart.
  void DrawPart(Painter& painter, std::string_view part, Color tint);

 protected:
  void DescribePlayer(Fields& field);
  void AdvanceFrame();
  // Shows the same at the same moment.
  void CopyState(const SkeletonPlayer& original);

 private:
  struct Entry {
    const SkeletonAnimation* animation = nullptr;
    bool loops = false;
  };
  struct Track {
    Entry now;
    float time = 0;
    bool isOver = false;
    std::vector<Entry> next;
  };
  struct Happening {
    const Event<std::size_t, std::string>* event;
    std::size_t track;
    std::string name;
  };
  struct Shown {
    const Sprite* sprite;
    Placement placement;
    Color color;
    std::string_view part;
  };

  const Skeleton& Given() const;
  void Restart(std::string_view wantedSkin);
  void LoadPictures(const Skeleton::Skin& newSkin);

  void Begin(Track& track, Entry entry);
  void Leave(std::size_t number);
  void MixFromHere(float seconds);
  void AdvanceTrack(std::size_t number, float seconds);
  void Note(const Event<std::size_t, std::string>& event, std::size_t track, const std::string& name);
  void TellAll();

  void Arrange();
  void PlaceBones();
  void ListShown();

  SkeletonHandle skeleton;
  std::string skin;
  std::string firstAnimation;
  bool loops = true;
  bool realTime = false;
  float timeScale = 1;
  float animationSpeed = 1;

  std::array<Track, kTrackCount> tracks;
  std::vector<Happening> happenings;
  bool hasAdvanced = false;
  // Where the latest change found it, and the time in which that fades.
  SkeletonPose earlier;
  float mixTime = 0;
  float mixLeft = 0;

  // Made when somebody looks.
  bool isArranged = false;
  SkeletonPose pose;
  std::vector<Placement> bones;
  std::vector<Shown> shown;
  std::vector<std::size_t> order;  // of the slots
  // By look, in the present skin.
  std::vector<SpriteHandle> pictures;
  std::vector<Placement> attachments;
};

}  // namespace Engine
