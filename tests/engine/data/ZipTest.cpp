#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "data/Digest.h"
#include "data/Files.h"
#include "data/Zip.h"
#include "support/ScratchFolder.h"

namespace {

using Engine::ZipArchive;
using Engine::ZipError;

// Sets the mode of the only entry in an archive's directory to that of a link.
std::string MadeALink(std::string archive) {
  const std::size_t entry = archive.find("PK\x01\x02");
  archive[entry + 5] = 3;                         // made on a Unix system
  archive.replace(entry + 40, 2, "\xFF\xA1", 2);  // upper half of the attributes: S_IFLNK | 0777
  return archive;
}

TEST(Zip, PacksAndUnpacks) {
  const ScratchFolder scratch;
  const std::string large(100'000, 'x');
  const std::string bytes =
      Engine::PackZip({{"base.json", "{}"}, {"Resources/жар/a.txt", large}, {"empty", ""}});
  EXPECT_LT(bytes.size(), 2000u) << "packed small";

  const ZipArchive archive = ZipArchive::FromBytes(bytes);
  ASSERT_EQ(archive.Entries().size(), 3u);
  EXPECT_EQ(archive.Entries()[1].name, "Resources/жар/a.txt");
  EXPECT_EQ(archive.Read("base.json"), "{}");
  EXPECT_THROW(archive.Read("Resources/жар/a.txt", 99'999), ZipError);
  EXPECT_THROW(archive.Read("none"), ZipError);

  archive.Unpack(scratch.path / "new");
  EXPECT_EQ(Engine::ReadFile(scratch.path / "new/Resources/жар/a.txt"), large);
  EXPECT_EQ(Engine::ReadFile(scratch.path / "new/empty"), "");
}

TEST(Zip, RefusesWhatWouldLandElsewhereAndWritesNothingOfIt) {
  const ScratchFolder scratch;
  const auto folder = scratch.path / "inside";
  const std::string absolute = (scratch.path / "absolute").string();
  for (const std::string& name : {std::string("../out"), std::string("a/../../out"), absolute}) {
    const ZipArchive archive = ZipArchive::FromBytes(Engine::PackZip({{"good", "1"}, {name, "2"}}));
    EXPECT_THROW(archive.Unpack(folder), ZipError) << name;
  }
  EXPECT_THROW(ZipArchive::FromBytes(MadeALink(Engine::PackZip({{"link", "/etc"}}))).Unpack(folder),
               ZipError);
  EXPECT_TRUE(Engine::ListFolder(scratch.path).empty());
}

TEST(Zip, UnpacksNoMoreThanThereIsRoomFor) {
  const ScratchFolder scratch;
  const std::string file(1000, 'x');
  const ZipArchive archive = ZipArchive::FromBytes(Engine::PackZip({{"a", file}, {"b", file}, {"c", file}}));
  EXPECT_THROW(archive.Unpack(scratch.path / "less", 2999), ZipError);
  archive.Unpack(scratch.path / "enough", 3000);

  std::vector<Engine::ZipFile> many;
  for (std::size_t i = 0; i <= ZipArchive::kMostFiles; ++i) many.push_back({std::to_string(i), ""});
  EXPECT_THROW(ZipArchive::FromBytes(Engine::PackZip(many)).Unpack(scratch.path / "many"), ZipError);
  EXPECT_FALSE(std::filesystem::exists(scratch.path / "many"));
}

TEST(Zip, RefusesDamagedArchives) {
  std::string bytes = Engine::PackZip({{"a", std::string(1000, 'x') + "yz"}});
  EXPECT_THROW(ZipArchive::FromBytes(""), ZipError);
  EXPECT_THROW(ZipArchive::FromBytes(bytes.substr(0, bytes.size() / 2)), ZipError);
  bytes[34] ^= 0x55;  // in the packed bytes of the entry
  EXPECT_THROW(ZipArchive::FromBytes(bytes).Read("a"), ZipError);
}

TEST(Digest, GivesTheKnownOnes) {
  EXPECT_EQ(Engine::Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Engine::Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Engine::Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

}  // namespace
