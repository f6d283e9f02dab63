#include "persistence/exchange/Zipper.h"

#include "core/results/Logger.h"
#include "data/Zip.h"

namespace Quenvale::GameCore::Features::SaveExchange {

std::string Zipper::Zip(const std::string& bytes) {
  return Engine::PackZip({{std::string(fileName), bytes}});
}

std::optional<std::string> Zipper::Unzip(std::string archive) {
  try {
    return Engine::ZipArchive::FromBytes(std::move(archive)).Read(fileName);
  } catch (const Engine::ZipError& error) {
    Logger::Exception(error);
    return std::nullopt;
  }
}

}  // namespace Quenvale::GameCore::Features::SaveExchange
