#pragma once

#include <fmt/format.h>

#include <exception>
#include <string_view>
#include <typeinfo>

#include "application/Log.h"
#include "tools/utils/SimpleName.h"

// The log of the services and the router. Messages are texts or anything else that can be formatted, which
// happens only if the log is on. Functions that end in Msg use the type of their first argument as the tag:
//
//   ContextDebug::ErrorMsg(*this, "There is no such route");
namespace ToolsCollection::ContextDebug {

inline constexpr std::string_view ExceptionTag = "Exception";  // for errors without a tag of their own

// Switches the log of the whole program on or off.
void SetDebugState(bool state);
bool IsOn();

template <class Message>
void LogFormat(Engine::LogLevel level, std::string_view tag, const Message& message) {
  if (!IsOn()) return;
  const std::string text = fmt::format("{}", message);
  if (level == Engine::LogLevel::Info) Engine::Log::Info(tag, text);
  if (level == Engine::LogLevel::Warning) Engine::Log::Warning(tag, text);
  if (level == Engine::LogLevel::Error) Engine::Log::Error(tag, text);
}

template <class Message>
void Log(std::string_view tag, const Message& message) {
  LogFormat(Engine::LogLevel::Info, tag, message);
}
template <class Message>
void Warning(std::string_view tag, const Message& message) {
  LogFormat(Engine::LogLevel::Warning, tag, message);
}
template <class Message>
void Error(std::string_view tag, const Message& message) {
  LogFormat(Engine::LogLevel::Error, tag, message);
}
inline void Exception(std::string_view tag, std::string_view message) {
  Error(tag, message);
}
inline void Exception(std::string_view tag, const std::exception& exception) {
  Error(tag, exception.what());
}

template <class Source, class Message>
void LogMsg(const Source& source, const Message& message) {
  Log(SimpleName(typeid(source)), message);
}
template <class Source, class Message>
void WarningMsg(const Source& source, const Message& message) {
  Warning(SimpleName(typeid(source)), message);
}
template <class Source, class Message>
void ErrorMsg(const Source& source, const Message& message) {
  Error(SimpleName(typeid(source)), message);
}
template <class Source>
void ExceptionMsg(const Source& source, const std::exception& exception) {
  ErrorMsg(source, exception.what());
}

}  // namespace ToolsCollection::ContextDebug
