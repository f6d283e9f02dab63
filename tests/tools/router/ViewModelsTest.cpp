/*
 * Checks how view models are made and when they are disposed of. They come from a registered
 * factory or else from their own constructors, and a view model that makes others, as GuestsVM
 * does, disposes of them along with itself. Each NameVM notes its name in a shared Names when that
 * happens, so the tests can compare the order.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "application/Application.h"
#include "tools/router/RouterService.h"
#include "tools/utils/VMScroller.h"

namespace {

using namespace ToolsCollection;
using namespace ToolsCollection::Router;

struct Names {
  std::vector<std::string> disposed;
};

class NameVM final : public ViewModel {
 public:
  explicit NameVM(std::string name = "nobody") : name(std::move(name)) {}
  void Dispose() override {
    ViewModel::Dispose();
    Engine::The<Names>().disposed.push_back(name);
  }
  std::string name;
};

class GuestsVM final : public ViewModel {
 public:
  explicit GuestsVM(Engine::ReactiveList<std::string>& names)
      : host(Create<NameVM, std::string>("host")), guests(CreatePool<NameVM, std::string>(names)) {}
  std::shared_ptr<NameVM> host;
  std::shared_ptr<IVMPool<NameVM>> guests;
};

class PoliteFactory final : public VMFactory<NameVM, std::string> {
 public:
  std::shared_ptr<NameVM> Create(const std::string& name) override {
    return std::make_shared<NameVM>("dear " + name);
  }
};

// Makes the inherited Router accessible, so that a test can get the router as a cell does.
class NameCell final : public VMScrollerCell<NameVM> {
 public:
  using VMScrollerCell::Router;
};

class ViewModelsTest : public testing::Test {
 protected:
  ViewModelsTest() {
    ServiceLocator::CreateDefaultRoot();
    ServiceLocator::AddInterfaces(std::make_shared<RouterService>(&config));
  }
  Engine::Application application;
  const RouterConfig config;
};

TEST_F(ViewModelsTest, WithoutAFactoryTheConstructorsServeWithDataAndWithout) {
  IViewModelsModule& viewModels = NameCell::Router().ViewModels();
  EXPECT_EQ(viewModels.GetFactory<NameVM>(), nullptr);  // nothing is registered yet
  viewModels.RegisterFactories({});
  EXPECT_EQ(viewModels.GetFactory<NameVM>()->Create()->name, "nobody");
  EXPECT_EQ((viewModels.GetFactory<NameVM, std::string>()->Create("Ann")->name), "Ann");
  // GuestsVM has no constructor without arguments. The factory is still handed out, and the error
  // comes when it is used.
  EXPECT_THROW(viewModels.GetFactory<GuestsVM>()->Create(), std::logic_error);

  VMFactories factories;
  factories.Add(PoliteFactory());
  EXPECT_THROW(factories.Add(VMFactory<NameVM>()), std::logic_error);
  EXPECT_EQ((factories.GetFactory<NameVM, std::string>()->Create("Ann")->name), "dear Ann");
  // Neither the added factory nor a constructor of NameVM takes an int, so there is nothing to
  // return.
  EXPECT_EQ((factories.GetFactory<NameVM, int>()), nullptr);
}

TEST_F(ViewModelsTest, DisposesOfWhatItHasMadeAndOfWhatItsListDrops) {
  CoreRouter().ViewModels().RegisterFactories({});
  Engine::ReactiveList<std::string> names;
  for (const char* name : {"Ann", "Ben", "Cid", "Dan"}) names.Add(name);
  GuestsVM party(names);
  const auto& disposed = Engine::The<Names>().disposed;

  // A guest is made only when its index is read, so Dan at index 3 never exists and is never
  // disposed of. Replacing index 0 drops Ann, and removing index 1 drops Ben. Eve is not read
  // either, so Clear finds only Cid to dispose of.
  for (int i = 0; i < 3; ++i) (*party.guests)[i];
  names.Replace(0, "Eve");
  names.RemoveAt(1);
  EXPECT_EQ(disposed, (std::vector<std::string>{"Ann", "Ben"}));
  names.Clear();
  EXPECT_EQ(disposed.back(), "Cid");
  EXPECT_EQ(party.guests->Count(), 0);

  names.Add("Fay");
  (*party.guests)[0];
  party.Dispose();
  // The host goes before the guests, in the order in which GuestsVM made them.
  EXPECT_EQ(disposed, (std::vector<std::string>{"Ann", "Ben", "Cid", "host", "Fay"}));
  names.Add("Gus");  // the pool doesn't follow the list any more
  EXPECT_EQ(party.guests->Count(), 0);
}

}  // namespace
