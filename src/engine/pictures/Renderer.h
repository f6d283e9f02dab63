#pragma once

#include <SDL2/SDL_render.h>

#include <span>
#include <vector>

namespace Engine {

// Draws onto a window or a surface. A frame is collected first, and drawn only if it differs from the one
// that is shown already: a still picture costs next to nothing. Places are output points, from the top left.
class Renderer {
 public:
  explicit Renderer(SDL_Renderer* own);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  SDL_Renderer* Get() const { return renderer; }
  bool IsSoftware() const { return isSoftware; }

  void BeginFrame();
  // Holds for what is added next.
  void SetClip(const SDL_Rect& newClip) { clip = newClip; }
  // Without indices, each three vertices are a triangle. Without a texture, plain colours.
  void AddTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices, std::span<const int> indices);
  void AddRectangle(SDL_Texture* texture, const SDL_Rect& source, const SDL_Rect& target, SDL_Color color);
  // False if the last frame was the same, and so nothing had to be drawn.
  bool EndFrame(bool isNeeded);

  // Whoever changes or destroys a texture says so before: what was added until then is drawn as it was.
  void BeforeTextureChange();

 private:
  struct Stroke {
    SDL_Texture* texture;
    SDL_Rect clip;
    SDL_Rect source, target;  // of a rectangle, which has no vertices
    SDL_Color color;
    int vertexCount, indexCount;
    int noGap;  // fills it up: strokes are compared by their bytes
  };
  struct Frame {
    std::vector<Stroke> strokes;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;

    bool operator==(const Frame& other) const;
    void Clear();
  };

  void DrawCollected();
  void DrawRectangle(const Stroke& stroke);

  SDL_Renderer* renderer;
  bool isSoftware;
  SDL_Rect clip{};
  Frame frame;
  Frame shown;
  bool isBegun = false;             // some of the frame is drawn already
  bool haveTexturesChanged = true;  // since the last frame
};

}  // namespace Engine
