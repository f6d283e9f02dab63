#include "Recipe.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <map>
#include <random>
#include <sstream>
#include <stdexcept>
#include <string>

#include "Place.h"

namespace Sounds {
namespace {

constexpr double kLongestSound = 600;  // seconds; a longer sound must be a typing error

struct Pattern {
  std::string instrument;
  double length;  // seconds
  std::vector<Note> notes;
};

Curve ReadCurve(const Place& place, double least, double most) {
  if (!place.IsList()) return {{{0, place.Number(least, most)}}};
  Curve curve;
  for (const Place& item : place.Items()) {
    const auto point = item.Items();
    if (point.size() != 2) item.Fail("should be [seconds, value]");
    const double earliest = curve.points.empty() ? 0 : curve.points.back().first;
    curve.points.emplace_back(point[0].Number(earliest, kLongestSound), point[1].Number(least, most));
  }
  if (curve.points.empty()) place.Fail("needs at least one point");
  return curve;
}

Curve ReadFilter(const Place& place, const std::string& name) {
  if (!place.Has(name)) return {};
  Curve curve = ReadCurve(place[name], 20, 20000);
  for (auto& [seconds, value] : curve.points) value = std::log2(value);
  return curve;
}

Wave ReadWave(const Place& place) {
  static constexpr std::array<std::pair<std::string_view, Wave>, 6> waves = {{{"sine", Wave::Sine},
                                                                              {"triangle", Wave::Triangle},
                                                                              {"square", Wave::Square},
                                                                              {"saw", Wave::Saw},
                                                                              {"noise", Wave::Noise},
                                                                              {"string", Wave::String}}};
  const std::string name = place.Text();
  for (const auto& [known, wave] : waves) {
    if (known == name) return wave;
  }
  place.Fail(fmt::format("\"{}\" is none of sine, triangle, square, saw, noise, string", name));
}

Layer ReadLayer(const Place& place) {
  Layer layer;
  layer.wave = ReadWave(place["wave"]);
  layer.volume = place.Number("volume", layer.volume, 0, 10);
  layer.start = place.Number("start", layer.start, 0, 60);
  layer.attack = place.Number("attack", layer.attack, 0.0005, 60);
  layer.decay = place.Number("decay", layer.decay, 0.001, 60);
  layer.sustain = place.Number("sustain", layer.sustain, 0, 1);
  layer.release = place.Number("release", layer.release, 0.001, 60);
  layer.detune = place.Number("detune", layer.detune, 0, 100);
  if (place.Has("bend")) layer.bend = ReadCurve(place["bend"], -60, 60);
  layer.lowPass = ReadFilter(place, "lowPass");
  layer.highPass = ReadFilter(place, "highPass");
  place.CheckNothingElse();
  return layer;
}

// Reads what a single sound and an instrument in a piece of music have in common.
Instrument ReadInstrument(const Place& place) {
  Instrument instrument;
  for (const Place& layer : place["layers"].Items()) instrument.layers.push_back(ReadLayer(layer));
  instrument.volume = place.Number("volume", instrument.volume, 0, 10);
  instrument.pan = place.Number("pan", instrument.pan, -1, 1);
  instrument.reverb = place.Number("reverb", instrument.reverb, 0, 1);
  if (place.Has("echo")) {
    const Place echo = place["echo"];
    instrument.echoTime = echo["time"].Number(0.01, 5);
    instrument.echoVolume = echo["volume"].Number(0, 0.8);
    echo.CheckNothingElse();
  }
  return instrument;
}

// "A4" is 440 Hz; "#" and "b" stand between the letter and the octave.
double ReadPitch(const Place& place, std::string_view name) {
  static constexpr std::array<int, 7> semitones = {9, 11, 0, 2, 4, 5, 7};  // from A to G, above C
  std::size_t at = 1;
  int semitone = 0;
  if (name.size() > 1 && (name[1] == '#' || name[1] == 'b')) semitone = name[at++] == '#' ? 1 : -1;
  const bool right =
      name.size() == at + 1 && name[0] >= 'A' && name[0] <= 'G' && name[at] >= '0' && name[at] <= '8';
  if (!right) place.Fail(fmt::format("\"{}\" is no note like A4, F#3 or Bb5", name));
  semitone += semitones[name[0] - 'A'] + 12 * (name[at] - '0');
  return 440 * std::exp2((semitone - 57) / 12.0);
}

// Each text in "notes" has a word for each step: "D4", "E4+G4", "." for silence, "-" to hold the last notes.
Pattern ReadPattern(const Place& place, double beat) {
  Pattern pattern{place["instrument"].Text(), 0, {}};
  const double step = place.Number("step", 1, 0.0625, 64) * beat;
  const double volume = place.Number("volume", 1, 0, 10);
  std::size_t sounding = 0;  // the number of notes that a "-" would hold
  for (const Place& line : place["notes"].Items()) {
    std::istringstream words(line.Text());
    for (std::string word; words >> word;) {
      if (word == "|") continue;
      if (word == "-") {
        for (std::size_t i = 1; i <= sounding; ++i) pattern.notes[pattern.notes.size() - i].length += step;
      } else {
        sounding = 0;
        std::istringstream chord(word == "." ? "" : word);
        for (std::string name; std::getline(chord, name, '+'); ++sounding) {
          pattern.notes.push_back({ReadPitch(line, name), pattern.length, step, volume});
        }
      }
      pattern.length += step;
    }
  }
  if (pattern.length == 0) place.Fail("has no notes");
  place.CheckNothingElse();
  return pattern;
}

// Nobody plays like a clock: some notes come a little late, some a little softer.
void Loosen(std::vector<Note>& notes, double looseness) {
  std::minstd_rand random;
  const auto chance = [&] { return double(random()) / std::minstd_rand::max(); };
  for (Note& note : notes) {
    note.start += 0.03 * looseness * chance();
    note.volume *= 1 - 0.5 * looseness * chance();
  }
}

// The patterns of a section sound together; shorter ones are repeated. Returns the length of the longest.
double AddSection(const Place& section, const std::map<std::string, Pattern>& patterns, double start,
                  std::map<std::string, Instrument>& instruments) {
  double length = 0;
  for (const Place& name : section.Items()) {
    const auto found = patterns.find(name.Text());
    if (found == patterns.end()) name.Fail(fmt::format("there is no pattern \"{}\"", name.Text()));
    length = std::max(length, found->second.length);
  }
  for (const Place& name : section.Items()) {
    const Pattern& pattern = patterns.at(name.Text());
    const double times = std::round(length / pattern.length);
    if (std::abs(times * pattern.length - length) > 0.001) {
      name.Fail(fmt::format("\"{}\" does not fit a whole number of times into its section", name.Text()));
    }
    for (int time = 0; time < times; ++time) {
      for (Note note : pattern.notes) {
        note.start += start + time * pattern.length;
        instruments.at(pattern.instrument).notes.push_back(note);
      }
    }
  }
  return length;
}

void ReadMusic(const Place& place, Recipe& recipe) {
  const double beat = 60 / place["tempo"].Number(20, 400);

  std::map<std::string, Instrument> instruments;
  std::map<std::string, double> looseness;
  for (const auto& [name, instrument] : place["instruments"].Members()) {
    instruments[name] = ReadInstrument(instrument);
    looseness[name] = instrument.Number("looseness", 0, 0, 1);
    instrument.CheckNothingElse();
  }

  std::map<std::string, Pattern> patterns;
  for (const auto& [name, pattern] : place["patterns"].Members()) {
    const Pattern& read = patterns[name] = ReadPattern(pattern, beat);
    if (!instruments.contains(read.instrument)) {
      pattern["instrument"].Fail(fmt::format("there is no instrument \"{}\"", read.instrument));
    }
  }

  double length = 0;
  for (const Place& section : place["sections"].Items()) {
    length += AddSection(section, patterns, length, instruments);
    if (length > kLongestSound) section.Fail("the music grows longer than ten minutes");
  }
  for (auto& [name, instrument] : instruments) {
    Loosen(instrument.notes, looseness[name]);
    recipe.instruments.push_back(std::move(instrument));
  }
  if (place.Flag("loop")) recipe.loopLength = length;
}

}  // namespace

double Curve::At(double seconds) const {
  const auto next =
      std::find_if(points.begin(), points.end(), [&](auto& point) { return point.first > seconds; });
  if (next == points.begin()) return points.front().second;
  const auto last = next - 1;
  if (next == points.end()) return last->second;
  const double way = (seconds - last->first) / (next->first - last->first);
  return last->second + way * (next->second - last->second);
}

Recipe ReadRecipe(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("can't be read");
  const nlohmann::json json = nlohmann::json::parse(stream);
  const Place place(json, "");

  Recipe recipe;
  recipe.hall = place.Number("hall", recipe.hall, 0.1, 10);
  recipe.saturation = place.Number("saturation", recipe.saturation, 0, 10);
  recipe.loudness = place["loudness"].Number(-60, 0);
  if (place.Has("sections")) {
    ReadMusic(place, recipe);
  } else {
    Instrument instrument = ReadInstrument(place);
    const double pitch = place.Has("note") ? ReadPitch(place["note"], place["note"].Text()) : 440;
    const bool held =
        std::ranges::any_of(instrument.layers, [](const Layer& layer) { return layer.sustain > 0; });
    instrument.notes = {{pitch, 0, held ? place["length"].Number(0.001, 60) : 0, 1}};
    recipe.instruments.push_back(std::move(instrument));
  }
  place.CheckNothingElse();
  return recipe;
}

}  // namespace Sounds
