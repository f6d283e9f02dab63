#pragma once

#include <signal.h>
#include <sys/resource.h>
#include <unistd.h>

#include <filesystem>
#include <stdexcept>
#include <utility>

// While a FullDisk exists, no file can grow beyond `size`, much as on a full disk.
class FullDisk {
 public:
  explicit FullDisk(rlim_t size) : oldHandler(::signal(SIGXFSZ, SIG_IGN)) {
    ::getrlimit(RLIMIT_FSIZE, &old);
    const rlimit small{size, old.rlim_max};
    ::setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() {
    ::setrlimit(RLIMIT_FSIZE, &old);
    ::signal(SIGXFSZ, oldHandler);
  }

 private:
  rlimit old{};
  void (*oldHandler)(int);
};

// While a LockedFolder exists, its folder has these permissions, even for root.
class LockedFolder {
 public:
  LockedFolder(std::filesystem::path path, int permissions) : folder(std::move(path)) {
    std::filesystem::permissions(folder, std::filesystem::perms(permissions));
    // Root may do everything, so it becomes another user.
    if (user == 0 && ::seteuid(kNobody) != 0) throw std::runtime_error("root can't become somebody else");
  }
  ~LockedFolder() {
    if (::seteuid(user) == 0) std::filesystem::permissions(folder, std::filesystem::perms(0755));
  }

 private:
  static constexpr uid_t kNobody = 65534;
  const std::filesystem::path folder;
  const uid_t user = ::geteuid();
};

struct ReadOnlyFolder : LockedFolder {
  explicit ReadOnlyFolder(std::filesystem::path path) : LockedFolder(std::move(path), 0555) {}
};
struct UnreadableFolder : LockedFolder {
  explicit UnreadableFolder(std::filesystem::path path) : LockedFolder(std::move(path), 0) {}
};
