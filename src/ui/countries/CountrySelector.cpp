#include "ui/countries/CountrySelector.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::CountrySelection {
namespace {

const Engine::ComponentType<CountrySelector> countrySelectorType;
const Engine::ComponentType<SearchCountrySelector> searchType;

}  // namespace
}  // namespace Quenvale::GameCore::CountrySelection
