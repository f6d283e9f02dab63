#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "events/ReactiveList.h"
#include "libs/model/Subject.h"
#include "scene/Ref.h"

namespace Emberfield::Services::Router {

// References to a view model become null when its item is removed, moved or replaced.
template <class TViewModel>
class IVMPool {
 public:
  virtual ~IVMPool() = default;
  Engine::Lifetime lifetime;

  // Deletes all view models, and no longer follows the list.
  virtual void Dispose() = 0;

  // Null past the end.
  virtual Engine::Ref<TViewModel> operator[](int index) = 0;
  virtual int Count() const = 0;
  virtual CustomEditor::Models::IObservable& OnChanged() = 0;
};

// Makes a view model when somebody first asks for it, and follows the changes of a reactive list, which has
// to outlive the pool.
template <class TViewModel, class TData>
class VMPool final : public IVMPool<TViewModel> {
 public:
  // Only the pool may keep the pointer.
  using Make = std::function<std::shared_ptr<TViewModel>(const TData&)>;
  static std::shared_ptr<TViewModel> Construct(const TData& data) {
    return std::make_shared<TViewModel>(data);
  }

  // For data that don't change.
  explicit VMPool(const std::vector<TData>& data, Make make = &Construct)
      : VMPool(std::make_unique<Engine::ReactiveList<TData>>(), std::move(make)) {
    for (const TData& item : data) own->Add(item);
  }
  explicit VMPool(Engine::ReactiveList<TData>& data, Make make = &Construct)
      : make(std::move(make)), values(data), viewModels(data.Count()) {
    values.Added.Add(*this, [this](std::size_t index, const TData&) {
      viewModels.insert(At(index), nullptr);
      onChanged.OnNext();
    });
    values.Removed.Add(*this, [this](std::size_t index, const TData&) {
      const auto old = TakeOut(index);
      onChanged.OnNext();
    });
    values.Moved.Add(*this, [this](std::size_t from, std::size_t to) {
      const auto old = TakeOut(from);
      viewModels.insert(At(to), nullptr);
      onChanged.OnNext();
    });
    values.Replaced.Add(*this, [this](std::size_t index, const TData&) {
      const auto old = std::move(viewModels[index]);
      onChanged.OnNext();
    });
    values.Cleared.Add(*this, [this] {
      const auto old = std::exchange(viewModels, {});
      onChanged.OnNext();
    });
  }

  Engine::Ref<TViewModel> operator[](int index) override {
    if (index >= Count()) return {};
    auto& viewModel = viewModels.at(static_cast<std::size_t>(index));
    if (!viewModel) viewModel = make(values[static_cast<std::size_t>(index)]);
    return viewModel.get();
  }
  int Count() const override { return static_cast<int>(viewModels.size()); }
  void Dispose() override {
    this->lifetime.End();
    viewModels.clear();
  }
  CustomEditor::Models::IObservable& OnChanged() override { return onChanged; }

 private:
  VMPool(std::unique_ptr<Engine::ReactiveList<TData>> list, Make make) : VMPool(*list, std::move(make)) {
    own = std::move(list);
  }

  auto At(std::size_t index) { return viewModels.begin() + static_cast<std::ptrdiff_t>(index); }
  std::shared_ptr<TViewModel> TakeOut(std::size_t index) {
    auto old = std::move(viewModels[index]);
    viewModels.erase(At(index));
    return old;
  }

  Make make;
  std::unique_ptr<Engine::ReactiveList<TData>> own;
  Engine::ReactiveList<TData>& values;
  std::vector<std::shared_ptr<TViewModel>> viewModels;  // null until they are needed
  CustomEditor::Models::Subject onChanged;
};

}  // namespace Emberfield::Services::Router
