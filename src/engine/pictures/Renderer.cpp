#include "pictures/Renderer.h"

#include <cstring>
#include <type_traits>
#include <utility>

namespace Engine {
namespace {

template <class T>
bool AreSameBytes(const std::vector<T>& a, const std::vector<T>& b) {
  return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(T)) == 0);
}

}  // namespace

Renderer::Renderer(SDL_Renderer* own) : renderer(own) {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(renderer, &info);
  isSoftware = (info.flags & SDL_RENDERER_SOFTWARE) != 0;
  SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

Renderer::~Renderer() {
  SDL_DestroyRenderer(renderer);
}

void Renderer::BeginFrame() {
  frame.Clear();
  isBegun = false;
}

void Renderer::AddTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices,
                            std::span<const int> indices) {
  frame.strokes.push_back({.texture = texture,
                           .clip = clip,
                           .vertexCount = static_cast<int>(vertices.size()),
                           .indexCount = static_cast<int>(indices.size())});
  frame.vertices.insert(frame.vertices.end(), vertices.begin(), vertices.end());
  frame.indices.insert(frame.indices.end(), indices.begin(), indices.end());
}

void Renderer::AddRectangle(SDL_Texture* texture, const SDL_Rect& source, const SDL_Rect& target,
                            SDL_Color color) {
  frame.strokes.push_back(
      {.texture = texture, .clip = clip, .source = source, .target = target, .color = color});
}

bool Renderer::EndFrame(bool isNeeded) {
  const bool isWhole = !isBegun;
  const bool isDrawn = isNeeded || !isWhole || haveTexturesChanged || frame != shown;
  if (isDrawn) DrawCollected();
  std::swap(frame, shown);
  frame.Clear();
  // Of a frame that was drawn in parts, only the last part is known. So the next frame is drawn in any case.
  haveTexturesChanged = !isWhole;
  return isDrawn;
}

void Renderer::BeforeTextureChange() {
  haveTexturesChanged = true;
  if (frame.strokes.empty()) return;
  DrawCollected();
  frame.Clear();
}

void Renderer::DrawCollected() {
  if (!isBegun) {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    isBegun = true;
  }
  const SDL_Vertex* vertices = frame.vertices.data();
  const int* indices = frame.indices.data();
  for (const Stroke& stroke : frame.strokes) {
    SDL_RenderSetClipRect(renderer, &stroke.clip);
    if (stroke.vertexCount == 0) {
      DrawRectangle(stroke);
      continue;
    }
    SDL_RenderGeometry(renderer, stroke.texture, vertices, stroke.vertexCount,
                       stroke.indexCount > 0 ? indices : nullptr, stroke.indexCount);
    vertices += stroke.vertexCount;
    indices += stroke.indexCount;
  }
}

void Renderer::DrawRectangle(const Stroke& stroke) {
  const SDL_Color color = stroke.color;
  if (!stroke.texture) {
    SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
    SDL_RenderFillRect(renderer, &stroke.target);
    return;
  }
  SDL_SetTextureColorMod(stroke.texture, color.r, color.g, color.b);
  SDL_SetTextureAlphaMod(stroke.texture, color.a);
  SDL_RenderCopy(renderer, stroke.texture, &stroke.source, &stroke.target);
  SDL_SetTextureColorMod(stroke.texture, 255, 255, 255);
  SDL_SetTextureAlphaMod(stroke.texture, 255);
}

bool Renderer::Frame::operator==(const Frame& other) const {
  static_assert(std::has_unique_object_representations_v<Stroke>);
  return AreSameBytes(strokes, other.strokes) && AreSameBytes(vertices, other.vertices) &&
         AreSameBytes(indices, other.indices);
}

void Renderer::Frame::Clear() {
  strokes.clear();
  vertices.clear();
  indices.clear();
}

}  // namespace Engine
