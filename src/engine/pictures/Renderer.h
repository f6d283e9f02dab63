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
  // Applies to all that is added afterwards.
  void SetClip(const SDL_Rect& newClip) { clip = newClip; }
  // Without indices, each three vertices are a triangle. Without a texture, their colours fill it.
  void AddTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices, std::span<const int> indices);
  void AddRectangle(SDL_Texture* texture, const SDL_Rect& source, const SDL_Rect& target, SDL_Color color);
  // Draws the frame if it has changed or `isNeeded`; false if it wasn't drawn.
  bool EndFrame(bool isNeeded);

  // Call it before a texture is changed or destroyed: what was added until then is drawn with the old one.
  void BeforeTextureChange();

 private:
  struct Stroke {
    SDL_Texture* texture;
    SDL_Rect clip;
    SDL_Rect source, target;  // of a rectangle, which has no vertices
    SDL_Color color;
    int vertexCount, indexCount;
    int noGap;  // leaves no unused bytes, since strokes are compared byte by byte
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
