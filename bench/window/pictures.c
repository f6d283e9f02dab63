// What a game with these pictures needs at least: opens a window like the game's, reads the given pages of
// atlases, draws them all, and prints "[]" as the game's script does. Then bench/window/run measures its
// memory.

#include <SDL2/SDL.h>
#include <malloc.h>
#include <zstd.h>

static void* check(void* made) {
  if (made) return made;
  fprintf(stderr, "Nothing can be drawn: %s\n", SDL_GetError());
  exit(1);
}

// workshop/assets/Picture.h describes the format.
static SDL_Surface* read_page(const char* file) {
  size_t size = 0;
  char* bytes = check(SDL_LoadFile(file, &size));
  Uint32 start[3];  // width, height, number of colours
  memcpy(start, bytes + 8, sizeof start);
  const size_t pixels = (size_t)start[0] * start[1];
  const size_t unpacked = start[2] ? start[2] * 4 + pixels * 2 : pixels * 4;
  Uint32* content = check(malloc(unpacked));
  ZSTD_decompress(content, unpacked, bytes + 20, size - 20);
  SDL_free(bytes);

  SDL_Surface* page =
      check(SDL_CreateRGBSurfaceWithFormat(0, (int)start[0], (int)start[1], 32, SDL_PIXELFORMAT_RGBA32));
  const Uint16* numbers = (const Uint16*)(content + start[2]);
  Uint32* pixel = page->pixels;
  for (size_t i = 0; i < pixels; ++i) pixel[i] = start[2] ? content[numbers[i]] : content[i];
  free(content);
  return page;
}

int main(int count, char** files) {
  SDL_Init(SDL_INIT_VIDEO);
  SDL_Rect desktop = {0, 0, 1080, 1920};
  SDL_GetDisplayUsableBounds(0, &desktop);
  const int height = desktop.h * 9 / 10;
  SDL_Window* window = check(SDL_CreateWindow("Pictures", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                              height * 9 / 16, height, SDL_WINDOW_RESIZABLE));
  SDL_Renderer* renderer =
      check(SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE));
  for (int i = 1; i < count; ++i) {
    SDL_Surface* page = read_page(files[i]);
    SDL_Texture* texture = check(SDL_CreateTextureFromSurface(renderer, page));
    SDL_FreeSurface(page);
    SDL_RenderCopy(renderer, texture, NULL, NULL);
  }
  SDL_RenderPresent(renderer);
  malloc_trim(0);  // gives back the memory in which the last pages were unpacked
  puts("[]");
  fflush(stdout);
  for (SDL_Event event; SDL_WaitEvent(&event) && event.type != SDL_QUIT;) {
  }
  return 0;
}
