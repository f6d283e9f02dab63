/*
 * Opens the screen behind a loader. The tabs get the quests feature first, then the two pictures
 * are awaited one after the other, and only then are the tabs filled. The loader stays a little
 * longer, because the list is put up by tasks that wait for later steps of the frame loop.
 */
#include "shelf/quests/screen/QuestsFragment.h"

#include "core/host/QVGC.h"
#include "frame/Wait.h"
#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsFragment> questsFragmentType;

constexpr Engine::Color kLoaderColor{1, 0.95f, 0.88f, 1};
constexpr float kTimeToArrange = 0.5f;  // seconds in which the loader hides the unfinished list

}  // namespace

void QuestsFragment::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, tabsController, background, decor, infiniteController);
}

Engine::Task<> QuestsFragment::Open() {
  ShowLoader({.background = kLoaderColor, .force = true});
  auto& quests = QVGC::Features()->GetFeature<QuestsFeature>();
  tabsController->Inject(*this, quests);
  CatalogSingleSprite backgroundPicture = quests.ViewConfig().Background;
  co_await background->SetSprite(backgroundPicture.TransientInstance());
  CatalogSingleSprite decorPicture = quests.ViewConfig().DecorImage;
  co_await decor->SetSprite(decorPicture.TransientInstance());
  // Comes after the wait, since the native size is that of the sprite just set.
  decor->Image().SetNativeSize();
  tabsController->UpdateViews();
  co_await Engine::Seconds(kTimeToArrange);
  HideLoader();
}

}  // namespace Quenvale::GameCore::Features::Quests
