#include "Atlas.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <sstream>
#include <stdexcept>
#include <utility>

namespace Workshop {

namespace {

namespace fs = std::filesystem;

constexpr int kLargestPage = 4096;

// A margin around each sprite, which repeats its outermost pixels. Otherwise filtering, or drawing at half
// the size, would mix in a neighbour's colours or empty space.
constexpr int kGutter = 2;

struct Place {
  int page = 0, left = 0, top = 0;
};

struct PackedSprite {
  Sprite sprite;
  Place place;

  int Width() const { return sprite.picture.width + 2 * kGutter; }
  int Height() const { return sprite.picture.height + 2 * kGutter; }
};

// The attributes of the file's root that say how the game may use the drawing.
class RootAttributes {
 public:
  explicit RootAttributes(const fs::path& drawing) : drawing(drawing) {
    std::stringstream text;
    text << std::ifstream(drawing).rdbuf();
    tag = text.str();
    tag.erase(0, tag.find("<svg"));
    tag.erase(std::min(tag.size(), tag.find('>')));
  }

  template <std::size_t N>
  std::array<double, N> Numbers(const std::string& name, std::array<double, N> otherwise) const {
    std::smatch match;
    const std::regex pattern("\\s" + name + R"(\s*=\s*["']([^"']*)["'])");
    if (!std::regex_search(tag, match, pattern)) return otherwise;

    std::array<double, N> numbers;
    std::istringstream text(match[1]);
    for (double& number : numbers) text >> number;
    if (std::string more; !text || text >> more) {
      throw std::runtime_error(
          fmt::format("{}: {}=\"{}\" must be {} numbers", drawing.string(), name, match[1].str(), N));
    }
    return numbers;
  }

 private:
  fs::path drawing;
  std::string tag;
};

// Gives clear pixels the colour of the visible ones beside them: filtering mixes both, and would otherwise
// give shapes a dark rim.
void SpreadColourIntoClearPixels(Picture& picture) {
  const Picture drawn = picture;
  for (int y = 0; y < drawn.height; ++y) {
    for (int x = 0; x < drawn.width; ++x) {
      if (drawn.At(x, y).alpha > 0) continue;

      int red = 0, green = 0, blue = 0, weight = 0;
      for (int nearY = std::max(y - 1, 0); nearY <= std::min(y + 1, drawn.height - 1); ++nearY) {
        for (int nearX = std::max(x - 1, 0); nearX <= std::min(x + 1, drawn.width - 1); ++nearX) {
          const Pixel& near = drawn.At(nearX, nearY);
          red += near.red * near.alpha;
          green += near.green * near.alpha;
          blue += near.blue * near.alpha;
          weight += near.alpha;
        }
      }
      if (weight == 0) continue;
      picture.At(x, y) = {std::uint8_t(red / weight), std::uint8_t(green / weight),
                          std::uint8_t(blue / weight), 0};
    }
  }
}

// A width with which the sprites fill about a square, or one row if that is narrower.
int ChoosePageWidth(const std::vector<PackedSprite>& sprites) {
  double area = 0;
  int widest = 0, together = 0;
  for (const PackedSprite& packed : sprites) {
    if (std::max(packed.Width(), packed.Height()) > kLargestPage) {
      throw std::runtime_error(fmt::format(
          "{}: {} x {} pixels do not fit on a page of {}; an atlas.json in the atlas's folder can leave "
          "out scales",
          packed.sprite.address, packed.Width(), packed.Height(), kLargestPage));
    }
    area += double(packed.Width()) * packed.Height();
    widest = std::max(widest, packed.Width());
    together += packed.Width();
  }
  return std::clamp(std::min(int(std::sqrt(area * 1.05)), together), widest, kLargestPage);
}

// Gives each sprite its place, in rows with the tallest first. Returns the pages, still empty.
std::vector<Picture> Pack(std::vector<PackedSprite>& sprites) {
  std::ranges::stable_sort(sprites, std::greater(), &PackedSprite::Height);
  const int pageWidth = ChoosePageWidth(sprites);
  std::vector<int> pageHeights = {0};
  int left = 0, top = 0;
  for (PackedSprite& packed : sprites) {
    if (left + packed.Width() > pageWidth) {
      left = 0;
      top = pageHeights.back();
    }
    if (top + packed.Height() > kLargestPage) {
      left = top = 0;
      pageHeights.push_back(0);
    }
    packed.place = {int(pageHeights.size()) - 1, left + kGutter, top + kGutter};
    left += packed.Width();
    pageHeights.back() = std::max(pageHeights.back(), top + packed.Height());
  }

  std::vector<Picture> pages;
  for (const int height : pageHeights) pages.emplace_back(pageWidth, height);
  return pages;
}

void DrawWithGutter(const Picture& picture, const Place& place, Picture& page) {
  for (int y = -kGutter; y < picture.height + kGutter; ++y) {
    for (int x = -kGutter; x < picture.width + kGutter; ++x) {
      page.At(place.left + x, place.top + y) =
          picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
    }
  }
}

nlohmann::ordered_json Describe(const PackedSprite& packed, int scale) {
  const auto& [sprite, place] = packed;
  const Picture& picture = sprite.picture;
  const RootAttributes root(sprite.drawing);
  return {{"address", sprite.address},
          {"page", place.page},
          {"rectangle", {place.left, place.top, picture.width, picture.height}},
          {"size", {picture.width / scale, picture.height / scale}},
          {"border", root.Numbers<4>("data-border", {0, 0, 0, 0})},
          {"pivot", root.Numbers<2>("data-pivot", {0.5, 0.5})}};
}

}  // namespace

std::vector<fs::path> BuildAtlas(std::vector<Sprite> sprites, int scale, const fs::path& jsonFile) {
  std::vector<PackedSprite> packed;
  for (Sprite& sprite : sprites) {
    SpreadColourIntoClearPixels(sprite.picture);
    packed.push_back({std::move(sprite), {}});
  }
  std::vector<Picture> pages = Pack(packed);
  for (const PackedSprite& sprite : packed) {
    DrawWithGutter(sprite.sprite.picture, sprite.place, pages[sprite.place.page]);
  }

  std::vector<fs::path> files = {jsonFile};
  nlohmann::ordered_json json = {
      {"scale", scale}, {"pages", nlohmann::json::array()}, {"sprites", nlohmann::json::array()}};
  for (const Picture& page : pages) {
    fs::path file = jsonFile;
    file.replace_extension(files.size() == 1 ? ".pixels" : fmt::format(".{}.pixels", files.size()));
    WritePixels(page, file);
    json["pages"].push_back(file.filename().string());
    files.push_back(file);
  }
  for (const PackedSprite& sprite : packed) json["sprites"].push_back(Describe(sprite, scale));
  if (!(std::ofstream(jsonFile) << json.dump() << std::endl)) {
    throw std::runtime_error(fmt::format("{} cannot be written", jsonFile.string()));
  }
  return files;
}

}  // namespace Workshop
