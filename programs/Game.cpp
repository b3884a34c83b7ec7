// The game. "game test" starts a test build, with log and developer tools; "game test NAME" opens the scene or map NAME.
#include <SDL.h>

#include <cstdio>
#include <random>

#include "engine/app/Application.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/Services.hpp"
#include "engine/sound/Sound.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/devtools/LoadGame.hpp"
#include "game/records/saving/StoreNotice.hpp"
#include "game/server/local/EventSchedule.hpp"
#include "game/server/local/LocalGameServer.hpp"

static std::string firstError;

static int Refuse(std::string why) {
    if (!firstError.empty()) why += "\n\n" + firstError;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Device::productName.c_str(), why.c_str(), nullptr);
    return 1;
}

static void ChooseSignIn() {
    const BrowserSignIn::Provider& provider = GameSetup::Instance()->webSignIn;
    if (provider.signInUrl.empty()) return;
    static BrowserSignIn browser(provider);
    Services::webSignIn = browser;
}

static int Play(bool isTest, const std::string& scene) {
    if (!Application::Open(Device::productName, PreferenceStore::Get("Window"), PreferenceStore::Get("FullScreen") == "1"))
        return Refuse(GameLocalize::GetText("common/cannot_show"));
    std::optional<std::string> icon = Content::Read("Interface/Icon.png");
    if (std::optional<Picture> picture = icon ? Picture::FromPng(*icon) : std::nullopt) Application::SetIcon(*picture);
    if (!(isTest ? LoadGame::OpenForTest(scene) : Scenes::Load("StartScene")))
        return Refuse("The game's files are incomplete.");  // in English, since the texts may be missing, too
    ChooseSignIn();
    Application::Run();
    PreferenceStore::Set({{"FullScreen", Application::IsFullScreen() ? "1" : "0"}, {"Window", Application::WindowState()}});
    return 0;
}

int main(int count, char** words) {
    bool isTest = count > 1 && words[1] == std::string("test");
    std::string scene = count > 2 ? words[2] : "";
    if ((count > 1 && !isTest) || (count > 2 && !LoadGame::CanOpen(scene)) || count > 3) {
        std::fputs("usage: game [test [Map_<chapter>_Stage_<stage> | Map_test | FloatingTextDemo | RadarChartTest]]\n", stderr);
        return 2;
    }
    Device::productName = "Duskroad";
    Device::applicationId = isTest ? "duskroad.test" : "duskroad";      // a test build has a save of its own
    SDL_SetHint(SDL_HINT_APP_NAME, Device::productName.c_str());        // name in the desktop's volume settings
    setenv("SDL_VIDEO_X11_WMCLASS", Device::applicationId.c_str(), 0);  // the window's application id, which Wayland uses, too
    Log::listener = [](const Log::Line& line) {
        if (line.level == Log::Level::Error && firstError.empty()) firstError = line.text;
    };
    Random::Seed(std::random_device()());
    Device::Secret();  // must run before PreferenceStore::Open: Secret takes an existing folder for an earlier version's
    if (!PreferenceStore::Open()) return Refuse(StoreNotice::TextOf(PreferenceStore::TakeProblem()));
    Sound::Open();
    Services::UseLocal(true);
    LocalGameServer::Open(Device::DataFolder());
    RemoteConfiguration::amendLocal = EventSchedule::AddTo;
    int result = Play(isTest, scene);
    PreferenceStore::Close();
    LocalGameServer::Close();
    Sound::Close();
    return result;
}
