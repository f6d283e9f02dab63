#pragma once

#include <filesystem>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

struct sqlite3;
struct sqlite3_stmt;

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
  friend class Transaction;
  struct Close {
    void operator()(sqlite3* opened) const;
  };
  struct Finish {
    void operator()(sqlite3_stmt* prepared) const;
  };
  using Statement = std::unique_ptr<sqlite3_stmt, Finish>;

  void Open(const std::filesystem::path& file);
  // Ready to take its values. Each text is prepared once, since that takes longer than most of them run.
  sqlite3_stmt* Prepare(std::string_view text);
  bool IsInTransaction() const;

  std::unique_ptr<sqlite3, Close> opened;
  std::map<std::string, Statement, std::less<>> statements;
  bool beginsTransaction = false;  // with the next row
};

// All that is written while it lives comes to be with Keep, or not at all. From the first row on that
// somebody asks for, nobody else writes, another program with the same file included. So who needs no rows
// never waits for such a program.
class Transaction {
 public:
  explicit Transaction(Database& database);
  ~Transaction();
  Transaction(const Transaction&) = delete;
  Transaction& operator=(const Transaction&) = delete;

  void Keep();

 private:
  Database& database;
};

}  // namespace Quenvale::HomeServer
