#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "lettering/FontFace.h"
#include "pictures/Texture.h"

namespace Engine {

// Keeps the pictures of all glyphs that were shown, one for each size. When it has grown too large, it is
// emptied, and texts ask for their glyphs again.
class GlyphAtlas {
 public:
  struct Entry {
    const Texture* texture = nullptr;  // null for a glyph without a picture, such as a blank
    Rectangle source;                  // in the texture's pixels, y downwards
    Vector2 corner;                    // from the pen to the lower left corner, in pixels, y upwards
  };

  // Size and outline in pixels.
  const Entry& Get(const FontFace& face, std::uint32_t glyph, float size, float outline);

  // Call it before a text gets its glyphs, which then stay until the next call. Returns Generation(): once
  // that has changed, older entries are invalid.
  std::uint32_t BeginText();
  std::uint32_t Generation() const { return generation; }

 private:
  struct Page {
    explicit Page(int size) : texture(size, size) {}
    Texture texture;
    int left = 0;  // where the next glyph goes
    int top = 0;
    int rowHeight = 0;

    bool Reserve(int width, int height);
  };

  Entry Add(const GlyphPicture& picture);
  Page& PageFor(int width, int height);

  std::vector<std::unique_ptr<Page>> pages;
  std::unordered_map<std::uint64_t, Entry> entries;
  std::vector<std::uint8_t> pixels;
  std::uint32_t generation = 1;
};

}  // namespace Engine
