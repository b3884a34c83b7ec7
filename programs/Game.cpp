// The game. "game test" starts it as a test build, with its log.
#include <SDL.h>

#include "engine/app/Application.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/Services.hpp"
#include "engine/sound/Sound.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/saving/StoreNotice.hpp"
#include "game/server/local/EventSchedule.hpp"
#include "game/server/local/LocalGameServer.hpp"

static int Refuse(const std::string& why) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Device::productName.c_str(), why.c_str(), nullptr);
    return 1;
}

static int Play(bool isTest) {
    if (!Application::Open(Device::productName)) return Refuse(GameLocalize::GetText("common/cannot_show"));
    Application::SetFullScreen(PreferenceStore::Get("FullScreen") == "1");
    if (!Scenes::Load("StartScene")) return 1;
    if (isTest) {
        GameSetup::Instance()->buildSetup.isTest = true;
        GameSetup::Instance()->SetShowLog(true);
    }
    Application::Run();
    PreferenceStore::Set("FullScreen", Application::IsFullScreen() ? "1" : "0");
    return 0;
}

int main(int count, char** words) {
    Device::productName = "Duskroad";
    Device::applicationId = "duskroad";
    if (!PreferenceStore::Open()) return Refuse(StoreNotice::TextOf(PreferenceStore::TakeProblem()));
    Sound::Open();
    Services::UseLocal(true);
    LocalGameServer::Open(Device::DataFolder());
    RemoteConfiguration::amendLocal = EventSchedule::AddTo;
    int result = Play(count > 1 && words[1] == std::string("test"));
    PreferenceStore::Close();
    LocalGameServer::Close();
    Sound::Close();
    return result;
}
