#pragma once

namespace Engine::EndSignals {

// From now on the program ends as by its window's close button, and so saves first, when the system shuts
// down, somebody interrupts it or its terminal is closed. Whoever asks a second time need not wait for that.
void Hear();
bool Came();

}  // namespace Engine::EndSignals
