#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string_view>

#include "data/Fields.h"

namespace Quenvale::GameCore {

enum class IconType : std::int32_t { PredefinedIcon = 0, CustomIcon = 1 };

// The picture of a player or a clan. Profiles keep it as {"t": type, "id": number}, or as the text of that,
// and the functions here take it in both forms.
class Icon {
 public:
  virtual ~Icon() = default;

  // Gives the predefined icon 0 if the source can't be read.
  static std::shared_ptr<Icon> Build(const Engine::Json& source);
  static std::shared_ptr<Icon> CreateDefaultIcon();
  // As a field of a record; a record without it gets the predefined icon 0.
  static void Describe(Engine::Fields& field, std::string_view name, std::shared_ptr<Icon>& icon);
  // The original with its new picture, if it is of that type; otherwise another icon. Nothing gives the
  // icon of those who have not chosen yet.
  static std::shared_ptr<Icon> UpdateIcon(std::shared_ptr<Icon> original, const Engine::Json& source);

  virtual IconType Type() const = 0;
  // False, and nothing changes, if the record is of another type.
  virtual bool Update(const Engine::Json& node);
  virtual std::shared_ptr<Icon> Clone() const = 0;
  Engine::Json ToJson() const;

  virtual std::size_t GetHashCode() const = 0;
  virtual bool operator==(const Icon& other) const = 0;
  static bool Equals(const Icon* one, const Icon* other);

 protected:
  virtual void FillJson(Engine::Json& node) const = 0;
};

// One of a fixed set of pictures.
class PredefinedIcon final : public Icon {
 public:
  explicit PredefinedIcon(std::int32_t id = 0) : id(id) {}

  // Of those who have not chosen yet; its id is -1.
  static std::shared_ptr<PredefinedIcon> DefaultIcon();

  std::int32_t Id() const { return id; }
  void SetId(std::int32_t newId);  // ignores negative ones

  IconType Type() const override { return IconType::PredefinedIcon; }
  bool Update(const Engine::Json& node) override;
  std::shared_ptr<Icon> Clone() const override;
  std::size_t GetHashCode() const override;
  bool operator==(const Icon& other) const override;

 protected:
  void FillJson(Engine::Json& node) const override;

 private:
  std::int32_t id;
};

}  // namespace Quenvale::GameCore
