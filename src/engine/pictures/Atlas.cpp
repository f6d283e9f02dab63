#include "pictures/Atlas.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "data/Assets.h"
#include "pictures/Sprite.h"

namespace Engine {
namespace {

struct SpriteRecord {
  std::string address;
  std::size_t page = 0;
  Rectangle rectangle;
  Vector2 size;
  std::array<float, 4> border{};
  Vector2 pivot{0.5f, 0.5f};

  void Describe(Fields& field) { ENGINE_FIELDS(field, address, page, rectangle, size, border, pivot); }
};

struct AtlasRecord {
  int scale = 0;
  std::vector<std::string> pages;
  std::vector<SpriteRecord> sprites;

  void Describe(Fields& field) { ENGINE_FIELDS(field, scale, pages, sprites); }
};

std::string FindFile(std::string_view name, int scale) {
  const auto file = [&](int candidate) {
    return "pictures/" + std::string(name) + "@x" + std::to_string(candidate) + ".json";
  };
  for (int larger = scale; larger <= Pictures::kLargestScale; ++larger) {
    if (AssetExists(file(larger))) return file(larger);
  }
  for (int smaller = scale - 1; smaller >= Pictures::kSmallestScale; --smaller) {
    if (AssetExists(file(smaller))) return file(smaller);
  }
  return {};
}

}  // namespace

std::shared_ptr<const Atlas> Atlas::Read(std::string_view name, int scale) {
  const std::string file = FindFile(name, scale);
  return file.empty() ? nullptr : Make(ReadJsonAsset(file), AssetPath(file));
}

std::shared_ptr<const Atlas> Atlas::Make(const Json& description, const std::filesystem::path& file) {
  AtlasRecord record;
  ReadStrictly(description, record, file.string());

  std::vector<std::shared_ptr<const Texture>> pages;
  for (const std::filesystem::path page : record.pages) {
    // A description from outside must not lead to other folders.
    pages.push_back(Texture::FromFileWhenDrawn((file.parent_path() / page.filename()).string()));
  }

  auto atlas = std::make_shared<Atlas>();
  for (SpriteRecord& each : record.sprites) {
    if (each.page >= pages.size())
      throw std::runtime_error(file.string() + ": " + each.address + " is on no page");
    const auto& [left, bottom, right, top] = each.border;
    atlas->sprites.push_back({std::move(each.address),
                              pages[each.page],
                              each.rectangle,
                              each.size,
                              each.pivot,
                              {left, bottom, right, top}});
  }
  std::sort(atlas->sprites.begin(), atlas->sprites.end(),
            [](const Sprite& a, const Sprite& b) { return a.name < b.name; });
  return atlas;
}

const Sprite* Atlas::Find(std::string_view address) const {
  const auto found =
      std::lower_bound(sprites.begin(), sprites.end(), address,
                       [](const Sprite& sprite, std::string_view name) { return sprite.name < name; });
  return found != sprites.end() && found->name == address ? &*found : nullptr;
}

}  // namespace Engine
