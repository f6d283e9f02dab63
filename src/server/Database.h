#pragma once

#include <filesystem>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

struct sqlite3;

namespace Quenvale::HomeServer {

// What the server knows, in one file. Values only ever reach a statement as its parameters.
class Database {
 public:
  using Values = std::initializer_list<Engine::Json>;

  // Begins anew when the file is damaged, which is kept beside it. Throws when there can't be any.
  explicit Database(const std::filesystem::path& file);

  // The rows, as objects with a member for each column.
  std::vector<Engine::Json> Rows(std::string_view statement, Values values = {});
  // The first of them; missing when there is none.
  Engine::Json Row(std::string_view statement, Values values = {});
  // Statements without parameters, separated by ";".
  void Run(const std::string& statements);

 private:
  struct Close {
    void operator()(sqlite3* opened) const;
  };
  void Open(const std::filesystem::path& file);

  std::unique_ptr<sqlite3, Close> opened;
};

// All that is written while it lives comes to be with Keep, or not at all. Nobody else writes meanwhile,
// another program with the same file included.
class Transaction {
 public:
  explicit Transaction(Database& database);
  ~Transaction();
  Transaction(const Transaction&) = delete;
  Transaction& operator=(const Transaction&) = delete;

  void Keep();

 private:
  Database& database;
  bool kept = false;
};

}  // namespace Quenvale::HomeServer
