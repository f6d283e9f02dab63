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

// Shows a skeleton and plays its animations: what SkeletonView and SkeletonGraphic have in common. Code and
// documents can refer to either as a SkeletonPlayer.
//
// Two animations can play at once, on two tracks. Where both move the same thing, track 1 wins. A finished
// animation stays at its end until another one begins.
class SkeletonPlayer {
 public:
  static constexpr std::size_t kTrackCount = 2;

  virtual ~SkeletonPlayer() = default;
  virtual SceneObject& Object() const = 0;

  const SkeletonHandle& GetSkeleton() const { return skeleton; }
  // Starts from the beginning, even with the same skeleton: in `newSkin` or the first skin, and with the
  // animation that the document gave, if the skeleton has it.
  void SetSkeleton(SkeletonHandle newSkeleton, std::string_view newSkin = {});
  const std::string& Skin() const { return skin; }
  void SetSkin(std::string_view name);  // throws if there is no such skin

  bool HasAnimation(std::string_view name) const { return skeleton && skeleton->FindAnimation(name); }
  float AnimationLength(std::string_view name) const { return Given().GetAnimation(name).length; }
  // Begins at once, and forgets what was queued. If there is no such animation, throws and changes nothing.
  void Play(std::size_t track, std::string_view name, bool loops = false);
  // Begins when the animation before it ends. If that one loops, its present round is its last.
  void Queue(std::size_t track, std::string_view name, bool loops = false);
  void Stop(std::size_t track);
  // The name of the animation on a track; empty if there is none.
  std::string_view Playing(std::size_t track) const;

  void SetTimeScale(float scale) { timeScale = scale; }
  // Another factor besides the time scale. SetSkeleton resets it to 1.
  float AnimationSpeed() const { return animationSpeed; }
  void SetAnimationSpeed(float speed) { animationSpeed = speed; }

  // Raised with the track and the name of the animation or event, after all tracks have moved on in a frame.
  Event<std::size_t, std::string> Completed;    // an animation, or a round of it, has ended
  Event<std::size_t, std::string> Interrupted;  // Play or Stop ended an animation early
  Event<std::size_t, std::string> Reached;      // an event that the animation names

  // Converts the bone's points to the object's.
  const Placement& BonePlacement(std::size_t bone);
  // The area of all that is shown, in the object's coordinates.
  Rectangle Bounds();

  void Advance(float seconds);
  // See SkeletonPart.
  void DrawPart(Painter& painter, std::string_view part, Color tint);

 protected:
  void DescribePlayer(Fields& field);
  void AdvanceFrame();
  // Shows the same animations at the same moment.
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
  // The pose at the latest change of animations, and the seconds in which it fades out.
  SkeletonPose earlier;
  float mixTime = 0;
  float mixLeft = 0;

  // Computed by Arrange when needed.
  bool isArranged = false;
  SkeletonPose pose;
  std::vector<Placement> bones;
  std::vector<Shown> shown;
  std::vector<std::size_t> order;  // in which the slots are drawn
  // What the present skin shows, by index in Skeleton::looks.
  std::vector<SpriteHandle> pictures;
  std::vector<Placement> attachments;
};

}  // namespace Engine
