#include "ui/widgets/ButtonLoaderAnimator.h"
#include "ui/widgets/ButtonShineAnimationController.h"
#include "ui/widgets/CircleLoader.h"
#include "ui/widgets/LoaderAnimator.h"
#include "ui/widgets/StateButtonLoaderAnimator.h"
#include "ui/widgets/WidgetsTest.h"

namespace {

using namespace Quenvale::GameCore::Views;
using namespace Quenvale::Views::Components;

class LoadersTest : public WidgetsTest {
 protected:
  // What is seen of a button: its own content, the spinner, and the marks.
  static std::string Seen(const Engine::Component& loader) {
    std::string seen;
    const auto add = [&](const std::string& name, float alpha) {
      if (alpha > 0.99f) seen += name + " ";
    };
    const Engine::SceneObject& button = loader.Object();
    if (button.Get<Engine::Image>().Alpha() < 0.01f) return "nothing";
    add("content", button.GetPath("Content").Get<Engine::CanvasGroup>().Alpha());
    for (const std::string name : {"Loading", "Success", "Fail"}) {
      if (const auto* mark = button.FindPath(name)) add(name, mark->Get<Engine::Image>().Alpha());
    }
    return seen;
  }

  Engine::SceneObject& page = Make("gallery/Loaders");
  ButtonLoaderAnimator& send = page.GetBelow<ButtonLoaderAnimator>();
  StateButtonLoaderAnimator& join = page.GetBelow<StateButtonLoaderAnimator>();
  std::string story;
  std::function<void()> Tells(const std::string& word) {
    return [this, word] { story += word + " "; };
  }
};

TEST_F(LoadersTest, AButtonShowsItsProgressAndTheResult) {
  Pass(0.1);
  EXPECT_EQ(Seen(send), "content ");
  send.StopLoadingAnimation(0, true, false, Tells("never"));
  send.StartLoadingAnimation(Tells("started"));
  send.StartLoadingAnimation(Tells("never"));
  Pass(1.5);
  EXPECT_EQ(Seen(send), "Loading ");
  send.StopLoadingAnimation(0, true, false, Tells("stopped"));
  send.StopLoadingAnimation(0, false, false, Tells("never"));
  Pass(0.7);
  EXPECT_EQ(Seen(send), "Success ");
  EXPECT_EQ(story, "started ");
  Pass(0.3);
  EXPECT_EQ(story, "started stopped ");
  EXPECT_FALSE(send.LoadingStarted());

  for (const auto [behaviour, seen] :
       {std::pair(OnStoppedBehaviour::ShowIndicator, "Fail "),
        std::pair(OnStoppedBehaviour::Reset, "content "), std::pair(OnStoppedBehaviour::Hide, "nothing")}) {
    join.ResetState();
    join.StartLoadingAnimation();
    Pass(1.5);
    join.StopLoadingAnimation(0.2f, false, behaviour);
    Pass(2);
    EXPECT_EQ(Seen(join), seen);
  }
}

TEST_F(LoadersTest, AnAnswerBeforeTheSpinnerLeavesNoSpinnerOverTheResult) {
  for (const float answerAfter : {0.1f, 0.7f, 1.0f}) {
    send.ResetValues();
    send.StartLoadingAnimation(Tells("started"));
    Pass(answerAfter);
    send.StopLoadingAnimation(0, true, false, Tells("stopped"));
    Pass(3);
    EXPECT_EQ(Seen(send), "Success ") << answerAfter;
  }
  send.ResetValues();
  send.StartLoadingAnimation();
  Pass(0.1);
  send.StopLoadingAnimation(0, false, true);
  Pass(3);
  EXPECT_EQ(Seen(send), "content ");
  EXPECT_EQ(story, "stopped stopped stopped ");
}

TEST_F(LoadersTest, AButtonThatIsHiddenMeanwhileComesBackIdle) {
  join.StartLoadingAnimation();
  Pass(1.5);
  join.StopLoadingAnimation(0, true, OnStoppedBehaviour::Hide, Tells("never"));
  Pass(0.4);
  join.Object().SetActive(false);
  Pass(0.1);
  join.Object().SetActive(true);
  Pass(3);
  EXPECT_EQ(Seen(join), "content ");
  EXPECT_EQ(story, "");
}

TEST_F(LoadersTest, TheCircleFollowsTheLastWish) {
  auto& circle = page.GetBelow<CircleLoader>();
  circle.OnShow.Add(circle, Tells("shown"));
  circle.OnHide.Add(circle, Tells("hidden"));
  circle.Show();
  circle.Hide();
  Pass(0.7);
  EXPECT_EQ(story, "shown ");
  circle.Show();
  Pass(0.7);
  EXPECT_EQ(story, "shown hidden ");
  EXPECT_EQ(circle.State(), CircleLoader::LoaderState::Showing);
  Pass(0.5);
  circle.Hide();
  Pass(0.4);
  circle.Show();
  circle.Hide();
  Pass(2);
  EXPECT_FALSE(circle.IsWork());
}

// The glare's next sweep must not begin beside the button.
TEST_F(LoadersTest, AGlareStartsFromItsPlaceAfterItWasHidden) {
  for (Engine::Component* owner : std::initializer_list<Engine::Component*>{
           &page.GetBelow<ButtonShineAnimationController>(), &page.GetBelow<LoaderAnimator>()}) {
    const auto& glare = owner->Object().GetPath("Glare").Rect();
    const auto placeAfter = [&](float seconds) {
      Pass(seconds);
      return glare.AnchoredPosition().x;
    };
    owner->Object().SetActive(false);
    const float start = glare.AnchoredPosition().x;
    owner->Object().SetActive(true);
    float place = start;
    for (int i = 0; i < 100 && place == start; ++i) place = placeAfter(0.05f);
    EXPECT_GT(place, start);
    owner->Object().SetActive(false);
    EXPECT_EQ(glare.AnchoredPosition().x, start);
  }
}

}  // namespace
