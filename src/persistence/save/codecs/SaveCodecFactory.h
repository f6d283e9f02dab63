#pragma once

#include <memory>
#include <string>

#include "persistence/save/SaveFeatureConfig.h"
#include "persistence/save/codecs/ISaveCodec.h"

namespace Quenvale::GameCore::Features::Save {

// Makes codecs as the settings want them.
class SaveCodecFactory {
 public:
  explicit SaveCodecFactory(const SaveFeatureConfig& config) : config(config) {}

  std::unique_ptr<ISaveCodec> Create() const { return Create(config.type, config.salt); }
  std::unique_ptr<ISaveCodec> Create(SaveCodecType codecType, const std::string& salt) const;

 private:
  const SaveFeatureConfig& config;
};

}  // namespace Quenvale::GameCore::Features::Save
