// Draws the game's frames again without the game, to measure the drawing alone. It is loaded before SDL and
// replaces some of its functions. When the file that REPLAY names begins with "k", it keeps the next frames.
// Then it writes "r" there, and shows these frames forever, forwards and backwards.

#define _GNU_SOURCE
#include <SDL2/SDL.h>
#include <dlfcn.h>
#include <fcntl.h>
#include <stdlib.h>
#include <string.h>
#include <sys/mman.h>

enum { kFrames = 84, kFramesASecond = 60 };  // a drag up and one down

struct Call {
  enum { Clear, DrawColor, Clip, Fill, Copy, ColorMod, AlphaMod, Geometry } kind;
  SDL_Texture* texture;
  SDL_Rect source, target;
  SDL_Color color;
  const SDL_Vertex* vertices;
  const int* indices;
  int vertexCount, indexCount;
};

static struct {
  struct Call* calls;
  int count;
} frames[kFrames];
static int frame = -1;  // the frame that is being kept; -1 before the first
static volatile char* state;

__attribute__((constructor)) static void open_state(void) {
  const int file = open(getenv("REPLAY"), O_RDWR | O_CLOEXEC);
  void* memory = mmap(NULL, 1, PROT_READ | PROT_WRITE, MAP_SHARED, file, 0);
  if (memory != MAP_FAILED) state = memory;
}

#define ORIGINAL(name)                                                    \
  ({                                                                      \
    static __typeof__(&name) original;                                    \
    if (!original) original = (__typeof__(&name))dlsym(RTLD_NEXT, #name); \
    original;                                                             \
  })

static int is_keeping(void) {
  return frame >= 0 && *state == 'k';
}

static void keep(struct Call call) {
  if (!is_keeping()) return;
  const int count = frames[frame].count++;
  frames[frame].calls = realloc(frames[frame].calls, (count + 1) * sizeof call);
  frames[frame].calls[count] = call;
}

static const void* copy_of(const void* data, size_t size) {
  return is_keeping() && data ? memcpy(malloc(size), data, size) : NULL;
}

int SDL_RenderClear(SDL_Renderer* renderer) {
  keep((struct Call){Clear});
  return ORIGINAL(SDL_RenderClear)(renderer);
}

int SDL_SetRenderDrawColor(SDL_Renderer* renderer, Uint8 r, Uint8 g, Uint8 b, Uint8 a) {
  keep((struct Call){DrawColor, .color = {r, g, b, a}});
  return ORIGINAL(SDL_SetRenderDrawColor)(renderer, r, g, b, a);
}

int SDL_RenderSetClipRect(SDL_Renderer* renderer, const SDL_Rect* clip) {
  keep((struct Call){Clip, .target = *clip});
  return ORIGINAL(SDL_RenderSetClipRect)(renderer, clip);
}

int SDL_RenderFillRect(SDL_Renderer* renderer, const SDL_Rect* target) {
  keep((struct Call){Fill, .target = *target});
  return ORIGINAL(SDL_RenderFillRect)(renderer, target);
}

int SDL_RenderCopy(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Rect* source,
                   const SDL_Rect* target) {
  keep((struct Call){Copy, texture, *source, *target});
  return ORIGINAL(SDL_RenderCopy)(renderer, texture, source, target);
}

int SDL_SetTextureColorMod(SDL_Texture* texture, Uint8 r, Uint8 g, Uint8 b) {
  keep((struct Call){ColorMod, texture, .color = {r, g, b}});
  return ORIGINAL(SDL_SetTextureColorMod)(texture, r, g, b);
}

int SDL_SetTextureAlphaMod(SDL_Texture* texture, Uint8 a) {
  keep((struct Call){AlphaMod, texture, .color.a = a});
  return ORIGINAL(SDL_SetTextureAlphaMod)(texture, a);
}

int SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Vertex* vertices,
                       int vertexCount, const int* indices, int indexCount) {
  keep((struct Call){Geometry, texture, .vertices = copy_of(vertices, vertexCount * sizeof *vertices),
                     .indices = copy_of(indices, indexCount * sizeof *indices), .vertexCount = vertexCount,
                     .indexCount = indexCount});
  return ORIGINAL(SDL_RenderGeometry)(renderer, texture, vertices, vertexCount, indices, indexCount);
}

void SDL_DestroyTexture(SDL_Texture* texture) {
  if (frame < 0) ORIGINAL(SDL_DestroyTexture)(texture);
}

static void draw(SDL_Renderer* renderer, const struct Call* call) {
  const SDL_Color color = call->color;
  switch (call->kind) {
    case Clear:
      SDL_RenderClear(renderer);
      break;
    case DrawColor:
      SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
      break;
    case Clip:
      SDL_RenderSetClipRect(renderer, &call->target);
      break;
    case Fill:
      SDL_RenderFillRect(renderer, &call->target);
      break;
    case Copy:
      SDL_RenderCopy(renderer, call->texture, &call->source, &call->target);
      break;
    case ColorMod:
      SDL_SetTextureColorMod(call->texture, color.r, color.g, color.b);
      break;
    case AlphaMod:
      SDL_SetTextureAlphaMod(call->texture, color.a);
      break;
    case Geometry:
      SDL_RenderGeometry(renderer, call->texture, call->vertices, call->vertexCount, call->indices,
                         call->indexCount);
  }
}

static void replay(SDL_Renderer* renderer) {
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  for (int i = 0, step = 1;; i += step) {
    const Uint64 start = SDL_GetTicks64();
    SDL_PumpEvents();
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    for (int call = 0; call < frames[i].count; ++call) draw(renderer, &frames[i].calls[call]);
    SDL_RenderPresent(renderer);
    if (i + step < 0 || i + step == kFrames) step = -step;
    const Uint64 passed = SDL_GetTicks64() - start;
    if (passed < 1000 / kFramesASecond) SDL_Delay(1000 / kFramesASecond - passed);
  }
}

void SDL_RenderPresent(SDL_Renderer* renderer) {
  ORIGINAL(SDL_RenderPresent)(renderer);
  if (!state || *state != 'k' || ++frame < kFrames) return;
  *state = 'r';
  replay(renderer);
}
