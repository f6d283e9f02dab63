#pragma once

#include <string>

#include "libs/catalog/CatalogNamedSprite.h"

namespace Quenvale::GameCore::Features::Alerts {

// As which game the additional information introduces itself.
struct AdditionalInformationAlertParams {
  CatalogReferenceSprite iconSprite;
  std::string applicationNameKey;  // empty: the name that the texts have anyway

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, iconSprite, applicationNameKey); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
