// Reads the files of skeletons; docs/skeletons.md describes their form.

#include <algorithm>
#include <array>
#include <optional>
#include <string>

#include "application/Application.h"
#include "pictures/Sprite.h"
#include "skeletons/Skeleton.h"

namespace Engine {
namespace {

template <class Value>
using Keys = SkeletonAnimation::Keys<Value>;

constexpr float kUsualMix = 0.1f;
// The fields of an animation that aren't names of bones or slots.
constexpr std::array<std::string_view, 3> kAnimationFields = {"length", "mix", "events"};

// Lets a function read a field's value.
template <class Read>
struct ReadBy {
  Read read;
};
// Lets a lambda in a ReadBy stand wherever a value with its own DescribeValue could.
template <class Read>
void DescribeValue(Field& field, ReadBy<Read>& by) {
  by.read(field);
}

// Gives an ordinary value the form of the read functions that ReadKeys and Add take.
template <class Value>
void ReadPlain(Field& field, Value& value) {
  DescribeValue(field, value);
}

// One number for both directions, or two.
void ReadScale(Field& field, Vector2& scale) {
  // A plain 2 becomes {2, 2}.
  if (!field.Given().IsNumber()) return DescribeValue(field, scale);
  DescribeValue(field, scale.x);
  scale.y = scale.x;
}

// The fields that bones and attachments have in common.
template <class Placed>
void ReadPlace(Fields& field, Placed& placed) {
  ReadBy scale{[&](Field& given) { ReadScale(given, placed.scale); }};
  field("at", placed.at);
  field("turn", placed.turn);
  ENGINE_FIELDS(field, scale);
}

template <class Value, class Read>
void ReadKey(Field& field, SkeletonAnimation::Key<Value>& key, Read read) {
  const Json& given = field.Given();
  if (!given.IsArray() || given.Count() < 2 || given.Count() > 3)
    return field.AddWrongKind("[time, value] or [time, value, ease]");
  Field time(field, "time", given[0]);
  Field value(field, "value", given[1]);
  Field pace(field, "ease", given[2]);
  DescribeValue(time, key.time);
  read(value, key.value);
  // A key with only two items keeps the default pace of Key.
  if (given.Count() == 3) DescribeValue(pace, key.pace);
}

template <class Value, class Read>
Keys<Value> ReadKeys(Field& field, Read read) {
  Keys<Value> keys;
  if (!field.Given().IsArray()) field.AddWrongKind("a list of keys");
  for (const Json& given : field.Given().Items()) {
    const std::string number = std::to_string(keys.size());
    Field place(field, number, given);
    SkeletonAnimation::Key<Value> key;
    ReadKey(place, key, read);
    // Equal times pass: with keys at 0, 0.5, 0.5 and 1, the value jumps at 0.5, since the later of
    // the two counts as reached. The first key is compared with 0, so a negative time is reported.
    if (key.time < (keys.empty() ? 0 : keys.back().time))
      place.AddProblem("comes too early: keys stand in the order of their times, from 0 on");
    keys.push_back(std::move(key));
  }
  return keys;
}

// Fills an empty skeleton in an order that matters: slots look up bones, skins look up slots and
// add looks, and animations need all of these and the resting pose. A problem is noted at its
// field and reading goes on with a usable value, so one pass can find several.
class Reader {
 public:
  explicit Reader(Skeleton& skeleton) : skeleton(skeleton) {}

  void Read(Field& file) {
    if (!file.Given().IsObject()) return file.AddWrongKind("an object");
    ReadBy bones{[this](Field& field) { ReadBones(field); }};
    ReadBy slots{[this](Field& field) { ReadSlots(field); }};
    ReadBy animations{[this](Field& field) { ReadAnimations(field); }};
    // The root is there before any bone is read, so index 0 is valid even if the file lists no
    // bones, and "root" can be found as a parent.
    skeleton.bones.push_back({.name = "root"});

    Fields field(file);
    // Has to be known before the skins are read, because AddressOf puts it before the names of
    // pictures.
    field("pictures", folder);
    ENGINE_FIELDS(field, bones, slots);
    ReadSkins(field, file);
    // Stands between skins and animations: it needs the finished bones and slots, and ReadPart
    // takes a slot's resting look from it.
    AddRest();
    ENGINE_FIELDS(field, animations);
  }

