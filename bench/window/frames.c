// Counts the frames that any version of the game shows: it is loaded before SDL and replaces one of its
// functions. The number is at the beginning of the file that FRAME_COUNTER names.

#define _GNU_SOURCE
#include <dlfcn.h>
#include <fcntl.h>
#include <stdint.h>
#include <stdlib.h>
#include <sys/mman.h>

static volatile uint64_t* counter;

__attribute__((constructor)) static void open_counter(void) {
  const int file = open(getenv("FRAME_COUNTER"), O_RDWR | O_CLOEXEC);
  void* memory = mmap(NULL, sizeof *counter, PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
  if (memory != MAP_FAILED) counter = memory;
}

void SDL_RenderPresent(void* renderer) {
  static void (*present)(void*);
  if (!present) present = (void (*)(void*))dlsym(RTLD_NEXT, "SDL_RenderPresent");
  present(renderer);
  if (counter) ++*counter;
}
