#include "lettering/ShapedText.h"

#include <fribidi.h>
#include <hb.h>

#include <algorithm>
#include <new>

#include "lettering/Fonts.h"
#include "lettering/InlineSprites.h"
#include "pictures/Sprite.h"

namespace Engine {

namespace {

constexpr char32_t kFirstRightToLeft = 0x590;  // all letters before it run from left to right
constexpr char32_t kZeroWidthSpace = 0x200B;
constexpr char32_t kEllipsis = 0x2026;

bool IsLineBlank(char32_t character) {
  return character == U' ' || character == kZeroWidthSpace;
}

// Marks and joiners belong to the letter before them.
bool FollowsLetter(char32_t character) {
  if (character < 0x300) return false;
  switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
      return true;
    default:
      return false;
  }
}

// HB_SCRIPT_INVALID for characters of no particular script, such as digits.
hb_script_t ScriptOf(char32_t character) {
  const hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
  return script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED ? HB_SCRIPT_INVALID : script;
}

// `text` is one paragraph. Without letters it runs from left to right.
void FindParagraphLevels(std::u32string_view text, std::uint8_t* levels, std::uint8_t* paragraphLevels) {
  if (text.empty()) return;
  const auto length = static_cast<FriBidiStrIndex>(text.size());
  const std::vector<FriBidiChar> characters(text.begin(), text.end());
  std::vector<FriBidiCharType> types(text.size());
  std::vector<FriBidiBracketType> brackets(text.size());
  std::vector<FriBidiLevel> found(text.size());
  fribidi_get_bidi_types(characters.data(), length, types.data());
  fribidi_get_bracket_types(characters.data(), length, types.data(), brackets.data());
  FriBidiParType direction = FRIBIDI_PAR_ON;
  if (fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction, found.data()) ==
      0) {
    throw std::bad_alloc();
  }
  std::copy(found.begin(), found.end(), levels);
  std::fill_n(paragraphLevels, text.size(), static_cast<std::uint8_t>(FRIBIDI_IS_RTL(direction) ? 1 : 0));
}

}  // namespace

// Characters that are shaped together: they have the same face, script and direction.
struct ShapedText::Stretch {
  std::size_t start = 0;
  std::size_t end = 0;
  const FontFace* face = nullptr;  // null if the stretch is empty
  hb_script_t script = HB_SCRIPT_INVALID;
  std::uint8_t level = 0;

  bool IsRightToLeft() const { return level % 2 != 0; }

  // Appends the next stretch; false if it has another face, script or level.
  bool Take(const Stretch& next) {
    const bool sameScript =
        script == next.script || script == HB_SCRIPT_INVALID || next.script == HB_SCRIPT_INVALID;
    if (face != next.face || level != next.level || !sameScript) return false;
    if (script == HB_SCRIPT_INVALID) script = next.script;
    end = next.end;
    return true;
  }
};

void ShapedText::Shape(const Fonts& fonts, std::string_view text, bool isRich, bool isBold,
                       const InlineSprites* sprites) {
  if (isRich) {
    ReadMarkup(text, styled);
  } else {
    ReadPlain(text, styled);
    FindEmoji(fonts);
  }
  clusters.clear();
  glyphs.clear();
  hasEllipsis = false;
  FindLevels();
  MeasureInlines(fonts, sprites);
  ShapeStretches(fonts, isBold);
}

const ShapedText::Cluster& ShapedText::ShapeEllipsis(const Fonts& fonts, bool isBold) {
  if (hasEllipsis) return ellipsis;
  hasEllipsis = true;
  ellipsis = {.characterCount = 0};
  ellipsis.firstGlyph = static_cast<std::uint32_t>(glyphs.size());
  const std::u32string_view character(&kEllipsis, 1);
  fonts.FaceOf(kEllipsis, isBold).Shape(fonts.ShapingBuffer(), character, 0, 1, false, glyphs);
  for (std::size_t i = ellipsis.firstGlyph; i < glyphs.size(); ++i) {
    ++ellipsis.glyphCount;
    ellipsis.width += glyphs[i].advance;
  }
  return ellipsis;
}

void ShapedText::FindLevels() {
  const std::u32string& text = styled.characters;
  hasRightToLeft = false;
  if (std::none_of(text.begin(), text.end(), [](char32_t each) { return each >= kFirstRightToLeft; })) return;

  levels.assign(text.size(), 0);
  paragraphLevels.assign(text.size(), 0);
  for (std::size_t start = 0; start < text.size();) {
    const std::size_t end = std::min(text.find(U'\n', start), text.size());
    FindParagraphLevels(std::u32string_view(text).substr(start, end - start), &levels[start],
                        &paragraphLevels[start]);
    start = end + 1;
  }
  hasRightToLeft = std::any_of(levels.begin(), levels.end(), [](std::uint8_t level) { return level != 0; });
}

// Finds the emoji in a player's text. A skin tone without an emoji is hidden: it would show as an empty box.
void ShapedText::FindEmoji(const Fonts& fonts) {
  const std::u32string& text = styled.characters;
  if (std::ranges::none_of(text, EmojiSpritesConfig::MayBelongToEmoji)) return;
  const EmojiSpritesConfig* emoji = fonts.FindEmoji();
  if (!emoji) return;
  for (std::size_t i = 0; i < text.size();) {
    const auto found = emoji->FindAt(text, i);
    if (found.length > 0) {
      styled.inlines.push_back({.position = i, .length = found.length, .emoji = found.name});
    } else if (EmojiSpritesConfig::IsSkinTone(text[i])) {
      styled.inlines.push_back({.position = i});
    }
    i += std::max<std::size_t>(found.length, 1);
  }
}

