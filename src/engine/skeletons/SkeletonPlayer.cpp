#include "skeletons/SkeletonPlayer.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>
#include <utility>

#include "application/Application.h"
#include "frame/Clock.h"
#include "pictures/Painter.h"
#include "pictures/Sprite.h"

namespace Engine {
namespace {

Placement PlacementOf(Vector2 at, float turn, Vector2 scale) {
  if (turn == 0) return {{scale.x, 0}, {0, scale.y}, at};
  const float cosine = std::cos(ToRadians(turn));
  const float sine = std::sin(ToRadians(turn));
  return {{cosine * scale.x, sine * scale.x}, {-sine * scale.y, cosine * scale.y}, at};
}

// A name that has to exist in the skeleton.
template <class IsKnown>
struct KnownName {
  std::string& name;
  IsKnown isKnown;
};
template <class IsKnown>
void DescribeValue(Field& field, KnownName<IsKnown>& known) {
  DescribeValue(field, known.name);
  if (field.IsReading() && !known.isKnown(known.name))
    field.AddProblem("the skeleton has no \"" + known.name + "\"");
}

// The pivot is at 0, 0.
Rectangle AreaOf(const Sprite& sprite) {
  return Rectangle::At(sprite.pivot * sprite.size * -1, sprite.size);
}

}  // namespace

const Skeleton& SkeletonPlayer::Given() const {
  if (!skeleton) throw std::runtime_error("No skeleton is given");
  return *skeleton;
}

void SkeletonPlayer::SetSkeleton(SkeletonHandle newSkeleton, std::string_view newSkin) {
  if (newSkeleton && !newSkin.empty()) newSkeleton->GetSkin(newSkin);
  skeleton = std::move(newSkeleton);
  Restart(newSkin);
}

void SkeletonPlayer::Restart(std::string_view wantedSkin) {
  tracks = {};
  happenings.clear();
  hasAdvanced = false;
  isArranged = false;
  mixLeft = 0;
  animationSpeed = 1;
  shown.clear();
  bones.clear();
  if (!skeleton) return;

  const Skeleton::Skin* found = skeleton->FindSkin(wantedSkin);
  LoadPictures(found ? *found : skeleton->skins.front());
  if (HasAnimation(firstAnimation)) Play(0, firstAnimation, loops);
}

void SkeletonPlayer::SetSkin(std::string_view name) {
  LoadPictures(Given().GetSkin(name));
}

void SkeletonPlayer::LoadPictures(const Skeleton::Skin& newSkin) {
  skin = newSkin.name;
  isArranged = false;
  pictures.clear();
  attachments.clear();
  for (const Skeleton::Attachment& each : newSkin.attachments) {
    pictures.push_back(each.picture.empty() ? nullptr : The<Pictures>().Get(each.picture));
    ReadAhead(pictures.back());
    attachments.push_back(PlacementOf(each.at, each.turn, each.scale));
  }
}

void SkeletonPlayer::Play(std::size_t track, std::string_view name, bool loops) {
  const SkeletonAnimation& animation = Given().GetAnimation(name);
  Leave(track);
  Begin(tracks.at(track), {&animation, loops});
}

void SkeletonPlayer::Queue(std::size_t track, std::string_view name, bool loops) {
  const Entry entry{&Given().GetAnimation(name), loops};
  Track& at = tracks.at(track);
  if (!at.now.animation || at.isOver) return Begin(at, entry);
  at.next.push_back(entry);
}

void SkeletonPlayer::Stop(std::size_t track) {
  if (!tracks.at(track).now.animation) return;
  Leave(track);
  MixFromHere(tracks[track].now.animation->mix);
  tracks[track] = {};
}

std::string_view SkeletonPlayer::Playing(std::size_t track) const {
  const SkeletonAnimation* animation = tracks.at(track).now.animation;
  return animation ? std::string_view(animation->name) : std::string_view();
}

void SkeletonPlayer::Leave(std::size_t number) {
  Track& track = tracks.at(number);
  if (track.now.animation && !track.isOver) Note(Interrupted, number, track.now.animation->name);
  track.next.clear();
}

void SkeletonPlayer::Begin(Track& track, Entry entry) {
  MixFromHere(entry.animation->mix);
  track.now = entry;
  track.time = 0;
  track.isOver = false;
}

void SkeletonPlayer::MixFromHere(float seconds) {
  // Nothing was shown yet that could fade out.
  if (!hasAdvanced) return;
  if (seconds > 0) {
    Arrange();
    earlier = pose;
  }
  mixTime = mixLeft = seconds;
  isArranged = false;
}

void SkeletonPlayer::AdvanceFrame() {
  const Clock& clock = The<Clock>();
  Advance(realTime ? clock.RealFrameTime() : clock.FrameTime());
}

void SkeletonPlayer::Advance(float seconds) {
  seconds *= timeScale * animationSpeed;
  if (!skeleton || seconds <= 0) return TellAll();
  hasAdvanced = true;
  isArranged = false;
  mixLeft = std::max(0.0f, mixLeft - seconds);
  for (std::size_t number = 0; number < kTrackCount; ++number) AdvanceTrack(number, seconds);
  TellAll();
}

void SkeletonPlayer::AdvanceTrack(std::size_t number, float seconds) {
  Track& track = tracks[number];
  while (track.now.animation && !track.isOver) {
    const SkeletonAnimation& animation = *track.now.animation;
    const float from = track.time;
    const bool isAtEnd = from + seconds >= animation.length;
    track.time = isAtEnd ? animation.length : from + seconds;
    for (const auto& event : animation.events) {
      if (event.time >= from && (event.time < track.time || isAtEnd)) Note(Reached, number, event.value);
    }
    if (!isAtEnd) return;

    seconds -= track.time - from;
    Note(Completed, number, animation.name);
    if (!track.next.empty()) {
      const Entry next = track.next.front();
      track.next.erase(track.next.begin());
      Begin(track, next);
    } else if (track.now.loops && animation.length > 0) {
      track.time = 0;
    } else {
      track.isOver = true;
    }
  }
}

void SkeletonPlayer::Note(const Event<std::size_t, std::string>& event, std::size_t track,
                          const std::string& name) {
  if (event.HasHandlers()) happenings.push_back({&event, track, name});
}

void SkeletonPlayer::TellAll() {
  if (happenings.empty()) return;
  // A handler may cause new events, which are raised in the next frame.
  const std::vector<Happening> told = std::exchange(happenings, {});
  for (const Happening& each : told) each.event->Raise(each.track, each.name);
}

const Placement& SkeletonPlayer::BonePlacement(std::size_t bone) {
  Arrange();
  return bones.at(bone);
}

Rectangle SkeletonPlayer::Bounds() {
  Arrange();
  if (shown.empty()) return {};
  Rectangle bounds{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
  for (const Shown& each : shown) {
    const Rectangle area = AreaOf(*each.sprite);
    for (const Vector2 corner :
         {area.min, area.max, Vector2{area.min.x, area.max.y}, Vector2{area.max.x, area.min.y}}) {
      const Vector2 point = each.placement.Apply(corner);
      bounds = bounds.Around({point, point});
    }
  }
  return bounds;
}

void SkeletonPlayer::Arrange() {
  if (isArranged || !skeleton) return;
  isArranged = true;
  pose = skeleton->rest;
  for (const Track& track : tracks) {
    if (track.now.animation) track.now.animation->Apply(track.time, pose);
  }
  if (mixLeft > 0) pose.MixIn(earlier, mixLeft / mixTime);
  PlaceBones();
  ListShown();
}

void SkeletonPlayer::PlaceBones() {
  bones.resize(skeleton->bones.size());
  for (std::size_t i = 0; i < bones.size(); ++i) {
    const Skeleton::Bone& rest = skeleton->bones[i];
    const SkeletonPose::Bone& moved = pose.bones[i];
    const Placement own = PlacementOf(rest.at + moved.at, rest.turn + moved.turn, rest.scale * moved.scale);
    bones[i] = i == 0 ? own : bones[rest.parent] * own;
  }
}

void SkeletonPlayer::ListShown() {
  order.resize(skeleton->slots.size());
  std::iota(order.begin(), order.end(), std::size_t{0});
  const bool isLifted =
      std::any_of(pose.slots.begin(), pose.slots.end(), [](auto& slot) { return slot.lift; });
  if (isLifted) {
    // A slot comes just in front of the one whose place it takes, or just behind it with a negative lift.
    const auto placeOf = [this](std::size_t slot) {
      const int lift = pose.slots[slot].lift;
      return std::pair(2 * (static_cast<int>(slot) + lift) + (lift > 0) - (lift < 0), slot);
    };
    std::sort(order.begin(), order.end(), [&](auto a, auto b) { return placeOf(a) < placeOf(b); });
  }

  shown.clear();
  for (const std::size_t number : order) {
    const Skeleton::Slot& slot = skeleton->slots[number];
    const SkeletonPose::Slot& now = pose.slots[number];
    if (now.look < 0) continue;
    const auto look = static_cast<std::size_t>(now.look);
    if (!pictures[look]) continue;
    shown.push_back(
        {pictures[look].get(), bones[slot.bone] * attachments[look], slot.color * now.color, slot.part});
  }
}

void SkeletonPlayer::DrawPart(Painter& painter, std::string_view part, Color tint) {
  Arrange();
  const Painter::State whole = painter.GetState();
  Painter::State state = whole;
  for (const Shown& each : shown) {
    if (each.part != part) continue;
    state.placement = whole.placement * each.placement;
    painter.SetState(state);
    painter.Draw(*each.sprite, AreaOf(*each.sprite), each.color * tint);
  }
  painter.SetState(whole);
}

void SkeletonPlayer::DescribePlayer(Fields& field) {
  ENGINE_FIELDS(field, skeleton);
  KnownName knownSkin{skin, [this](auto& name) { return !skeleton || skeleton->FindSkin(name); }};
  KnownName knownAnimation{firstAnimation, [this](auto& name) { return !skeleton || HasAnimation(name); }};
  field("skin", knownSkin);
  field("animation", knownAnimation);
  ENGINE_FIELDS(field, loops, timeScale, realTime);
  if (field.IsReading()) Restart(std::string(skin));  // a copy, since Restart changes `skin`
}

void SkeletonPlayer::CopyState(const SkeletonPlayer& original) {
  SetSkeleton(original.skeleton, original.skin);
  timeScale = original.timeScale;
  animationSpeed = original.animationSpeed;
  realTime = original.realTime;
  tracks = original.tracks;
}

}  // namespace Engine
