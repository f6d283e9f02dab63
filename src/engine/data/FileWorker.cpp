#include "data/FileWorker.h"

#include <algorithm>
#include <utility>

#include "application/Log.h"

namespace Engine {

FileWorker::FileWorker() : thread([this] { WorkUntilStopped(); }) {}

FileWorker::~FileWorker() {
  {
    const std::lock_guard lock(mutex);
    stopping = true;
  }
  changed.notify_one();
  thread.join();
  for (const Job& job : done) {
    if (job.answer.error) Log::Error("FileWorker", job.answer.error->what());
  }
}

void FileWorker::Read(std::filesystem::path path, Callback callback) {
  Ask([path = std::move(path)] { return ReadFile(path); }, std::move(callback));
}

void FileWorker::Write(std::filesystem::path path, std::string bytes, Callback callback) {
  Ask(
      [path = std::move(path), bytes = std::move(bytes)] {
        ReplaceAtomically(path, bytes);
        return std::string();
      },
      std::move(callback));
}

void FileWorker::Finish() {
  std::unique_lock lock(mutex);
  changed.wait(lock, [this] { return waiting.empty() && !working; });
}

void FileWorker::Ask(std::function<std::string()> work, Callback callback) {
  AskForNewest("", std::move(work), std::move(callback));
}

void FileWorker::AskForNewest(const std::string& name, std::function<std::string()> work, Callback callback) {
  {
    const std::lock_guard lock(mutex);
    const auto older = std::ranges::find(waiting, name, &Job::name);
    const bool replaces = !name.empty() && older != waiting.end();
    Job& job = replaces ? *older : waiting.emplace_back(Job{.name = name});
    job.work = std::move(work);
    if (callback) {
      ++underWay;
      job.callbacks.push_back(std::move(callback));
    }
  }
  changed.notify_one();
}

void FileWorker::DeliverAnswers() {
  std::vector<Job> delivered;
  {
    const std::lock_guard lock(mutex);
    delivered.swap(done);
  }
  for (Job& job : delivered) {
    underWay -= job.callbacks.size();
    for (const Callback& callback : job.callbacks) Guarded("FileWorker", [&] { callback(job.answer); });
    if (job.callbacks.empty() && job.answer.error) Log::Error("FileWorker", job.answer.error->what());
  }
}

void FileWorker::WorkUntilStopped() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [this] { return stopping || !waiting.empty(); });
    if (waiting.empty()) return;
    Job job = std::move(waiting.front());
    waiting.pop_front();
    working = true;

    lock.unlock();
    try {
      job.answer.bytes = job.work();
    } catch (const FileError& error) {
      job.answer.error = error;
    } catch (const std::exception& error) {
      job.answer.error = FileError("work on", "a file", error.what());
    }
    job.work = nullptr;
    lock.lock();
    done.push_back(std::move(job));
    working = false;
    changed.notify_one();
  }
}

}  // namespace Engine
