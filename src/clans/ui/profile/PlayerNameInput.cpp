/*
 * Limits and checks a typed player name: each edit hides an earlier error, the end of editing is
 * passed on without the text, and the owner can then call Validate.
 */
#include "clans/ui/profile/PlayerNameInput.h"

#include "clans/service/player/PlayerValidationHelper.h"
#include "scene/ComponentType.h"
#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

using namespace GameServer::PlayerValidationHelper;

const Engine::ComponentType<PlayerNameInput> playerNameInputType;

}  // namespace

void PlayerNameInput::OnCreated() {
  nameInput->SetCharacterLimit(NicknameMaxLength);
  nameInput->ValueChanged.Add(*this, [this](const std::string&) { HideError(); });
  nameInput->EditEnded.Add(*this, [this](const std::string&) { EditEnded.Raise(); });
}

std::string PlayerNameInput::Name() const {
  return std::string(Engine::Trim(nameInput->GetText()));
}

void PlayerNameInput::SetName(const std::string& name) {
  nameInput->SetText(name);
  nameInput->UpdateVisualState();
}

bool PlayerNameInput::Validate() {
  const std::string_view error = GetPlayerNameValidationError(Name());
  if (!error.empty()) {
    // The error is a localization key, so it is translated here. For a valid name the old message
    // stays set, and only the error state is switched off.
    nameError->SetErrorMessage(GameCore::Features::Localization::TheTexts().Get(std::string(error)));
  }
  nameError->SetIsError(!error.empty());
  return error.empty();
}

}  // namespace Quenvale::Clans
