#include "data/FileWorker.h"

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
  if (callback) ++underWay;
  {
    const std::lock_guard lock(mutex);
    waiting.push_back({std::move(work), std::move(callback), {}});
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
    if (job.callback) {
      --underWay;
      Guarded("FileWorker", [&] { job.callback(std::move(job.answer)); });
    } else if (job.answer.error) {
      Log::Error("FileWorker", job.answer.error->what());
    }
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
