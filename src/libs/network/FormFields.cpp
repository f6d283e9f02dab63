#include "libs/network/FormFields.h"

#include "text/Numbers.h"

namespace Quenvale::GameCore::Networking {

FormFields ToFormFields(const Engine::Json& data) {
  FormFields fields;
  for (const auto& [key, value] : data.Members()) {
    if (!value.IsArray()) SetField(fields, key, std::optional(PlainText(value)));
    for (std::size_t i = 0; i < value.Items().size(); ++i) {
      const Engine::Json& item = value[i];
      SetField(fields, key + "[" + std::to_string(i) + "]",
               item.IsNothing() ? std::nullopt : std::optional(PlainText(item)));
    }
  }
  return fields;
}

std::string PlainText(const Engine::Json& value) {
  switch (value.GetKind()) {
    case Engine::Json::Kind::Boolean:
      return value.ToBool() ? "True" : "False";
    case Engine::Json::Kind::Double:
      return Engine::NumberText(value.ToDouble());
    case Engine::Json::Kind::String:
      return value.ToString();
    default:
      return value.Text();
  }
}

}  // namespace Quenvale::GameCore::Networking
