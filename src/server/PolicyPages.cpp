// The pages that a player can read before he agrees to anything. Their texts are the maker's.

#include "data/Files.h"
#include "server/Module.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {
namespace {

Answer Page(const Request& request, const char* name) {
  return Answer::File(Engine::ReadFile(request.setup.assetFolder / name), "text/html; charset=utf-8");
}

Answer ShowTerms(const Request& request) {
  return Page(request, "terms.html");
}
Answer ShowPrivacy(const Request& request) {
  return Page(request, "privacy.html");
}

const Module pages("", "", {{"terms", ShowTerms}, {"privacy", ShowPrivacy}});

}  // namespace
}  // namespace Quenvale::HomeServer
