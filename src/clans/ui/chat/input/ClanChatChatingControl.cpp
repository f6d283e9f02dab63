#include "clans/ui/chat/input/ClanChatChatingControl.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<AnswerController> answerControllerType;
const Engine::ComponentType<ClanChatChatingControl> clanChatChatingControlType;

}  // namespace
}  // namespace Quenvale::Clans
