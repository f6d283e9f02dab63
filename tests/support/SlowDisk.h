#pragma once

#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <thread>

// While it lives each flush of a file or folder takes so long, and is counted. Only one source of a test
// program can include this: it takes the place of the system's own fsync.
class SlowDisk {
 public:
  explicit SlowDisk(int flushMilliseconds) {
    flushes = 0;
    delay = flushMilliseconds;
  }
  ~SlowDisk() { delay = 0; }

  int Flushes() const { return flushes; }

  static int Flush(int file) {
    ++flushes;
    std::this_thread::sleep_for(std::chrono::milliseconds(delay));
    return static_cast<int>(::syscall(SYS_fsync, file));
  }

 private:
  static inline std::atomic<int> delay = 0;
  static inline std::atomic<int> flushes = 0;
};

extern "C" int fsync(int file) {
  return SlowDisk::Flush(file);
}
