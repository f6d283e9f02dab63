// Reads and writes the game's balance file, once with Engine::Json and once with the JSON library behind it.

#include <benchmark/benchmark.h>

#include <filesystem>
#include <nlohmann/json.hpp>
#include <string>

#include "data/Files.h"
#include "data/Json.h"

namespace {

std::string Balance() {
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  return Engine::ReadFile(program.parent_path() / "../assets/parameters/main_defaults.json");
}

void CountBytes(benchmark::State& state, const std::string& text) {
  state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(text.size()));
}

void ReadJson(benchmark::State& state) {
  const std::string text = Balance();
  for (auto _ : state) benchmark::DoNotOptimize(Engine::Json::Parse(text));
  CountBytes(state, text);
}
BENCHMARK(ReadJson)->Unit(benchmark::kMicrosecond);

void ReadPlainJson(benchmark::State& state) {
  const std::string text = Balance();
  for (auto _ : state) benchmark::DoNotOptimize(nlohmann::ordered_json::parse(text));
  CountBytes(state, text);
}
BENCHMARK(ReadPlainJson)->Unit(benchmark::kMicrosecond);

void WriteJson(benchmark::State& state) {
  const Engine::Json document = Engine::Json::Parse(Balance());
  for (auto _ : state) benchmark::DoNotOptimize(document.Text());
  CountBytes(state, document.Text());
}
BENCHMARK(WriteJson)->Unit(benchmark::kMicrosecond);

void WritePlainJson(benchmark::State& state) {
  const auto document = nlohmann::ordered_json::parse(Balance());
  for (auto _ : state) benchmark::DoNotOptimize(document.dump());
  CountBytes(state, document.dump());
}
BENCHMARK(WritePlainJson)->Unit(benchmark::kMicrosecond);

}  // namespace
