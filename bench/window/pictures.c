// What a game needs at least: opens a window like the game's, reads the pictures whose files it is given,
// draws them all, and says "[]" as the game's script does. Then it waits, so that somebody can look at its
// memory.

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

static void* check(void* made) {
  if (made) return made;
  fprintf(stderr, "%s\n", SDL_GetError());
  exit(1);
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
    SDL_Surface* pixels = check(IMG_Load(files[i]));
    SDL_Texture* texture = check(SDL_CreateTextureFromSurface(renderer, pixels));
    SDL_FreeSurface(pixels);
    SDL_RenderCopy(renderer, texture, NULL, NULL);
  }
  SDL_RenderPresent(renderer);
  puts("[]");
  fflush(stdout);
  for (SDL_Event event; SDL_WaitEvent(&event) && event.type != SDL_QUIT;) {
  }
  return 0;
}
