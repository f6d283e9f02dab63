#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string_view>

#include "data/Fields.h"

namespace Quenvale::GameCore {

enum class IconType : std::int32_t { PredefinedIcon = 0, CustomIcon = 1 };

// The picture of a player or a clan. Its record is {"t": type, "id": number}. Build and UpdateIcon also
// accept the record as a text.
class Icon {
 public:
  virtual ~Icon() = default;

  // Gives the predefined icon 0, like CreateDefaultIcon, if the source can't be read.
  static std::shared_ptr<Icon> Build(const Engine::Json& source);
  static std::shared_ptr<Icon> CreateDefaultIcon();
  // A missing field is read as the predefined icon 0.
  static void Describe(Engine::Fields& field, std::string_view name, std::shared_ptr<Icon>& icon);
  // Updates `original` if the source has the same type; otherwise returns a new icon. Without a readable
  // source, returns PredefinedIcon::DefaultIcon().
  static std::shared_ptr<Icon> UpdateIcon(std::shared_ptr<Icon> original, const Engine::Json& source);

  virtual IconType Type() const = 0;
  // Returns false and changes nothing unless the record has this icon's type.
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

  // An icon with the id -1, for which the default picture is shown.
  static std::shared_ptr<PredefinedIcon> DefaultIcon();

  std::int32_t Id() const { return id; }
  void SetId(std::int32_t newId);  // ignores negative ids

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
