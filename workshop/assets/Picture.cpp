#include "Picture.h"

#include <fmt/format.h>
#include <png.h>

#include <stdexcept>

namespace Workshop {

static_assert(sizeof(Pixel) == 4, "libpng reads and writes pixels of four bytes");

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

void WritePng(const Picture& picture, const std::filesystem::path& file) {
  png_image image{.version = PNG_IMAGE_VERSION,
                  .width = png_uint_32(picture.width),
                  .height = png_uint_32(picture.height),
                  .format = PNG_FORMAT_RGBA,
                  .flags = PNG_IMAGE_FLAG_FAST};
  if (!png_image_write_to_file(&image, file.c_str(), 0, picture.pixels.data(), 0, nullptr)) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), image.message));
  }
}

}  // namespace Workshop
