#include "frame/EndSignals.h"

#include <csignal>
#include <initializer_list>

namespace Engine::EndSignals {
namespace {

// A signal handler can only reach global variables.
volatile std::sig_atomic_t came = 0;

}  // namespace

void Hear() {
  struct sigaction onSignal {};
  onSignal.sa_handler = [](int) { came = 1; };
  onSignal.sa_flags = static_cast<int>(SA_RESETHAND);
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) sigaction(signal, &onSignal, nullptr);
  // Printing must not end the program if the reader of its output has ended.
  std::signal(SIGPIPE, SIG_IGN);
}

bool Came() {
  return came;
}

}  // namespace Engine::EndSignals
