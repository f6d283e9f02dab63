#pragma once

namespace Engine::EndSignals {

// From now on, the program saves before it ends if the system shuts down, somebody interrupts it or its
// terminal is closed. A second signal of the same kind ends it at once.
void Hear();
bool Came();

}  // namespace Engine::EndSignals