 private:
  void ReadBones(Field& field) {
    if (!field.Given().IsObject()) return field.AddWrongKind("an object");
    for (const auto& [name, given] : field.Given().Members()) {
      Field place(field, name, given);
      CheckName(place, name);
      Skeleton::Bone bone{.name = name};
      ReadBy read{[&](Field& each) { ReadBone(each, bone); }};
      // The bone isn't in the list yet while it is read, so it can't be its own parent, and a
      // parent has to come before its children. With "hip" and then "arm" on "hip", the root is 0,
      // "hip" 1 and "arm" 2 with parent 1.
      DescribeValue(place, read);
      // The file may describe the root, too. That replaces entry 0 instead of adding a second
      // root, and its parent is 0, the root itself.
      if (name == "root") {
        skeleton.bones.front() = bone;
      } else {
        skeleton.bones.push_back(bone);
      }
    }
  }

  void ReadBone(Field& place, Skeleton::Bone& bone) {
    if (!place.Given().IsObject()) return place.AddWrongKind("an object");
    Fields field(place);
    std::string parent = "root";
    ENGINE_FIELDS(field, parent);
    ReadPlace(field, bone);
    bone.parent = FindBone(place, parent);
  }

  std::size_t FindBone(Field& place, std::string_view name) {
    const auto found = skeleton.FindBone(name);
    if (!found) place.AddProblem("there is no bone \"" + std::string(name) + "\" before it");
    // After a problem, the root serves as the bone, so that the index stays valid.
    return found.value_or(0);
  }

  void CheckName(Field& place, std::string_view name) {
    if (std::find(kAnimationFields.begin(), kAnimationFields.end(), name) != kAnimationFields.end())
      place.AddProblem("nothing can have this name, since animations use it for something else");
  }

  // Slots stand in the order of drawing. A name alone is a slot on the bone of that name.
  void ReadSlots(Field& field) {
    if (!field.Given().IsArray()) return field.AddWrongKind("a list");
    for (const Json& given : field.Given().Items()) {
      const std::string number = std::to_string(skeleton.slots.size());
      Field place(field, number, given);
      Skeleton::Slot slot;
      std::string bone;
      if (given.IsObject()) {
        Fields fields(place);
        fields("name", slot.name);
        ENGINE_FIELDS(fields, bone);
        fields("color", slot.color);
        fields("part", slot.part);
      } else {
        DescribeValue(place, slot.name);
      }
      CheckName(place, slot.name);
      if (skeleton.FindSlot(slot.name)) place.AddProblem("there is another slot \"" + slot.name + "\"");
      // An object that names no bone is treated like a name alone: a slot "hat" then sits on the
      // bone "hat".
      slot.bone = FindBone(place, bone.empty() ? slot.name : bone);
      // Each slot brings its usual look along, and other looks are added only once all slots are
      // read. So look i is the usual look of slot i, and the others follow.
      skeleton.looks.push_back({.slot = skeleton.slots.size()});
      skeleton.slots.push_back(slot);
    }
  }

  void ReadSkins(Fields& field, Field& file) {
    // Goes through the skins twice. Attachments stand in parallel to the looks, so every look has
    // to be known before the first skin is made. If only the second skin names "face/angry", the
    // first one still gets an entry for it.
    ReadBy skins{[this](Field& given) {
      if (!given.Given().IsObject()) return given.AddWrongKind("an object");
      for (const auto& [name, skin] : given.Given().Members()) {
        Field place(given, name, skin);
        AddLooks(place);
      }
      for (const auto& [name, skin] : given.Given().Members()) {
        Field place(given, name, skin);
        AddSkin(place, name);
      }
    }};
    ENGINE_FIELDS(field, skins);
    // Without skins, one named "default" shows the slots' own pictures. Its problems are reported
    // at "slots", where those names come from.
    if (!skeleton.skins.empty()) return;
    const Json plain = Json::Object();
    Field place(file, "slots", plain);
    AddSkin(place, "default");
  }

