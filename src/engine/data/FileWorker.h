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
  std::string bytes;               // what the work returned, such as the file's content
  std::optional<FileError> error;  // empty if all went well
};

// Reads and writes files on a thread of its own, in the order of the calls. Call it on the main thread, which
// also runs the callbacks. All work is finished before the program ends, but without callbacks.
class FileWorker {
 public:
  using Callback = std::function<void(const FileAnswer&)>;

  FileWorker();
  ~FileWorker();

  void Read(std::filesystem::path path, Callback callback);
  // Replaces the file atomically.
  void Write(std::filesystem::path path, std::string bytes, Callback callback = {});
  // Any other work with files.
  void Ask(std::function<std::string()> work, Callback callback = {});
  // Like Ask, but takes the place of waiting work with the same name, such as an older save. Callbacks of the
  // older work get the new answer.
  void AskForNewest(const std::string& name, std::function<std::string()> work, Callback callback = {});

  // Waits until all work is done. The callbacks only run in the next DeliverAnswers().
  void Finish();

  // Runs the callbacks of all finished work. Called once in each frame.
  void DeliverAnswers();
  // Whether any callback still has to run.
  bool HasWork() const { return underWay > 0; }

 private:
  struct Job {
    std::string name;  // empty if newer work can't replace it
    std::function<std::string()> work;
    std::vector<Callback> callbacks;
    FileAnswer answer;
  };

  void WorkUntilStopped();

  std::size_t underWay = 0;  // callbacks that haven't run yet; only the main thread uses it

  std::mutex mutex;  // guards what follows
  std::condition_variable changed;
  std::deque<Job> waiting;
  std::vector<Job> done;
  bool working = false;
  bool stopping = false;

  std::thread thread;
};

}  // namespace Engine
