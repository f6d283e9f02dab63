#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "canvas/Canvas.h"
#include "data/Settings.h"
#include "libs/catalog/CatalogObjectAsset.h"
#include "libs/model/Entity.h"
#include "libs/model/ScriptableEntity.h"
#include "navigation/router/RouterKeys.h"

namespace Emberfield::Services::Router {

// Tells designers which argument a route needs when it is opened.
class RoutArgData final : public CustomEditor::Models::Entity {};

// A screen or panel that the router opens. Its template carries a RoutContainer, a canvas and a canvas group.
// Code knows it by its id; designers and messages by its file.
//
//   { "AlertRoutData": { "id": "8d0f...", "title": "Offline income", "asset": "alerts/OfflineFarm",
//     "hidePrevRout": false, "overrideSortOrder": true, "sortOrder": 200, "staysOnTop": true } }
class RoutData : public CustomEditor::Models::ScriptableEntity {
 public:
  RoutKey Key() const { return Id(); }
  Quenvale::GameCore::CatalogObjectAsset Asset() const { return asset; }
  bool HidePrevRout() const { return hidePrevRout; }  // whether it hides the route below
  Engine::Canvas::Mode RenderMode() const { return renderMode; }
  bool OverrideSortOrder() const { return overrideSortOrder; }
  std::int32_t SortOrder() const { return sortOrder; }
  bool StaysOnTop() const { return staysOnTop; }  // stays on top of the stack; a higher sortOrder covers it
  bool StaysOpen() const { return staysOpen; }    // GoBack and Close don't close it

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template asset;
  bool hidePrevRout = true;
  Engine::Canvas::Mode renderMode = Engine::Canvas::Mode::Overlay;
  bool overrideSortOrder = false;
  std::int32_t sortOrder = 0;
  bool staysOnTop = false;
  bool staysOpen = false;
  std::vector<RoutArgData> routArgs;
};

class BaseRoutData final : public RoutData {};
class AlertRoutData final : public RoutData {};

// Stays open while other routes come and go, such as a bar of tabs.
class GlobalRoutData final : public RoutData {};

// All routes of one folder in "settings/". Documents only name the folder.
class RoutGroupData final {
 public:
  const std::vector<Engine::Settings<RoutData>>& Routs() const { return routs; }

  friend void DescribeValue(Engine::Field& field, RoutGroupData& group);

 private:
  std::string folder;
  std::vector<Engine::Settings<RoutData>> routs;
};

}  // namespace Emberfield::Services::Router
