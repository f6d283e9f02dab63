/*
 * Reads ad network identifiers out of an XML asset, parsing it anew on each call and keeping
 * nothing between calls.
 */
#include "monetisation/ads/attribution/SkAdNetworkXmlFile.h"

#include <pugixml.hpp>
#include <stdexcept>

#include "data/Assets.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

const Engine::SettingsType<SkAdNetworkXmlFile> skAdNetworkXmlFileType;

}  // namespace

std::vector<std::string> SkAdNetworkXmlFile::Identifiers() const {
  pugi::xml_document document;
  const auto result = document.load_string(Engine::ReadAsset(textAsset).c_str());
  // An asset without a root element, such as an empty one, gives an empty list. This test must
  // come first, as the next one would throw for it.
  if (result.status == pugi::status_no_document_element) return {};
  if (!result) throw std::runtime_error(textAsset + " is no XML: " + result.description());

  std::vector<std::string> identifiers;
  for (const auto& entry : document.document_element().select_nodes(".//dict")) {
    // Only the first "string" child counts. A dict that merely encloses others has none, gives an
    // empty text and is passed over.
    const std::string identifier = entry.node().child("string").text().get();
    if (!identifier.empty()) identifiers.push_back(identifier);
  }
  return identifiers;
}

}  // namespace Quenvale::GameCore::Features::Ads