  // "face/angry" is another look of the slot "face". Not every skin has to name it.
  void AddLooks(Field& skin) {
    if (!skin.Given().IsObject()) return skin.AddWrongKind("an object");
    for (const auto& [key, given] : skin.Given().Members()) {
      const std::string_view name = key;
      // Without a slash this is the length of the name, so "face" is only checked for its slot.
      // "face/angry" is split at 4, and its look is added once, however many skins name it.
      const auto slash = std::min(name.find('/'), name.size());
      const auto slot = skeleton.FindSlot(name.substr(0, slash));
      if (!slot) {
        skin.AddProblem("there is no slot \"" + key.substr(0, slash) + "\"");
      } else if (slash < name.size() && !skeleton.FindLook(*slot, name.substr(slash + 1))) {
        skeleton.looks.push_back({*slot, key.substr(slash + 1)});
      }
    }
  }

  void AddSkin(Field& place, const std::string& name) {
    const bool isFirst = skeleton.skins.empty();
    // The later skins copy the finished first one, including what the file changed in it, so they
    // have to name only what differs.
    Skeleton::Skin skin{name, isFirst ? PlainAttachments() : skeleton.skins.front().attachments};
    for (std::size_t i = 0; i < skeleton.looks.size(); ++i) {
      const Skeleton::Look& look = skeleton.looks[i];
      const std::string key = skeleton.slots[look.slot].name + (look.name.empty() ? "" : "/" + look.name);
      const Json& given = place.Given()[key];
      // What a later skin leaves out was already checked with the first. The first skin goes on,
      // because the picture it has by default has to exist, too.
      if (given.IsMissing() && !isFirst) continue;

      Field at(place, key, given);
      Skeleton::Attachment& attachment = skin.attachments[i];
      if (!given.IsMissing()) ReadAttachment(at, attachment);
      if (!attachment.picture.empty() && !The<Pictures>().Exists(attachment.picture))
        at.AddProblem("there is no picture \"" + attachment.picture + "\"");
    }
    skeleton.skins.push_back(std::move(skin));
  }

  // The first skin's defaults: each slot shows the picture of the same name. Other skins start as copies of
  // the first.
  std::vector<Skeleton::Attachment> PlainAttachments() const {
    std::vector<Skeleton::Attachment> attachments;
    for (const Skeleton::Look& look : skeleton.looks) {
      // Other looks start without a picture, so the first skin shows nothing for those it doesn't
      // name.
      const bool isUsual = look.name.empty();
      attachments.push_back({.picture = isUsual ? AddressOf(skeleton.slots[look.slot].name) : ""});
    }
    return attachments;
  }

  void ReadAttachment(Field& place, Skeleton::Attachment& attachment) {
    // Null hides the look in this skin, even if the first skin shows a picture for it.
    if (place.Given().IsNull()) return attachment.picture.clear();
    std::string picture;
    if (place.Given().IsObject()) {
      Fields field(place);
      ENGINE_FIELDS(field, picture);
      ReadPlace(field, attachment);
    } else {
      DescribeValue(place, picture);
    }
    // An object without a picture changes only the placement: {"turn": 10} turns the picture that
    // the attachment already has.
    if (!picture.empty()) attachment.picture = AddressOf(picture);
  }

  // A name with a slash is a whole address.
  std::string AddressOf(const std::string& picture) const {
    // Nothing is put between the two: the folder "archer/" and "hat" give "archer/hat", while
    // "shared/hat" stays as it is.
    return picture.find('/') == std::string::npos ? folder + picture : picture;
  }

  void AddRest() {
    skeleton.rest.bones.resize(skeleton.bones.size());
    // FindLook can't fail here, since ReadSlots added a usual look for each slot.
    for (std::size_t slot = 0; slot < skeleton.slots.size(); ++slot)
      skeleton.rest.slots.push_back({.look = static_cast<int>(*skeleton.FindLook(slot, ""))});
  }

  void ReadAnimations(Field& field) {
    if (!field.Given().IsObject()) return field.AddWrongKind("an object");
    for (const auto& [name, given] : field.Given().Members()) {
      Field place(field, name, given);
      if (!given.IsObject()) {
        place.AddWrongKind("an object");
        continue;
      }
      skeleton.animations.push_back({.name = name, .mix = kUsualMix});
      ReadAnimation(place, skeleton.animations.back());
    }
  }

