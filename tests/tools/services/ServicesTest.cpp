/*
 * Small services with configurations and installers are followed from setup to lookup. An
 * installer read from the settings makes its service in Install and starts it in Init, after which
 * the service is found by its interfaces in a root of the ServiceLocator. Roots can depend on one
 * another, so a search that finds nothing in one goes on in the next.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "application/Application.h"
#include "support/Await.h"
#include "tools/services/ConfigsProvider.h"
#include "tools/services/LazyInject.h"

namespace {

using namespace ToolsCollection;

struct ISing {
  virtual ~ISing() = default;
  virtual std::string Sing() const = 0;
};
struct IFly {
  virtual ~IFly() = default;
};

class BirdConfig final : public ScriptableConfig {
 public:
  std::string song;
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, song); }
};
const Engine::SettingsType<BirdConfig> birdConfigType;

// Implements decides under which types the service can be found: by ISing and IFly, but not by
// Bird itself.
class Bird final : public Service<BirdConfig>, public Implements<ISing, IFly> {
 public:
  using Service::Service;
  // A missing configuration isn't an exception here; Init just reports that the service didn't
  // start.
  Engine::Task<bool> Init() override { return config ? Inited() : NotInited(); }
  std::string Sing() const override { return config ? config->song : "..."; }
};
class BirdInstaller : public ServiceInstaller<Bird, BirdConfig> {};
const Engine::SettingsType<BirdInstaller> birdInstallerType;
class EarlyBirdInstaller : public BirdInstaller {
 public:
  static void Reflect(Tools::Members<EarlyBirdInstaller>& member) { member.Is(InstallerOrderAttribute(0)); }
};
const Engine::SettingsType<EarlyBirdInstaller> earlyBirdInstallerType;
const Tools::ReflectedType<EarlyBirdInstaller> earlyBirdInstaller;
class LateBirdInstaller final : public EarlyBirdInstaller {};
const Engine::SettingsType<LateBirdInstaller> lateBirdInstallerType;

class NestState final : public ServiceState<BirdConfig> {
 public:
  using ServiceState::ServiceState;
  int eggs = 0;
  // Nest has no Init of its own, so its 3 eggs show that the inherited Init of the service also
  // runs that of its state.
  void Init() override { eggs = 3; }
};
class Nest final : public Service<BirdConfig, NestState> {
 public:
  using Service::Service;
  int Eggs() const { return state.eggs; }
};

class ServicesTest : public testing::Test {
 protected:
  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS}};
};

TEST_F(ServicesTest, ARootAsksThoseItDependsOn) {
  const auto core = ServiceLocator::CreateDefaultRoot();
  const auto town = ServiceLocator::CreateRoot("town");
  const auto house = ServiceLocator::CreateRoot("house");
  // A name that is taken gives null, while asking an unknown root throws.
  EXPECT_EQ(ServiceLocator::CreateRoot("town"), nullptr);
  EXPECT_THROW(ServiceLocator::Get<ISing>("village"), std::out_of_range);

  LazyInject<ISing> singer;
  // An empty result must not be remembered: the same object finds the singer once one has been
  // added.
  EXPECT_EQ(singer.Value(), nullptr);
  ServiceLocator::AddInterfaces(std::make_shared<Bird>(nullptr));
  EXPECT_NE(singer.Value(), nullptr);
  EXPECT_EQ(core->Get<Bird>(), nullptr);

  ServiceLocator::SetRootDependency(town, "core");
  ServiceLocator::SetRootDependency(house, "town");
  // Neither house nor town has the service itself; the search goes from house through town to
  // core.
  EXPECT_EQ(ServiceLocator::Get<IFly>("house"), core->Get<IFly>());
  // Roots in a circle must not make the search endless.
  ServiceLocator::SetRootDependency(core, "house");
  EXPECT_EQ(house->Get<int>(), nullptr);

  ServiceLocator::DestroyRoot(town);
  // The house reached core only through town, so it loses the service although core still has it.
  EXPECT_EQ(house->Get<IFly>(), nullptr);
  EXPECT_FALSE(ServiceLocator::HasRoot("town"));
  town->SetRootDependency(core);  // a destroyed root stays empty
  EXPECT_EQ(town->Get<IFly>(), nullptr);
}

TEST_F(ServicesTest, AnInstallerMakesItsServiceOfItsConfiguration) {
  ServiceLocator::CreateDefaultRoot();
  auto& installer = dynamic_cast<Installer&>(Engine::GetSettings("services/lark"));
  EXPECT_TRUE(installer.Enabled());
  EXPECT_EQ(installer.Order(), 3);
  // Install has to come first, since there is no service to start before it.
  EXPECT_THROW(Await(installer.Init()), std::logic_error);
  EXPECT_TRUE(Await(installer.Install()));
  EXPECT_TRUE(Await(installer.Init()));
  EXPECT_EQ(ServiceLocator::Get<ISing>()->Sing(), "tirili");
  // Disposing of the installer doesn't take its service away.
  installer.Dispose();
  EXPECT_EQ(ServiceLocator::Get<ISing>()->Sing(), "tirili");

  // An InstallerOrderAttribute overrides the document, but not for derived classes.
  const auto orderOf = [](auto bird) {
    Engine::ReadStrictly(Engine::Json::Parse(R"({"order": 3})"), bird, "bird");
    return bird.Order();
  };
  EXPECT_EQ(orderOf(EarlyBirdInstaller()), 0);
  EXPECT_EQ(orderOf(LateBirdInstaller()), 3);

  BirdInstaller withoutConfig;
  EXPECT_TRUE(Await(withoutConfig.Install()));
  // Installing works without a configuration, but Bird then declines to start, which the installer
  // passes on as false.
  EXPECT_FALSE(Await(withoutConfig.Init()));

  Nest nest(nullptr);
  EXPECT_TRUE(Await(nest.Init()));
  EXPECT_EQ(nest.Eggs(), 3);
}

TEST_F(ServicesTest, TheProviderGivesConfigurationsByTheirTypes) {
  ServiceLocator::CreateDefaultRoot();
  auto& installer = dynamic_cast<Installer&>(Engine::GetSettings("services/configs"));
  Await(installer.Install());
  EXPECT_TRUE(Await(installer.Init()));
  const auto provider = ServiceLocator::Get<IConfigsProvider>();
  EXPECT_EQ(provider->GetConfig<BirdConfig>()->song, "tirili");
  // The provider doesn't offer its own configuration among the others, so this gives null.
  EXPECT_EQ(provider->GetConfig<ConfigsProviderConfig>(), nullptr);
  EXPECT_THROW(Await(installer.Init()), std::runtime_error);  // all configurations would be there twice
}

}  // namespace
