#pragma once

#include "events/Stream.h"

namespace Engine {

// A stream whose values its owner sends.
template <class T>
class Subject : public Stream<T> {
 public:
  void OnNext(const T& value) { this->Tell(value); }
  void OnError(std::exception_ptr error) { this->Finish(error); }
  void OnCompleted() { this->Finish(nullptr); }
};

}  // namespace Engine
