#include "Products.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>
#include <thread>

namespace Workshop {

namespace {

namespace fs = std::filesystem;

// Changes whenever one of the files does, or this program, which may then make other things of them.
std::string Fingerprint(const std::vector<fs::path>& files) {
  std::string text;
  const auto add = [&](const fs::path& file) {
    text += fmt::format("{} {} {}\n", file.string(), fs::file_size(file),
                        fs::last_write_time(file).time_since_epoch().count());
  };
  add("/proc/self/exe");
  std::ranges::for_each(files, add);
  return text;
}

}  // namespace

Products::Products(fs::path memoryFile) : memoryFile(std::move(memoryFile)) {
  std::ifstream stream(this->memoryFile);
  const auto memory = nlohmann::json::parse(stream, nullptr, false);
  if (!memory.is_object()) return;  // no file yet, or one that was cut off: everything is made

  for (const auto& [name, made] : memory.items()) before[name] = {made.at("from"), made.at("files")};
}

bool Products::IsUpToDate(const std::string& name, const std::string& from) const {
  const auto made = before.find(name);
  return made != before.end() && made->second.from == from &&
         std::ranges::all_of(made->second.files, [](const auto& file) { return fs::exists(file); });
}

bool Products::Make(const std::vector<Product>& products) {
  std::mutex mutex;
  std::atomic<std::size_t> next = 0;
  const auto make = [&](const Product& product) {
    Made made{Fingerprint(product.from), {}};
    if (IsUpToDate(product.name, made.from)) {
      made.files = before.at(product.name).files;
    } else {
      for (const auto& file : product.make()) made.files.push_back(file.string());
    }
    const std::lock_guard lock(mutex);
    now[product.name] = std::move(made);
  };
  const auto work = [&] {
    for (std::size_t i = next++; i < products.size(); i = next++) {
      try {
        make(products[i]);
      } catch (const std::exception& error) {
        const std::lock_guard lock(mutex);
        if (errors.insert(error.what()).second) fmt::print(stderr, "error: {}\n", error.what());
      }
    }
  };
  std::vector<std::thread> workers(std::max(1u, std::thread::hardware_concurrency()));
  for (std::thread& worker : workers) worker = std::thread(work);
  for (std::thread& worker : workers) worker.join();
  return errors.empty();
}

void Products::Finish() {
  // What an earlier run made stays if this one could not replace it, or never came to it.
  if (!errors.empty()) now.merge(before);

  std::set<std::string> wanted;
  for (const auto& [name, made] : now) wanted.insert(made.files.begin(), made.files.end());
  for (const auto& [name, made] : before) {
    for (const auto& file : made.files) {
      if (!wanted.contains(file)) fs::remove(file);
    }
  }

  nlohmann::json memory = nlohmann::json::object();
  for (const auto& [name, made] : now) memory[name] = {{"from", made.from}, {"files", made.files}};
  std::ofstream(memoryFile) << memory.dump(1);
}

}  // namespace Workshop
