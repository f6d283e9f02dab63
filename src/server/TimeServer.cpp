// Tells the time, and proves that it was this server who did.

#include "data/Digest.h"
#include "server/Module.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {
namespace {

Answer GetTime(const Request& request) {
  const std::string time = std::to_string(request.time);
  const std::string proof = Engine::Md5(time + request.Text("rand_key") + request.setup.timeKey);
  return Engine::Json::Object({{"time", time}, {"out_key", proof}});
}

const Module time("/api", "", {{"gettime", GetTime}});

}  // namespace
}  // namespace Quenvale::HomeServer
