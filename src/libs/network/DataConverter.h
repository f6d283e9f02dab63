#pragma once

#include <memory>
#include <utility>

#include "core/results/Callbacks.h"
#include "core/results/DelegateUtils.h"
#include "data/Fields.h"
#include "data/Json.h"

namespace Quenvale::GameCore::Networking {

// Turns the "response" of an answer into a typed result. Subclasses say how.
template <class T>
class DataConverter {
 public:
  using Result = T;

  DataConverter(Block<T> onConvert, FailBlock onFail, T instance = T{})
      : onConvert(std::move(onConvert)), onFail(std::move(onFail)), instance(std::move(instance)) {}
  virtual ~DataConverter() = default;

  void Convert(const Engine::Json& data) {
    if (Convert(instance, data)) {
      DelegateUtils::SafeInvoke(onConvert, instance);
    } else {
      DelegateUtils::SafeInvoke(onFail, kUnknownError, "Parse server answer error");
    }
  }

 protected:
  // Fills or replaces `instance`; false if necessary data is missing.
  virtual bool Convert(T& instance, const Engine::Json& data) = 0;

 private:
  Block<T> onConvert;
  FailBlock onFail;
  T instance;
};

// Converts into any record with a Describe function. Missing or malformed fields keep their defaults.
template <Engine::Described Record>
class RecordConverter final : public DataConverter<Record> {
 public:
  using DataConverter<Record>::DataConverter;

 protected:
  bool Convert(Record& record, const Engine::Json& data) override {
    if (!data.IsObject()) return false;
    Engine::ReadTolerantly(data, record);
    return true;
  }
};

// A new converter as the success callback of a request: ConvertWith<RecordConverter<Clan>>(onSuccess,
// onFail).
template <class Converter, class... Arguments>
Block<const Engine::Json&> ConvertWith(Arguments&&... arguments) {
  const std::shared_ptr<DataConverter<typename Converter::Result>> converter =
      std::make_shared<Converter>(std::forward<Arguments>(arguments)...);
  return [converter](const Engine::Json& data) { converter->Convert(data); };
}

}  // namespace Quenvale::GameCore::Networking
