#include <benchmark/benchmark.h>

#include <filesystem>
#include <memory>
#include <string>

#include "application/Application.h"
#include "lettering/Fonts.h"
#include "lettering/TextLayout.h"

// Shows a new number in a label, as counters do several times a second: reads the text, finds its glyphs and
// places them. The plain loop only finds a font for each character.

namespace {

constexpr float kWidth = 300;
constexpr float kHeight = 60;

const std::string& Number(int step) {
  static const std::string numbers[] = {"1,234.56 K", "1,234.57 K"};
  return numbers[step % 2];
}

class TextBench : public benchmark::Fixture {
 public:
  void SetUp(const benchmark::State&) override {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    application = std::make_unique<Engine::Application>(
        Engine::Options{.headless = true, .assetFolder = program.parent_path() / "../assets"});
  }
  void TearDown(const benchmark::State&) override { application.reset(); }

 private:
  std::unique_ptr<Engine::Application> application;
};

BENCHMARK_F(TextBench, LookUpTenGlyphs)(benchmark::State& state) {
  const Engine::Fonts& fonts = Engine::The<Engine::Fonts>();
  int step = 0;
  for (auto _ : state) {
    for (const char character : Number(++step)) {
      benchmark::DoNotOptimize(&fonts.FaceOf(static_cast<char32_t>(character), false));
    }
  }
}

void LayOut(benchmark::State& state, const Engine::TextStyle& style) {
  Engine::TextLayout layout;
  int step = 0;
  for (auto _ : state) {
    layout.SetText(Number(++step), style);
    layout.Arrange({kWidth, kHeight});
    benchmark::DoNotOptimize(layout.Glyphs().data());
  }
}

BENCHMARK_F(TextBench, LayOutTenCharacters)(benchmark::State& state) {
  LayOut(state, {});
}

BENCHMARK_F(TextBench, LayOutTenCharactersWithBestFit)(benchmark::State& state) {
  LayOut(state, {.fitsSize = true});
}

}  // namespace