void ShapedText::MeasureInlines(const Fonts& fonts, const InlineSprites* sprites) {
  inlinePictures.clear();
  for (const auto& place : styled.inlines) {
    InlinePicture picture{nullptr, place.size};
    if (!place.emoji.empty()) {
      picture.sprite = fonts.FindEmoji()->GetSpriteByName(place.emoji);
    } else if (place.sprite && sprites && *place.sprite < sprites->sprites.size()) {
      picture.sprite = sprites->sprites[*place.sprite];
    }
    if (picture.sprite && picture.sprite->size.y > 0) {
      picture.size = {picture.sprite->size.x / picture.sprite->size.y, 1};
    }
    inlinePictures.push_back(std::move(picture));
  }
}

void ShapedText::ShapeStretches(const Fonts& fonts, bool isBold) {
  const std::u32string& text = styled.characters;
  std::size_t run = 0;
  std::size_t place = 0;
  Stretch stretch;
  for (std::size_t i = 0; i < text.size(); ++i) {
    while (run + 1 < styled.runs.size() && styled.runs[run + 1].start <= i) ++run;
    const bool isInline = place < styled.inlines.size() && styled.inlines[place].position == i;
    if (isInline || text[i] == U'\n') {
      ShapeStretch(fonts, stretch);
      stretch = {};
      AddSpecial(i, isInline ? static_cast<std::int32_t>(place) : -1);
      if (isInline) i += styled.inlines[place++].length - 1;
      continue;
    }
    const bool staysWithFace = stretch.face && FollowsLetter(text[i]);
    const FontFace* face =
        staysWithFace ? stretch.face : &fonts.FaceOf(text[i], isBold || styled.runs[run].isBold);
    const std::uint8_t level = hasRightToLeft ? levels[i] : std::uint8_t{0};
    const Stretch next{i, i + 1, face, ScriptOf(text[i]), level};
    if (stretch.Take(next)) continue;
    ShapeStretch(fonts, stretch);
    stretch = next;
  }
  ShapeStretch(fonts, stretch);
}

void ShapedText::ShapeStretch(const Fonts& fonts, const Stretch& stretch) {
  if (!stretch.face) return;
  const std::size_t firstGlyph = glyphs.size();
  stretch.face->Shape(fonts.ShapingBuffer(), styled.characters, stretch.start, stretch.end - stretch.start,
                      stretch.IsRightToLeft(), glyphs);
  AddClusters(stretch, firstGlyph);
}

// Glyphs are ordered from left to right, clusters as the text is read.
void ShapedText::AddClusters(const Stretch& stretch, std::size_t firstGlyph) {
  const std::size_t firstCluster = clusters.size();
  for (std::size_t i = firstGlyph; i < glyphs.size(); ++i) {
    const bool continues = i > firstGlyph && glyphs[i].character == glyphs[i - 1].character;
    if (!continues) {
      AddCluster(glyphs[i].character, 1).firstGlyph = static_cast<std::uint32_t>(i);
    }
    ++clusters.back().glyphCount;
    clusters.back().width += glyphs[i].advance;
  }
  if (stretch.IsRightToLeft()) {
    std::reverse(clusters.begin() + static_cast<std::ptrdiff_t>(firstCluster), clusters.end());
  }
  auto next = static_cast<std::uint32_t>(stretch.end);
  for (std::size_t i = clusters.size(); i-- > firstCluster;) {
    clusters[i].characterCount = next - clusters[i].firstCharacter;
    next = clusters[i].firstCharacter;
  }
}

void ShapedText::AddSpecial(std::size_t position, std::int32_t inlinePlace) {
  Cluster& cluster = AddCluster(position, 1);
  cluster.inlinePlace = inlinePlace;
  cluster.endsParagraph = inlinePlace < 0;
  if (inlinePlace < 0) return;
  const auto place = static_cast<std::size_t>(inlinePlace);
  cluster.width = inlinePictures[place].size.x;
  cluster.characterCount = static_cast<std::uint32_t>(styled.inlines[place].length);
}

ShapedText::Cluster& ShapedText::AddCluster(std::size_t firstCharacter, std::size_t characterCount) {
  const std::u32string& text = styled.characters;
  Cluster& cluster = clusters.emplace_back();
  cluster.firstCharacter = static_cast<std::uint32_t>(firstCharacter);
  cluster.characterCount = static_cast<std::uint32_t>(characterCount);
  cluster.level = hasRightToLeft ? levels[firstCharacter] : 0;
  cluster.paragraphLevel = hasRightToLeft ? paragraphLevels[firstCharacter] : 0;
  cluster.isBlank = IsLineBlank(text[firstCharacter]);
  // A line may end after a hyphen in a word, but not after the minus before a number.
  const bool isHyphen =
      text[firstCharacter] == U'-' && firstCharacter > 0 && !IsLineBlank(text[firstCharacter - 1]);
  cluster.mayEndLine = cluster.isBlank || isHyphen;
  return cluster;
}

}  // namespace Engine