  void ReadAnimation(Field& place, SkeletonAnimation& animation) {
    // One Reader reads all animations, so the last key of the one before must not count for this
    // one.
    lastKey = 0;
    for (const auto& [name, given] : place.Given().Members()) {
      // Names of bones and slots share one object with these fields, which are read separately
      // below. This is why CheckName refuses them as names.
      if (std::find(kAnimationFields.begin(), kAnimationFields.end(), name) != kAnimationFields.end())
        continue;
      Field part(place, name, given);
      ReadPart(part, name, animation);
    }
    Field events(place, "events", place.Given()["events"]);
    if (place.Given().Has("events"))
      animation.events = Note(ReadKeys<std::string>(events, ReadPlain<std::string>));
    // Has to follow the parts and the events, which move lastKey on. If their last keys are at 0.8
    // and 1.2, the length is 1.2, unless the file gives its own.
    animation.length = lastKey;
    Field length(place, "length", place.Given()["length"]);
    if (place.Given().Has("length")) DescribeValue(length, animation.length);
    Field mix(place, "mix", place.Given()["mix"]);
    // Otherwise the usual mix stays, which ReadAnimations has set.
    if (place.Given().Has("mix")) DescribeValue(mix, animation.mix);
  }

  // If a bone and a slot have the same name, this part moves both.
  void ReadPart(Field& place, std::string_view name, SkeletonAnimation& animation) {
    if (!place.Given().IsObject()) return place.AddWrongKind("an object");
    const auto bone = skeleton.FindBone(name);
    const auto slot = skeleton.FindSlot(name);
    if (!bone && !slot) return place.AddProblem("there is no such bone or slot");

    Fields field(place);
    if (bone) {
      SkeletonAnimation::BoneMotion motion{.bone = *bone};
      Add<Vector2>(field, "at", motion.at, {}, ReadPlain<Vector2>);
      Add<float>(field, "turn", motion.turn, 0, ReadPlain<float>);
      Add<Vector2>(field, "scale", motion.scale, {1, 1}, ReadScale);
      animation.bones.push_back(std::move(motion));
    }
    if (slot) {
      SkeletonAnimation::SlotMotion motion{.slot = *slot};
      Add<Color>(field, "color", motion.color, {}, ReadPlain<Color>);
      // The resting value is the index of the slot's usual look, not 0, which would be the look of
      // the first slot.
      Add<int>(field, "shows", motion.looks, skeleton.rest.slots[*slot].look,
               [&](Field& given, int& look) { ReadLook(given, *slot, look); });
      Add<int>(field, "lift", motion.lift, 0, ReadPlain<int>);
      animation.slots.push_back(std::move(motion));
    }
  }

  // Every movement starts with the resting value, unless its first key is at time 0.
  template <class Value, class Read>
  void Add(Fields& field, std::string_view name, Keys<Value>& keys, Value rest, Read read) {
    ReadBy given{[&](Field& place) { keys = Note(ReadKeys<Value>(place, read)); }};
    field(name, given);
    // If the first key of "turn" is [0.5, 30], a key with 0 at time 0 goes before it, and the bone
    // glides from 0 to 30 in the first half second. Without it, the bone would stand at 30 from
    // the start.
    if (!keys.empty() && keys.front().time > 0) keys.insert(keys.begin(), {.value = rest});
  }

  template <class Value>
  Keys<Value> Note(Keys<Value> keys) {
    // Only the last key is compared, since ReadKeys wants the times in order.
    if (!keys.empty()) lastKey = std::max(lastKey, keys.back().time);
    return keys;
  }

  // The name of a look, "" for the usual one, or null for nothing.
  void ReadLook(Field& place, std::size_t slot, int& look) {
    // Set first, so that null and an unknown name both leave -1, which is no index of a look.
    look = -1;
    if (place.Given().IsNull()) return;
    std::string name;
    DescribeValue(place, name);
    const auto found = skeleton.FindLook(slot, name);
    if (!found) return place.AddProblem("no skin gives this slot a look \"" + name + "\"");
    look = static_cast<int>(*found);
  }

  Skeleton& skeleton;
  std::string folder;  // put before the names of pictures
  float lastKey = 0;   // in the animation that is being read
};

}  // namespace

// A skeleton is only read; for writing, this does nothing.
void DescribeValue(Field& field, Skeleton& skeleton) {
  if (field.IsReading()) Reader(skeleton).Read(field);
}

}  // namespace Engine
