#include "game/ui/PanelLoading.hpp"

#include "engine/core/Random.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattlePaths.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/settings/UIPatchNote.hpp"

REGISTER(PanelLoading);

void PanelLoading::OnCreate(Hook) {
    buttonClick->OnTouch += {this, &PanelLoading::HandleOnClick};
    buttonSetting->OnClick += {this, [](PanelLoading& self) { self.loadingLanguage->SetActive(true); }};
    buttonSkipTutorial->OnClick += {this, [](PanelLoading& self) {
                                        self.SetActiveButtonSkip(false);
                                        self.OnSkipTutorial();
                                    }};
    Input::OnKey += {this, &PanelLoading::HandleKey};
    Input::OnPointer += {this, &PanelLoading::HandlePointer};
}
void PanelLoading::OnStart(Hook) { textVersion->SetText(UIPatchNote::Version()); }

// ---- from scene to scene

void PanelLoading::LoadScene(std::string nameScene, Action<> callback, bool isFirstLoading) {
    if (!Begin(nameScene)) return;
    Show(isFirstLoading);
    Load(std::move(nameScene), std::move(callback), isFirstLoading);
}
void PanelLoading::ReloadScene(Action<> callback) { LoadScene(Scenes::Active(), std::move(callback)); }

// A scene that cannot be loaded leads back to the menu, with an error message.
bool PanelLoading::Begin(const std::string& nameScene) {
    bool isBusy = Scenes::IsLoading();
    std::vector<std::string> templates;
    if (nameScene == "BattleScene") templates = BattlePaths::All();
    if (Scenes::LoadInBackground(nameScene, std::move(templates))) return true;
    if (!isBusy && nameScene != "MenuScene")
        LoadScene("MenuScene", [] { MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("common/error")); });
    return false;
}

void PanelLoading::Show(bool isFirstLoading) {
    CanClick = false;
    goLoading->SetActive(true);
    loadingEffectGo->SetActive(isFirstLoading);
    loadingNoEffectGo->SetActive(!isFirstLoading);
    textLoading->SetActive(true);
    textTabToPlay->SetActive(false);
    loadingLanguage->SetActive(false);
    patchNote->SetActive(false);
    buttonSetting->SetActive(isFirstLoading);
    textTip->SetText(GameLocalize::GetTextTab(fmt::format("loading_tip_{}", Random::Below(5)), "common"));
}

Routine PanelLoading::Load(std::string nameScene, Action<> callback, bool isFirstLoading) {
    co_await Until([] { return !Scenes::IsLoading(); });
    co_await NextFrame();
    currentScene = nameScene;
    if (isFirstLoading) {
        CanClick = true;
        textLoading->SetActive(false);
        textTabToPlay->SetActive(true);
        ShowPatchNote();
    } else {
        FadeIn(nameScene == "BattleScene" ? 0.5f : 0.3f, {this, &PanelLoading::Enter});
        PostEvent(this, EventID::ClosePanelLoading);
    }
    callback();
}

// Behind the cover. A battle lifts it by itself, when it is ready.
void PanelLoading::Enter() {
    goLoading->SetActive(false);
    PostEvent(this, EventID::FadeInComplete);
    if (currentScene != "BattleScene") FadeOut(0.3f);
}

void PanelLoading::LoadTutorialToStage1(Action<> callback) {
    if (!Begin("BattleScene")) return;
    SetActiveButtonSkip(false);
    FadeIn(0);
    LoadCovered(std::move(callback));
}
Routine PanelLoading::LoadCovered(Action<> callback) {
    co_await Until([] { return !Scenes::IsLoading(); });
    co_await NextFrame();
    currentScene = "BattleScene";
    PostEvent(this, EventID::ClosePanelLoading);
    callback();
    co_await RealSeconds(0.2);
    PostEvent(this, EventID::FadeInComplete);
}

// ---- the first load

void PanelLoading::HandleOnClick() {
    if (!std::exchange(CanClick, false)) return;
    GameSound::PlaySound(SoundType::Start);
    if (currentScene == "BattleScene") return FadeIn(0.5f, {this, &PanelLoading::Enter});
    goLoading->SetActive(false);
    PostEvent(this, EventID::ClosePanelLoading);
}

// Any of the two keys leads on, one thing after the other.
void PanelLoading::HandleKey(Key key, bool isDown) {
    if (isDown || (key != Key::Confirm && key != Key::Back) || !goLoading->IsActive()) return;
    if (patchNote->IsActive()) patchNote->SetActive(false);
    else if (loadingLanguage->IsActive()) loadingLanguage->SetActive(false);
    else if (key == Key::Confirm) HandleOnClick();
}

void PanelLoading::ShowPatchNote() {
    SettingRoammingData& settings = BaseRoamingData::Instance()->SettingRoammingData();
    const std::string& version = GameSetup::Instance()->buildSetup.version;
    if (settings.versionPatchNote == version) return;
    bool isNewcomer = settings.versionPatchNote.empty();  // to whom all is new
    settings.versionPatchNote = version;
    settings.SaveData(false, false);
    patchNote->SetActive(true);
    if (isNewcomer) patchNote->Get<UIPatchNote>()->title->SetText(GameLocalize::GetTextTab("welcome", "event"));
}

// ---- the cover

void PanelLoading::Fade(float opacity, float time, const Action<>& complete) {
    Tween fade = Tween::To(*imageFade, &Widget::opacity, opacity, time).Ease(EaseType::None).RealTime().Then(complete);
    if (time <= 0) fade.Kill(true);
}

// ---- short waits

void PanelLoading::ShowMiniLoading(float seconds) {
    waits++;
    if (!miniLoadingGo->IsActive()) {
        miniLoadingGo->SetActive(true);
        miniLoadingGo->opacity = 0.01f;  // takes touches at once, and is seen by who has to wait longer
        Tween::To(*miniLoadingGo, &Widget::opacity, 1, 0.2f).RealTime().After(0.3f);
    }
    timeOut = EndMiniLoading(seconds);
}
Routine PanelLoading::EndMiniLoading(float seconds) {
    co_await RealSeconds(seconds);
    waits = 0;
    HideLoading();
}
void PanelLoading::HideLoading() {
    waits = std::max(0, waits - 1);
    if (waits == 0) miniLoadingGo->SetActive(false);
}

// ---- each touch

void PanelLoading::HandlePointer(const PointerEvent& event) {
    if (event.kind != PointerEvent::Press) return;
    FXClick->SetPosition(event.position);
    FXClick->Object().SetLocalScale({0.3f, 0.3f});
    FXClick->opacity = 0.8f;
    Tween::Scale(FXClick->Object(), {1, 1}, 0.3f).Ease(EaseType::OutCirc).RealTime();
    Tween::To(*FXClick, &Widget::opacity, 0, 0.3f).RealTime();
}
