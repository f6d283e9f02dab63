#pragma once

#include <cstdint>
#include <limits>
#include <type_traits>
#include <vector>

#include "data/Settings.h"

namespace Quenvale::Emberfield::Model {

// A rule that gives a number for each level, from level 1 on. Numbers are rounded to three digits, as players
// see them.
struct Growth {
  double first = 0;
  double factor = 1;  // from one level to the next
  double step = 0;    // added at each level
  double highest = std::numeric_limits<double>::max();
  std::int32_t levels = 0;

  double At(std::int32_t level) const;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, first, factor, step, highest, levels); }
};

// Rows that many records share, from a file "settings/NAME.json": { "LevelTable": { "rows": ... } }.
class LevelTable final : public Engine::SettingsObject {
 public:
  Engine::Json rows;  // a list or a Growth

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, rows); }
};

// Rows by level. Documents write all of them, a LevelTable's name or, for numbers and power-ups, a Growth:
//
//   "upgradePrices": [10, 12, 15]
//   "upgradePrices": { "first": 10, "factor": 1.25, "levels": 30 }
//   "upgradePrices": "game/growth/ModulePrices"
template <class Row>
struct ByLevel : std::vector<Row> {
  using std::vector<Row>::vector;
};

template <class Row>
concept HasLevel = requires(Row row) {
  row.level;
  row.multiplier;
};

template <class Row>
Row RowAt(const Growth& growth, std::int32_t level) {
  if constexpr (HasLevel<Row>) {
    return {.level = level, .multiplier = static_cast<float>(growth.At(level))};
  } else {
    return static_cast<Row>(growth.At(level));
  }
}

template <class Row>
void DescribeValue(Engine::Field& field, ByLevel<Row>& rows) {
  if (field.IsReading() && field.Given().IsString()) {
    Engine::Settings<LevelTable> table;
    DescribeValue(field, table);
    if (!table) return;
    Engine::Field shared(field, "rows", table->rows);
    return DescribeValue(shared, rows);
  }
  if constexpr (HasLevel<Row> || std::is_arithmetic_v<Row>) {
    if (field.IsReading() && field.Given().IsObject()) {
      Growth growth;
      Engine::DescribeValue(field, growth);
      rows.clear();
      for (std::int32_t level = 1; level <= growth.levels; ++level) rows.push_back(RowAt<Row>(growth, level));
      return;
    }
  }
  Engine::DescribeValue(field, static_cast<std::vector<Row>&>(rows));
}

}  // namespace Quenvale::Emberfield::Model
