#include "pictures/Texture.h"

#include <algorithm>
#include <chrono>
#include <future>
#include <stdexcept>

#include "application/Log.h"
#include "pictures/Renderer.h"
#include "pictures/Surface.h"

namespace Engine {
namespace {

void MakeGrey(SDL_Surface& surface, const SDL_Rect& part) {
  for (int y = part.y; y < part.y + part.h; ++y) {
    auto* pixel = static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch + part.x * 4;
    for (int x = 0; x < part.w; ++x, pixel += 4) {
      const int light = (pixel[0] * 77 + pixel[1] * 150 + pixel[2] * 29) / 256;
      std::fill_n(pixel, 3, static_cast<std::uint8_t>(light));
    }
  }
}

// A renderer's own copy of the pixels. It is lost with its renderer.
class Copy {
 public:
  ~Copy() { Drop(); }

  bool IsFor(const std::shared_ptr<Renderer>& other) const {
    return texture && !renderer.owner_before(other) && !other.owner_before(renderer);
  }
  bool IsMade() const { return texture && !renderer.expired(); }
  SDL_Texture* Get() const { return texture; }

  void Make(const std::shared_ptr<Renderer>& newRenderer, const SDL_Surface& pixels) {
    Drop();
    texture = SDL_CreateTexture(newRenderer->Get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                pixels.w, pixels.h);
    if (!texture) throw std::runtime_error(std::string("A picture can't be drawn: ") + SDL_GetError());
    renderer = newRenderer;
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    SDL_UpdateTexture(texture, nullptr, pixels.pixels, pixels.pitch);
  }
  void Update(const SDL_Rect& part, const SDL_Surface& pixels) {
    if (!IsMade()) return;
    renderer.lock()->BeforeTextureChange();
    const auto* first = static_cast<const std::uint8_t*>(pixels.pixels) + part.y * pixels.pitch + part.x * 4;
    SDL_UpdateTexture(texture, &part, first, pixels.pitch);
  }
  void Drop() {
    if (IsMade()) {
      renderer.lock()->BeforeTextureChange();
      SDL_DestroyTexture(texture);
    }
    texture = nullptr;
  }

 private:
  std::weak_ptr<Renderer> renderer;
  SDL_Texture* texture = nullptr;
};

}  // namespace

struct Texture::Content {
  std::string file;             // to read the pixels from again; empty if there is none
  std::future<Surface> coming;  // from the worker thread
  Surface pixels;
  Copy colored;
  Surface greyPixels;
  Copy grey;

  // Reads the pixels, or waits for the worker thread that does.
  SDL_Surface& Pixels(int width, int height) {
    if (pixels) return *pixels;
    // A broken file is found too late to throw an error: the texture stays invisible.
    Guarded("Pictures", [&] { pixels = coming.valid() ? coming.get() : ReadPicture(file); });
    if (!pixels) pixels = MakeSurface(width, height);
    return *pixels;
  }
  SDL_Surface& GreyPixels(const SDL_Surface& from) {
    if (greyPixels) return *greyPixels;
    greyPixels = MakeSurface(from.w, from.h);
    CopyPart({0, 0, from.w, from.h}, static_cast<const std::uint8_t*>(from.pixels), from.pitch, *greyPixels);
    MakeGrey(*greyPixels, {0, 0, from.w, from.h});
    return *greyPixels;
  }

  static void CopyPart(const SDL_Rect& part, const std::uint8_t* from, int pitch, SDL_Surface& to) {
    for (int row = 0; row < part.h; ++row) {
      auto* target = static_cast<std::uint8_t*>(to.pixels) + (part.y + row) * to.pitch + part.x * 4;
      std::copy_n(from + row * pitch, part.w * 4, target);
    }
  }
};

Texture::Texture(int width, int height, std::unique_ptr<Content> content)
    : width(width), height(height), content(std::move(content)) {}

Texture::Texture(int width, int height) : Texture(width, height, std::make_unique<Content>()) {
  content->pixels = MakeSurface(width, height);
}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::FromPng(const std::string& path) {
  auto content = std::make_unique<Content>();
  content->pixels = ReadPng(path);
  const int width = content->pixels->w;
  const int height = content->pixels->h;
  return std::shared_ptr<Texture>(new Texture(width, height, std::move(content)));
}

std::shared_ptr<Texture> Texture::FromFileWhenDrawn(const std::string& path) {
  const Vector2 size = ReadPictureSize(path);
  auto content = std::make_unique<Content>();
  content->file = path;
  return std::shared_ptr<Texture>(
      new Texture(static_cast<int>(size.x), static_cast<int>(size.y), std::move(content)));
}

void Texture::Update(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels) {
  const SDL_Rect part{x, y, partWidth, partHeight};
  if (x < 0 || y < 0 || partWidth < 0 || partHeight < 0 || x + partWidth > width || y + partHeight > height ||
      pixels.size() < static_cast<std::size_t>(partWidth) * partHeight * 4) {
    throw std::out_of_range("Pixels outside of a texture");
  }
  SDL_Surface& own = content->Pixels(width, height);
  Content::CopyPart(part, pixels.data(), partWidth * 4, own);
  content->colored.Update(part, own);
  if (!content->greyPixels) return;
  Content::CopyPart(part, pixels.data(), partWidth * 4, *content->greyPixels);
  MakeGrey(*content->greyPixels, part);
  content->grey.Update(part, *content->greyPixels);
}

void Texture::ReadAhead() const {
  if (content->pixels || content->colored.IsMade() || content->coming.valid()) return;
  content->coming = std::async(std::launch::async, ReadPicture, content->file);
}

bool Texture::IsRead() const {
  if (content->coming.valid())
    return content->coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  return content->pixels || content->colored.IsMade() || content->grey.IsMade();
}

std::string Texture::DrawnFile() const {
  return content->colored.IsMade() || content->grey.IsMade() ? content->file : std::string();
}

void Texture::Forget() const {
  if (content->file.empty()) return;
  content->coming = {};
  content->pixels.reset();
  content->colored.Drop();
  content->greyPixels.reset();
  content->grey.Drop();
}

SDL_Texture* Texture::For(const std::shared_ptr<Renderer>& renderer, bool grey) const {
  Copy& copy = grey ? content->grey : content->colored;
  if (!copy.IsFor(renderer)) {
    SDL_Surface& pixels = content->Pixels(width, height);
    copy.Make(renderer, grey ? content->GreyPixels(pixels) : pixels);
    // Pixels are large, so they are freed. Another renderer, or the grey copy, reads the file again.
    if (!content->file.empty()) {
      content->pixels.reset();
      content->greyPixels.reset();
    }
  }
  return copy.Get();
}

}  // namespace Engine
