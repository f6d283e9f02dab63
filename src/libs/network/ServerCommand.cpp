#include "libs/network/ServerCommand.h"

#include "text/Numbers.h"

namespace Quenvale::GameCore::Networking {
namespace {

using Engine::Json;

void KeepPlace(Engine::Fields& field, std::initializer_list<std::string_view> names) {
  for (const std::string_view name : names) {
    Json none = nullptr;
    field(name, none);
  }
}

// Takes "[0]" off the end of "ids[0]" and gives the "0"; empty if there is no such end.
std::string_view TakeIndex(std::string_view& name) {
  const std::size_t start = name.rfind('[');
  if (start == std::string_view::npos || !name.ends_with(']')) return {};
  const std::string_view index = name.substr(start + 1, name.size() - start - 2);
  name = name.substr(0, start);
  return index;
}

// Forms list items in order, so any other index is ignored.
void AddItem(Json& record, std::string_view list, std::size_t index, std::string_view member,
             const Json& text) {
  Json& items = record.Member(list);
  if (!items.IsMissing() && !items.IsArray()) return;
  if (index == items.Count()) items.Add(member.empty() ? text : Json::Object());
  if (index + 1 == items.Count() && items.Item(index).IsObject()) items.Item(index).Set(member, text);
}

}  // namespace

void UnlessEmpty(Engine::Fields& field, std::string_view name, std::string& text) {
  if (field.IsReading() || !text.empty()) field(name, text);
}

void AllMembers(Engine::Fields& field, const Json& object) {
  for (const auto& [name, value] : object.Members()) {
    Json sent = value.IsObject() ? Json(value.Text()) : value;
    field(name, sent);
  }
}

void SignatureHere(Engine::Fields& field) {
  KeepPlace(field, {"rand_key", "key"});
}

void CommonFieldsHere(Engine::Fields& field) {
  KeepPlace(field, {"os", "app_version", "rev", "session_id"});
}

Json ToForm(const Json& record) {
  Json form = Json::Object();
  for (const auto& [name, value] : record.Members()) {
    if (value.IsBoolean()) {
      form.Set(name, value.ToBool() ? 1 : 0);
    } else if (value[0].IsObject()) {
      for (std::size_t i = 0; i < value.Count(); ++i) {
        const std::string item = name + "[" + std::to_string(i) + "]";
        for (const auto& [member, text] : value[i].Members()) form.Set(item + "[" + member + "]", text);
      }
    } else if (!value.IsNothing()) {
      form.Set(name, value);
    }
  }
  return form;
}

Json FromForm(const Engine::HttpFields& form) {
  Json record = Json::Object();
  for (const auto& [name, text] : form) {
    std::string_view list = name;
    std::string_view member;
    auto index = Engine::ParseInt(TakeIndex(list));
    if (!index) {  // "filter[0][type]" or "clan[title]"
      list = name;
      member = TakeIndex(list);
      index = Engine::ParseInt(TakeIndex(list));
    }
    if (index && *index >= 0) {
      AddItem(record, list, static_cast<std::size_t>(*index), member, text);
    } else {
      record.Set(name, text);
    }
  }
  return record;
}

}  // namespace Quenvale::GameCore::Networking
