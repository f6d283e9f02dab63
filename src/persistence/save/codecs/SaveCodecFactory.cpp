#include "persistence/save/codecs/SaveCodecFactory.h"

#include <stdexcept>

#include "persistence/save/codecs/Base64SaveCodec.h"
#include "persistence/save/codecs/BlowFishSaveCodec.h"

namespace Quenvale::GameCore::Features::Save {

std::unique_ptr<ISaveCodec> SaveCodecFactory::Create(SaveCodecType codecType, const std::string& salt) const {
  switch (codecType) {
    case SaveCodecType::Blowfish:
      return std::make_unique<Codecs::BlowFishSaveCodec>(config.initVector, salt);
    case SaveCodecType::Base64Obsolete:
      return std::make_unique<Codecs::Base64SaveCodec>(config.tagSalt, salt);
  }
  throw std::invalid_argument("Dont use type save codec " + Engine::NameOf(codecType));
}

}  // namespace Quenvale::GameCore::Features::Save
