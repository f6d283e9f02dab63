#include "lettering/GlyphAtlas.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr int kPageSize = 512;
constexpr std::size_t kMostPages = 24;
// Empty pixels around each glyph, so that its neighbours don't show when it is stretched.
constexpr int kMargin = 1;

// Sizes and outlines are rounded to quarters of a pixel; finer differences can't be seen.
std::uint64_t Quarters(float pixels) {
  return static_cast<std::uint64_t>(std::lround(pixels * 4));
}

}  // namespace

const GlyphAtlas::Entry& GlyphAtlas::Get(const FontFace& face, std::uint32_t glyph, float size,
                                         float outline) {
  const std::uint64_t sizeQuarters = Quarters(size);
  const std::uint64_t outlineQuarters = Quarters(outline);
  const std::uint64_t key = (std::uint64_t{face.Number()} << 56) | (std::uint64_t{glyph} << 32) |
                            (sizeQuarters << 12) | std::min<std::uint64_t>(outlineQuarters, 0xFFF);
  const auto [place, isNew] = entries.try_emplace(key);
  if (isNew) {
    place->second =
        Add(face.Paint(glyph, static_cast<float>(sizeQuarters) / 4, static_cast<float>(outlineQuarters) / 4));
  }
  return place->second;
}

std::uint32_t GlyphAtlas::BeginText() {
  if (pages.size() > kMostPages) {
    pages.clear();
    entries.clear();
    ++generation;
  }
  return generation;
}

GlyphAtlas::Entry GlyphAtlas::Add(const GlyphPicture& picture) {
  if (picture.coverage.empty()) return {};
  const int width = picture.width + 2 * kMargin;
  const int height = picture.height + 2 * kMargin;

  pixels.assign(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4, 255);
  const std::uint8_t* coverage = picture.coverage.data();
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const bool isInside = x >= kMargin && y >= kMargin && x < width - kMargin && y < height - kMargin;
      pixels[static_cast<std::size_t>(y * width + x) * 4 + 3] = isInside ? *coverage++ : 0;
    }
  }

  Page& page = PageFor(width, height);
  const Vector2 place{static_cast<float>(page.left), static_cast<float>(page.top)};
  page.texture.Update(page.left, page.top, width, height, pixels);
  page.left += width;
  const Vector2 size{static_cast<float>(width), static_cast<float>(height)};
  return {&page.texture,
          Rectangle::At(place, size),
          {static_cast<float>(picture.left - kMargin), static_cast<float>(picture.top + kMargin - height)}};
}

GlyphAtlas::Page& GlyphAtlas::PageFor(int width, int height) {
  if (!pages.empty() && pages.back()->Reserve(width, height)) return *pages.back();
  // A glyph that is larger than a page gets a larger page.
  pages.push_back(std::make_unique<Page>(std::max({kPageSize, width, height})));
  pages.back()->Reserve(width, height);
  return *pages.back();
}

// False if the page is full. Glyphs stand in rows, each as high as its highest glyph.
bool GlyphAtlas::Page::Reserve(int width, int height) {
  if (left + width > texture.Width()) {
    left = 0;
    top += rowHeight;
    rowHeight = 0;
  }
  rowHeight = std::max(rowHeight, height);
  return top + rowHeight <= texture.Height();
}

}  // namespace Engine
