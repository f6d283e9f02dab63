#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace Workshop {

// Something that the build makes from files.
struct Product {
  std::string name;                                          // unique among all products
  std::vector<std::filesystem::path> from;                   // made again if one of these changed
  std::function<std::vector<std::filesystem::path>()> make;  // gives the files that it wrote
};

// Makes only what changed since the last run, on all cores, and removes what nobody asks for any more.
class Products {
 public:
  // The file in which one run tells the next what it made.
  explicit Products(std::filesystem::path memoryFile);

  // False if some could not be made: their errors are printed, and they are tried again in the next run.
  bool Make(const std::vector<Product>& products);

  // After the last Make: removes what no product needs any more, and tells the next run what was made.
  void Finish();

 private:
  struct Made {
    std::string from;
    std::vector<std::string> files;
  };

  bool IsUpToDate(const std::string& name, const std::string& from) const;

  std::filesystem::path memoryFile;
  std::map<std::string, Made> before;
  std::map<std::string, Made> now;
  std::set<std::string> errors;  // each only once, even if it spoils several products
};

}  // namespace Workshop
