#include "game/ui/PanelLoading.hpp"

#include "engine/core/Scenes.hpp"
#include "game/core/EventDispatcher.hpp"

REGISTER(PanelLoading);

void PanelLoading::LoadScene(std::string nameScene, Action<> callback, bool isFirstLoading) {
    Load(std::move(nameScene), std::move(callback), isFirstLoading);
}

Routine PanelLoading::Load(std::string nameScene, Action<> callback, bool isFirstLoading) {
    if (!Scenes::LoadInBackground(nameScene)) co_return;
    co_await Until([] { return !Scenes::IsLoading(); });
    currentScene = nameScene;
    co_await NextFrame();
    PostEvent(this, EventID::ClosePanelLoading);
    callback();
    if (!isFirstLoading) PostEvent(this, EventID::FadeInComplete);
}

void PanelLoading::ShowMiniLoading(float) {}
void PanelLoading::HideLoading() {}
