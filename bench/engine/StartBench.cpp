// How long the program takes to start, show its first frame and quit, compared with a program that does
// nothing. Only StartInWindow needs a display.

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

void RunCommand(benchmark::State& state, const std::string& command) {
  for (auto _ : state) {
    if (std::system(command.c_str()) != 0) return state.SkipWithError("The program failed");
  }
}

void RunProgram(benchmark::State& state, const std::string& options, const std::string& script = "quit") {
  const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
  const std::string program = "'" + (folder / "../emberfield").string() + "'";
  const std::string data = "'" + (folder / "start_data").string() + "'";
  RunCommand(state,
             "printf '" + script + "\\n' | " + program + " --script - --data " + data + options + " 2>/dev/null");
}

void StartNothing(benchmark::State& state) {
  RunCommand(state, "echo quit | cat >/dev/null");
}
BENCHMARK(StartNothing)->UseRealTime()->Unit(benchmark::kMillisecond);

void StartWithoutWindow(benchmark::State& state) {
  RunProgram(state, " --headless");
}
BENCHMARK(StartWithoutWindow)->UseRealTime()->Unit(benchmark::kMillisecond);

// The next two run until the battle can be played.
constexpr const char* kPlay = "until Stage 60\nquit";

void StartToPlay(benchmark::State& state) {
  RunProgram(state, " --headless", kPlay);
}
BENCHMARK(StartToPlay)->UseRealTime()->Unit(benchmark::kMillisecond);

void StartToPlayWithoutServer(benchmark::State& state) {
  RunProgram(state, " --headless --server none", kPlay);
}
BENCHMARK(StartToPlayWithoutServer)->UseRealTime()->Unit(benchmark::kMillisecond);

void StartInWindow(benchmark::State& state) {
  if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) {
    return state.SkipWithError("There is no display");
  }
  RunProgram(state, "");
}
BENCHMARK(StartInWindow)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
