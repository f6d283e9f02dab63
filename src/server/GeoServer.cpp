// Says in which country an address is. All who ask are on this machine, so it is the server's own.

#include "server/Module.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {
namespace {

// Without an envelope, as such services answer.
Answer FindCountry(const Request& request) {
  const auto country = Engine::Json::Object({{"countryCode", request.setup.region}});
  return Answer::File(country.Text(), "application/json");
}

const Module geo("/geo", "", {{"json/", FindCountry}});

}  // namespace
}  // namespace Quenvale::HomeServer
