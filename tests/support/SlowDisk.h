#pragma once

#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <thread>

// While a SlowDisk exists, each flush of a file or folder takes this long and is counted. Only one source
// file of a test program can include this header, since it replaces the system's fsync.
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
