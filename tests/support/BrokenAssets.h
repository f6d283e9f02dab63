#pragma once

#include <SDL.h>

#include <exception>
#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "application/Application.h"
#include "data/Assets.h"
#include "data/Settings.h"
#include "pictures/Atlas.h"
#include "pictures/Surface.h"
#include "scene/SceneFile.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "skeletons/Skeleton.h"

// Adds the templates that stand in this one, or in a part of it.
inline void AddUsedTemplates(const Engine::Json& node, std::set<std::string>& used) {
  if (node.Has("use")) used.insert(node["use"].ToString());
  for (const char* children : {"children", "objects"}) {
    for (const Engine::Json& child : node[children].Items()) AddUsedTemplates(child, used);
  }
}

inline std::set<std::string> UsedTemplates() {
  std::set<std::string> used;
  for (const std::string folder : {"templates", "scenes"}) {
    for (const std::string& name : Engine::ListAssets(folder, ".json")) {
      try {
        AddUsedTemplates(Engine::ReadJsonAsset(folder + "/" + name + ".json"), used);
      } catch (const std::exception&) {
        // Whoever builds it says what is wrong.
      }
    }
  }
  return used;
}

// Loads everything in the asset folder of the present application and tells what is wrong, each with its
// file. Nothing of it comes to life.
inline std::string FindBrokenAssets() {
  std::string problems;
  const auto check = [&](const std::string& folder, std::string_view ending,
                         const std::function<void(const std::string& name)>& load) {
    for (const std::string& name : Engine::ListAssets(folder, ending)) {
      try {
        load(name);
      } catch (const std::exception& error) {
        problems += std::string(error.what()) + "\n";
      }
    }
  };
  Engine::SceneObject& stage = Engine::The<Engine::Scenes>().Active().AddObject("stage");
  stage.SetActive(false);

  check("features", ".json",
        [](const std::string& name) { Engine::ReadJsonAsset("features/" + name + ".json"); });
  check("settings", ".json", [](const std::string& name) { Engine::GetSettings(name); });
  check("skeletons", ".json", [](const std::string& name) { Engine::The<Engine::Skeletons>().Get(name); });
  // Those that others use are built with them, since they may leave open what only those can say.
  check("templates", ".json", [&, used = UsedTemplates()](const std::string& name) {
    if (!used.contains(name)) Engine::Template(name).CreateInactive(stage);
  });
  check("scenes", ".json",
        [&](const std::string& name) { Engine::ReadScene(name, stage.AddChild("scene")); });
  check("pictures", ".png",
        [](const std::string& name) { Engine::ReadPng(Engine::AssetPath("pictures/" + name + ".png")); });
  check("sounds", ".wav", [](const std::string& name) {
    SDL_AudioSpec form;
    Uint8* samples = nullptr;
    Uint32 size = 0;
    const std::string file = Engine::AssetPath("sounds/" + name + ".wav");
    if (!SDL_LoadWAV(file.c_str(), &form, &samples, &size))
      throw std::runtime_error(file + ": " + SDL_GetError());
    SDL_FreeWAV(samples);
  });
  return problems;
}
