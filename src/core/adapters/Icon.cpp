#include "core/adapters/Icon.h"

#include <functional>

namespace Quenvale::GameCore {
namespace {

constexpr std::string_view kIconTypeKey = "t";
constexpr std::string_view IdKey = "id";

// The source, parsed if it is a text; missing if that text isn't JSON.
Engine::Json RecordOf(const Engine::Json& source) {
  return source.IsString() ? Engine::Json::TryParse(source.ToString()) : source;
}

}  // namespace

std::shared_ptr<Icon> Icon::Build(const Engine::Json& source) {
  auto icon = std::make_shared<PredefinedIcon>();
  icon->Update(RecordOf(source));
  return icon;
}

std::shared_ptr<Icon> Icon::CreateDefaultIcon() {
  return std::make_shared<PredefinedIcon>();
}

void Icon::Describe(Engine::Fields& field, std::string_view name, std::shared_ptr<Icon>& icon) {
  Engine::Json node = !field.IsReading() && icon ? icon->ToJson() : Engine::Json();
  field(name, node);
  if (field.IsReading()) icon = Build(node);
}

std::shared_ptr<Icon> Icon::UpdateIcon(std::shared_ptr<Icon> original, const Engine::Json& source) {
  const Engine::Json node = RecordOf(source);
  if (node.IsNothing()) return PredefinedIcon::DefaultIcon();
  return original && original->Update(node) ? original : Build(node);
}

bool Icon::Update(const Engine::Json& node) {
  return !node.IsNothing() && node[kIconTypeKey].ToInt() == static_cast<std::int32_t>(Type());
}

Engine::Json Icon::ToJson() const {
  Engine::Json node;
  node.Set(kIconTypeKey, static_cast<std::int32_t>(Type()));
  FillJson(node);
  return node;
}

bool Icon::Equals(const Icon* one, const Icon* other) {
  return one && other ? *one == *other : one == other;
}

// Returns a new icon each time, since callers may change it.
std::shared_ptr<PredefinedIcon> PredefinedIcon::DefaultIcon() {
  return std::make_shared<PredefinedIcon>(-1);
}

void PredefinedIcon::SetId(std::int32_t newId) {
  if (newId >= 0) id = newId;
}

bool PredefinedIcon::Update(const Engine::Json& node) {
  if (!Icon::Update(node)) return false;
  id = node[IdKey].ToInt();
  return true;
}

std::shared_ptr<Icon> PredefinedIcon::Clone() const {
  return std::make_shared<PredefinedIcon>(id);
}

std::size_t PredefinedIcon::GetHashCode() const {
  return std::hash<std::int32_t>()(id) * 31 + static_cast<std::size_t>(Type());
}

bool PredefinedIcon::operator==(const Icon& other) const {
  const auto* predefined = dynamic_cast<const PredefinedIcon*>(&other);
  return predefined && predefined->id == id;
}

void PredefinedIcon::FillJson(Engine::Json& node) const {
  node.Set(IdKey, id);
}

}  // namespace Quenvale::GameCore
