// What a person does: press, drag, type, look, wait.

#include <cstdio>
#include <stdexcept>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "input/FunctionKeys.h"
#include "input/Input.h"
#include "pictures/Screen.h"
#include "script/ScreenReport.h"
#include "script/ScriptCommand.h"
#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Engine {
namespace {

float ToNumber(std::string_view text) {
  const auto number = ParseDouble(text);
  if (!number) throw std::runtime_error("\"" + std::string(text) + "\" should be a number");
  return static_cast<float>(*number);
}

std::vector<float> ToNumbers(const std::string& arguments, std::size_t count) {
  std::vector<float> numbers;
  for (const std::string_view word : Split(arguments, " ")) {
    if (!word.empty()) numbers.push_back(ToNumber(word));
  }
  if (numbers.size() != count) throw std::runtime_error("it takes " + std::to_string(count) + " numbers");
  return numbers;
}

bool AreTwoNumbers(std::string_view arguments) {
  const auto words = Split(arguments, " ");
  return words.size() == 2 && ParseDouble(words[0]) && ParseDouble(words[1]);
}

// Scripts measure from the upper left, the screen from the lower left.
Vector2 ToScreenPoint(float x, float y) {
  return {x, The<Screen>().Size().y - y};
}

std::string Joined(const std::vector<std::string>& texts) {
  std::string joined;
  for (const std::string& text : texts) joined += (joined.empty() ? "\"" : ", \"") + text + "\"";
  return joined.empty() ? "nothing" : joined;
}

std::string NamesThatTakeTaps() {
  std::vector<std::string> names;
  const Json screen = DescribeScreen();
  for (const Json& object : screen.Items()) {
    if (object["takesTap"].ToBool()) names.push_back(object["path"].ToString());
  }
  return Joined(names);
}

Vector2 FindTapTarget(const std::string& target) {
  if (AreTwoNumbers(target)) {
    const auto place = ToNumbers(target, 2);
    const Vector2 point = ToScreenPoint(place[0], place[1]);
    if (!TakesTap(point)) throw std::runtime_error("nothing there takes a tap");
    return point;
  }
  const auto found = FindShown(target);
  for (auto object = found.rbegin(); object != found.rend(); ++object) {
    if (const auto point = FindTapPoint(**object)) return *point;
  }
  const char* reason = found.empty() ? "there is no such object" : "it is hidden, covered or locked";
  throw std::runtime_error(std::string(reason) + "; these take a tap: " + NamesThatTakeTaps());
}

Task<> WaitSeconds(std::string seconds) {
  co_await RealSeconds(ToNumber(seconds));
}

Task<> WaitForText(std::string arguments) {
  const auto last = arguments.rfind(' ');
  if (last == std::string::npos) throw std::runtime_error("it takes a text and a number of seconds");
  const std::string text(Trim(std::string_view(arguments).substr(0, last)));
  const double end = The<Clock>().RealTime() + static_cast<double>(ToNumber(arguments.substr(last + 1)));
  while (true) {
    const auto texts = AllShownTexts();
    for (const std::string& shown : texts) {
      if (shown.find(text) != std::string::npos) co_return;
    }
    if (The<Clock>().RealTime() >= end) throw std::runtime_error("the screen shows " + Joined(texts));
    co_await NextFrame();
  }
}

Task<> Tap(std::string target) {
  const Vector2 point = FindTapTarget(target);
  The<Input>().Press(0, point);
  co_await NextFrame();
  The<Input>().Release(0, point);
  co_await NextFrame();
}

Task<> Drag(std::string arguments) {
  const auto numbers = ToNumbers(arguments, 5);
  const Vector2 from = ToScreenPoint(numbers[0], numbers[1]);
  const Vector2 to = ToScreenPoint(numbers[2], numbers[3]);
  const double start = The<Clock>().RealTime();
  The<Input>().Press(0, from);
  for (float share = 0; share < 1;) {
    co_await NextFrame();
    const auto passed = static_cast<float>(The<Clock>().RealTime() - start);
    share = passed < numbers[4] ? passed / numbers[4] : 1;
    The<Input>().Move(0, Lerp(from, to, share));
  }
  co_await NextFrame();
  The<Input>().Release(0, to);
  co_await NextFrame();
}

Task<> PressKey(std::string key) {
  const auto number = key.starts_with('F') ? ParseInt(key.substr(1)) : std::nullopt;
  if (number) {
    The<FunctionKeys>().Pressed.Raise(*number);
  } else if (key == "back") {
    The<Input>().PressBack();
  } else if (key == "enter") {
    The<Input>().PressKey(EditKey::Enter);
  } else {
    throw std::runtime_error("the keys are \"back\", \"enter\" and \"F1\" to \"F12\"");
  }
  co_await NextFrame();
}

Task<> Type(std::string text) {
  if (!The<Input>().Focus()) throw std::runtime_error("no text field has the focus");
  The<Input>().Type(std::move(text));
  co_await NextFrame();
}

Task<> SaveScreenshot(std::string file) {
  The<Screen>().Save(file);
  co_return;
}

Task<> PrintTree(std::string nameOrPath) {
  std::puts(DescribeScreen(nameOrPath).IndentedText().c_str());
  std::fflush(stdout);
  co_return;
}

Task<> PauseSeconds(std::string seconds) {
  The<FrameLoop>().PauseFor(ToNumber(seconds));
  co_await NextFrame();
}

Task<> QuitProgram(std::string) {
  The<FrameLoop>().Quit();
  co_await NextFrame();
}

const ScriptCommand wait("wait", "SECONDS: lets real time pass", WaitSeconds);
const ScriptCommand until("until", "TEXT SECONDS: waits until the screen shows the text", WaitForText);
const ScriptCommand tap("tap", "NAME or X Y: presses and releases", Tap);
const ScriptCommand drag("drag", "X1 Y1 X2 Y2 SECONDS", Drag);
const ScriptCommand key("key", "back|enter|F1|...|F12", PressKey);
const ScriptCommand type("type", "TEXT: into the field that has the focus", Type);
const ScriptCommand shot("shot", "FILE: writes the screen as PNG", SaveScreenshot);
const ScriptCommand tree("tree", "[NAME]: prints what is visible as JSON", PrintTree);
const ScriptCommand pause("pause", "SECONDS: sends the game to the background", PauseSeconds);
const ScriptCommand quit("quit", "leaves, as the window's close button does", QuitProgram);

}  // namespace
}  // namespace Engine
