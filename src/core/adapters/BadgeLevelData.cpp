#include "core/adapters/BadgeLevelData.h"

#include <stdexcept>

#include "libs/catalog/CatalogNamedSprite.h"

namespace Quenvale::GameCore {
namespace {

void DescribeIcon(Engine::Fields& field, std::string_view name, std::shared_ptr<CatalogSprite>& icon) {
  if (!field.Has(name)) return;
  auto reference = std::make_shared<CatalogNamedSprite>();
  field(name, *reference);
  icon = std::move(reference);
}

}  // namespace

BadgeLevelData::BadgeLevelData(const Engine::Json& node) {
  BadgeLevelData::ApplyJson(node);
}

BadgeLevelData::BadgeLevelData(const IBadgeLevelConfiguration& other)
    : BadgeLevelData(other, other.UpgradeValue(), other.Price()) {}

BadgeLevelData::BadgeLevelData(const IBadgeLevelConfiguration& other, const Engine::Json& node)
    : BadgeLevelData(other) {
  BadgeLevelData::ApplyJson(node);
}

BadgeLevelData::BadgeLevelData(const IBadgeLevelConfiguration& other, double upgradeValue, std::int32_t price)
    : largeIcon(other.LargeIcon()),
      mediumIcon(other.MediumIcon()),
      smallIcon(other.SmallIcon()),
      valueUnitKey(other.ValueUnitKey()),
      upgradeValue(upgradeValue),
      price(price) {}

void BadgeLevelData::ApplyJson(const Engine::Json& node) {
  upgradeValue = node["upgrade_value"].ToDouble(upgradeValue);
  price = node["price"].ToInt(price);
}

void BadgeLevelData::Describe(Engine::Fields& field) {
  DescribeIcon(field, "largeIcon", largeIcon);
  DescribeIcon(field, "mediumIcon", mediumIcon);
  DescribeIcon(field, "smallIcon", smallIcon);
  ENGINE_FIELDS(field, valueUnitKey, upgradeValue, price);
}

void BadgeLevelConfiguration::ApplyJson(const Engine::Json&) {
  throw std::logic_error("A badge level with replaced numbers takes no record");
}

}  // namespace Quenvale::GameCore
