#include "server/Misbehaviour.h"

#include <chrono>

namespace Quenvale::HomeServer {

void Misbehaviours::Begin(Misbehaviour misbehaviour, const std::string& path) {
  const std::lock_guard lock(mutex);
  byPath[path] = misbehaviour;
  changed.notify_all();
}

void Misbehaviours::End() {
  const std::lock_guard lock(mutex);
  byPath.clear();
  changed.notify_all();
}

std::optional<Misbehaviour> Misbehaviours::Find(const std::string& path) const {
  const std::lock_guard lock(mutex);
  return FindLocked(path);
}

std::optional<Misbehaviour> Misbehaviours::FindLocked(const std::string& path) const {
  for (const std::string& known : {path, std::string()}) {
    if (const auto found = byPath.find(known); found != byPath.end()) return found->second;
  }
  return std::nullopt;
}

void Misbehaviours::Wait(const std::string& path, Misbehaviour misbehaviour) {
  std::unique_lock lock(mutex);
  const auto isOver = [&] { return FindLocked(path) != misbehaviour; };
  if (misbehaviour.kind == Misbehaviour::Kind::Silent) changed.wait(lock, isOver);
  if (misbehaviour.kind != Misbehaviour::Kind::Late) return;
  changed.wait_for(lock, std::chrono::duration<double>(misbehaviour.number), isOver);
}

}  // namespace Quenvale::HomeServer
