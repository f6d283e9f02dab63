#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "application/Application.h"
#include "events/Event.h"
#include "events/Property.h"
#include "events/Subject.h"

namespace {

struct Listener {
  Engine::Lifetime lifetime;
};

TEST(Event, RunsHandlersInOrderAndLeavesOutWhatWasRemovedMeanwhile) {
  Engine::Application application;
  Engine::Event<> event;
  Listener owner;
  std::string heard;
  Engine::Subscription last;
  event.Add(owner, [&] {
    heard += "a";
    last.Remove();
    event.Add(owner, [&] { heard += "n"; });
  });
  event.Add(owner, [&] { heard += "b"; });
  last = event.Add(owner, [&] { heard += "c"; });

  event.Raise();
  EXPECT_EQ(heard, "ab") << "the removed one is silent, the new one waits for the next raise";
  event.Raise();
  EXPECT_EQ(heard, "ababn");
}

TEST(Event, OutlivesItsOwnerAndForgetsDeadListeners) {
  Engine::Application application;
  auto event = std::make_unique<Engine::Event<std::string>>();
  auto listener = std::make_unique<Listener>();
  Listener other;
  std::string heard;
  event->Add(*listener, [&](const std::string& text) {
    heard += text;
    listener.reset();
  });
  event->Add(other, [&](const std::string&) { event.reset(); });
  event->Add(other, [&](const std::string& text) { heard += text; });

  event->Raise("x");
  EXPECT_EQ(heard, "xx");
  EXPECT_EQ(event, nullptr);
}

TEST(Event, AHandlersErrorDoesNotStopTheOthers) {
  Engine::Application application;
  Engine::Event<> event;
  Listener owner;
  int heard = 0;
  event.Add(owner, [] { throw std::runtime_error("broken handler"); });
  event.Add(owner, [&] { ++heard; });
  event.Raise();
  EXPECT_EQ(heard, 1);
}

TEST(Stream, PropertyTellsItsValueAtOnceAndEachChange) {
  Engine::Application application;
  Engine::Property<int> gold(5);
  Listener owner;
  std::string heard;
  gold.Subscribe(owner, [&](int value) { heard += std::to_string(value) + " "; });
  gold.SetValue(5);
  gold.SetValue(6);
  gold.SetAndNotify(6);
  EXPECT_EQ(heard, "5 6 6 ");
}

TEST(Stream, SaysNothingAfterItsEnd) {
  Engine::Application application;
  Engine::Subject<int> stream;
  Listener owner;
  std::string heard;
  const auto subscribe = [&] {
    stream.Subscribe(owner, [&](int value) { heard += std::to_string(value); }, {}, [&] { heard += "."; });
  };
  subscribe();
  stream.OnNext(1);
  stream.OnCompleted();
  stream.OnNext(2);
  subscribe();
  EXPECT_EQ(heard, "1..");
}

}  // namespace
