#include "data/Fields.h"

#include <algorithm>
#include <stdexcept>

#include "text/Numbers.h"

namespace Engine {
namespace {

std::string_view NameOfKind(const Json& json) {
  switch (json.GetKind()) {
    case Json::Kind::Missing:
      return "missing";
    case Json::Kind::Null:
      return "null";
    case Json::Kind::Boolean:
      return "true or false";
    case Json::Kind::Integer:
    case Json::Kind::Double:
      return "a number";
    case Json::Kind::String:
      return "a text";
    case Json::Kind::Array:
      return "a list";
    case Json::Kind::Object:
      return "an object";
  }
  return "unknown";
}

}  // namespace

void FieldContext::AddProblem(std::string_view place, std::string_view problem) {
  std::string line = document;
  if (!line.empty() && !place.empty()) line += ": ";
  line += place;
  if (!line.empty()) line += ": ";
  problems.push_back(line.append(problem));
}

void FieldContext::ThrowProblems() const {
  if (problems.empty()) return;
  std::string text;
  for (const std::string& problem : problems) text += (text.empty() ? "" : "\n") + problem;
  throw std::runtime_error(text);
}

std::string Field::Place() const {
  if (!above) return std::string(name);
  const std::string before = above->Place();
  return before.empty() ? std::string(name) : before + "." + std::string(name);
}

void Field::AddWrongKind(std::string_view expected) const {
  // A member that is null counts as missing, which is no problem.
  const bool isMember = above && above->source && above->source->IsObject();
  if (!context.IsStrict() || (isMember && source->IsNull())) return;
  AddProblem("is " + std::string(NameOfKind(*source)) + ", but should be " + std::string(expected));
}

std::string Between::Text() const {
  if (*this == AtLeast(lowest)) return "at least " + NumberText(lowest);
  return "from " + NumberText(lowest) + " to " + NumberText(highest);
}

Fields::Fields(Field& record) : record(record) {}

Fields::~Fields() {
  if (!IsReading() || !record.Context().RefusesUnknownFields()) return;
  for (const auto& [name, given] : record.Given().Members()) {
    if (std::find(asked.begin(), asked.end(), name) == asked.end())
      record.AddProblem("has no field \"" + name + "\"");
  }
}

void Fields::AddRefused(std::string_view name, const Between& allowed) const {
  const Json& given = record.Given()[name];
  Field(record, name, given).AddProblem("is " + given.Text() + ", but should be " + allowed.Text());
}

void DescribeValue(Field& field, bool& value) {
  if (!field.IsReading()) return field.Write(value);
  if (field.Context().IsStrict() && !field.Given().IsBoolean()) return field.AddWrongKind("true or false");
  value = field.Given().ToBool(value);
}

void DescribeValue(Field& field, double& value) {
  if (!field.IsReading()) return field.Write(value);
  if (field.Context().IsStrict() && !field.Given().IsNumber()) return field.AddWrongKind("a number");
  value = field.Given().ToDouble(value);
}

void DescribeValue(Field& field, float& value) {
  double wide = value;
  DescribeValue(field, wide);
  value = static_cast<float>(wide);
}

void DescribeValue(Field& field, std::string& value) {
  if (!field.IsReading()) return field.Write(value);
  if (field.Context().IsStrict() && !field.Given().IsString()) return field.AddWrongKind("a text");
  value = field.Given().ToString(value);
}

void DescribeValue(Field& field, Json& value) {
  if (!field.IsReading()) return field.Write(value);
  value = field.Given();
}

std::int64_t DescribeWhole(Field& field, std::int64_t value, std::int64_t lowest, std::int64_t highest) {
  if (!field.IsReading()) {
    field.Write(value);
    return value;
  }
  if (field.Context().IsStrict() && field.Given().GetKind() != Json::Kind::Integer) {
    field.AddWrongKind("a whole number");
    return value;
  }
  return std::clamp(field.Given().ToInt64(value), lowest, highest);
}

}  // namespace Engine
