#include "Picture.h"

#include <fmt/format.h>
#include <png.h>
#include <zstd.h>

#include <bit>
#include <fstream>
#include <memory>
#include <span>
#include <stdexcept>
#include <unordered_map>

namespace Workshop {

static_assert(sizeof(Pixel) == 4, "libpng and the program read pixels of four bytes");

namespace {

// More makes the files a little smaller, and the build much slower.
constexpr int kEffort = 6;

struct Colors {
  std::vector<std::uint32_t> all;      // empty if there are too many
  std::vector<std::uint16_t> numbers;  // of each pixel's colour
};

Colors FindColors(const Picture& picture) {
  constexpr std::size_t kMost = 0x10000;
  Colors colors;
  colors.numbers.reserve(picture.pixels.size() + 2 * kMost);  // with room for WritePixels to add the colours
  std::unordered_map<std::uint32_t, std::uint16_t> known;
  for (std::size_t i = 0; i < picture.pixels.size(); ++i) {
    const auto color = std::bit_cast<std::uint32_t>(picture.pixels[i]);
    const auto isLike = [&](std::size_t back) {
      return i >= back && colors.all[colors.numbers[i - back]] == color;
    };
    // Most pixels are like the one on their left or above them.
    if (const std::size_t back = isLike(1) ? 1 : picture.width; isLike(back)) {
      colors.numbers.push_back(colors.numbers[i - back]);
      continue;
    }
    const auto [found, isNew] = known.try_emplace(color, std::uint16_t(colors.all.size()));
    if (isNew && colors.all.size() == kMost) return {};
    if (isNew) colors.all.push_back(color);
    colors.numbers.push_back(found->second);
  }
  return colors;
}

}  // namespace

Picture ReadPng(const std::filesystem::path& file) {
  png_image image{.version = PNG_IMAGE_VERSION};
  if (!png_image_begin_read_from_file(&image, file.c_str())) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), image.message));
  }
  image.format = PNG_FORMAT_RGBA;
  Picture picture(int(image.width), int(image.height));
  if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), image.message));
  }
  return picture;
}

void WritePixels(const Picture& picture, const std::filesystem::path& file) {
  Colors colors = FindColors(picture);
  const std::uint32_t sizes[] = {std::uint32_t(picture.width), std::uint32_t(picture.height),
                                 std::uint32_t(colors.all.size())};
  auto content = std::as_bytes(std::span(picture.pixels));
  if (!colors.all.empty()) {
    const auto* first = reinterpret_cast<const std::uint16_t*>(colors.all.data());
    colors.numbers.insert(colors.numbers.begin(), first, first + 2 * colors.all.size());
    content = std::as_bytes(std::span(colors.numbers));
  }
  const std::size_t most = ZSTD_compressBound(content.size());
  const auto packed = std::make_unique_for_overwrite<char[]>(most);
  const std::size_t size = ZSTD_compress(packed.get(), most, content.data(), content.size(), kEffort);

  std::ofstream stream(file, std::ios::binary);
  stream.write("PIXELS\0\0", 8).write(reinterpret_cast<const char*>(sizes), sizeof sizes);
  if (ZSTD_isError(size) || !stream.write(packed.get(), std::streamsize(size)).flush()) {
    throw std::runtime_error(fmt::format("{} cannot be written", file.string()));
  }
}

}  // namespace Workshop
