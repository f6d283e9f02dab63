#pragma once

#include <string>

#include "libs/catalog/CatalogNamedSprite.h"

namespace Quenvale::GameCore::Features::Alerts {

struct AdditionalInformationAlertParams {
  CatalogReferenceSprite iconSprite;
  std::string applicationNameKey;  // empty: GetApplicationName() is used

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, iconSprite, applicationNameKey); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
