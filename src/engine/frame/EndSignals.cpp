#include "frame/EndSignals.h"

#include <csignal>
#include <initializer_list>

namespace Engine::EndSignals {
namespace {

// A signal finds nothing else than a global.
volatile std::sig_atomic_t came = 0;

}  // namespace

void Hear() {
  struct sigaction onSignal {};
  onSignal.sa_handler = [](int) { came = 1; };
  onSignal.sa_flags = static_cast<int>(SA_RESETHAND);
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) sigaction(signal, &onSignal, nullptr);
  // Whoever read what the program prints may be gone already.
  std::signal(SIGPIPE, SIG_IGN);
}

bool Came() {
  return came;
}

}  // namespace Engine::EndSignals
