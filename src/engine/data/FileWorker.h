#pragma once

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "data/Files.h"

namespace Engine {

struct FileAnswer {
  std::string bytes;               // what was read
  std::optional<FileError> error;  // none if all went well
};

// Reads and writes files on a thread of its own, one after the other in the order asked for. The answers wait
// for the main thread, on which everything here is called. Writes under way are finished when the program
// ends.
class FileWorker {
 public:
  using Callback = std::function<void(const FileAnswer&)>;

  FileWorker();
  ~FileWorker();

  void Read(std::filesystem::path path, Callback callback);
  // Replaces the file atomically.
  void Write(std::filesystem::path path, std::string bytes, Callback callback = {});
  // Any other work with files; what it gives is the answer's bytes.
  void Ask(std::function<std::string()> work, Callback callback = {});
  // The same for work that makes older work of that name needless: at most one waits, the newest. Who asked
  // for an older one hears how the newest went.
  void AskForNewest(const std::string& name, std::function<std::string()> work, Callback callback = {});

  // Comes back when all that was asked for is done; the answers still wait for the next frame.
  void Finish();

  // The frame calls this; answers to what the callbacks ask for come with a later one.
  void DeliverAnswers();
  // Whether somebody still waits for an answer.
  bool HasWork() const { return underWay > 0; }

 private:
  struct Job {
    std::string name;  // empty if others don't replace it
    std::function<std::string()> work;
    std::vector<Callback> callbacks;
    FileAnswer answer;
  };

  void WorkUntilStopped();

  std::size_t underWay = 0;  // callbacks that were not called; of the main thread alone

  std::mutex mutex;  // guards what follows
  std::condition_variable changed;
  std::deque<Job> waiting;
  std::vector<Job> done;
  bool working = false;
  bool stopping = false;

  std::thread thread;
};

}  // namespace Engine
