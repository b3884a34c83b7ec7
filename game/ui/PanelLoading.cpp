/*
 * Moves the game from one scene to the next and hides the change from the player. Each load passes
 * through Begin, which starts it, and AwaitScene, which sets currentScene and then runs a
 * completion step. The ways to load differ in that step: LoadScene ends in HandleOnLoaded, which
 * waits for a tap after the first load and otherwise fades to black, where Enter removes the
 * loading screen. LoadTutorialToStage1 keeps the screen black instead. Short waits are a separate
 * matter, a list of deadlines that is checked in each update, but Show clears them too.
 */
#include "game/ui/PanelLoading.hpp"

#include "engine/app/WindowInput.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattlePaths.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/settings/UIPatchNote.hpp"

REGISTER(PanelLoading);

// Tips count from 0, so the texts loading_tip_0 to loading_tip_19 must exist in the tab "common".
constexpr int tips = 20;
static std::string Tip(int number) { return GameLocalize::GetTextTab(fmt::format("loading_tip_{}", number), "common"); }
TEXT_CHECK([] {
    for (int i = 0; i < tips; i++) Tip(i);
});

void PanelLoading::OnCreate(Hook) {
    buttonClick->OnTouch += {this, &PanelLoading::HandleOnClick};
    textTabToPlay->OnClick += {this, &PanelLoading::HandleOnClick};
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
    // The loading screen appears only if the load has really begun, or nothing would take it away
    // again. AwaitScene waits at least one frame, so Show is done before HandleOnLoaded changes
    // the same widgets.
    if (Begin(nameScene, {this, &PanelLoading::HandleOnLoaded, isFirstLoading, std::move(callback)})) Show(isFirstLoading);
}
void PanelLoading::LoadSceneForce(std::string nameScene, Action<> callback) { Begin(nameScene, std::move(callback)); }
void PanelLoading::ReloadScene(Action<> callback) { LoadScene(Scenes::Active(), std::move(callback)); }

// A scene that cannot be loaded leads back to the menu, with an error message.
bool PanelLoading::Begin(const std::string& nameScene, Action<> complete) {
    // Must be read before the load is requested. It tells the two reasons for a refusal apart: a
    // load already under way, which makes this call be ignored, and a scene that cannot be loaded.
    bool isBusy = Scenes::IsLoading();
    std::vector<std::string> templates;
    if (nameScene == "BattleScene") templates = BattlePaths::All();
    if (Scenes::LoadInBackground(nameScene, std::move(templates))) {
        AwaitScene(nameScene, std::move(complete));
        return true;
    }
    // MenuScene is excluded, or a menu that fails to load would request itself without end. The
    // result is false even when the menu is loaded instead, and the caller's completion step is
    // dropped.
    if (!isBusy && nameScene != "MenuScene")
        LoadScene("MenuScene", [] { MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("common/error")); });
    return false;
}
Routine PanelLoading::AwaitScene(std::string nameScene, Action<> complete) {
    co_await Until([] { return !Scenes::IsLoading(); });
    co_await NextFrame();
    co_await Until(&TexturePages::HasAll);  // the new scene stays hidden until all its pictures are loaded
    // Set before the completion step, because HandleOnLoaded and Enter choose the kind of fade by
    // this name.
    currentScene = nameScene;
    complete();
}

void PanelLoading::Show(bool isFirstLoading) {
    CanClick = false;
    HideLoading();
    goLoading->SetActive(true);
    loadingEffectGo->SetActive(isFirstLoading);
    loadingNoEffectGo->SetActive(!isFirstLoading);
    textLoading->SetActive(true);
    textTabToPlay->SetActive(false);
    loadingLanguage->SetActive(false);
    patchNote->SetActive(false);
    buttonSetting->SetActive(false);
    textTip->SetText(Tip(CosmeticRandom::Below(tips)));
}

// The callback runs at once in both cases, before the player taps and before the fade has ended.
void PanelLoading::HandleOnLoaded(bool isFirstLoading, const Action<>& callback) {
    if (isFirstLoading) {
        CanClick = true;
        textLoading->SetActive(false);
        textTabToPlay->SetActive(true);
        buttonSetting->SetActive(true);  // not before, or impatient presses of Confirm would open it
        ShowPatchNote();
    } else {
        // For the menu this takes 0.3 s to black, then Enter starts 0.3 s back. A battle takes 0.5
        // s and then stays black until the battle calls for the fade.
        FadeIn(currentScene == "BattleScene" ? 0.5f : 0.3f, {this, &PanelLoading::Enter});
        PostEvent(this, EventID::ClosePanelLoading);
    }
    callback();
}

// Called when the screen is black. Scenes other than battles fade in here; a battle fades in by itself when it is ready.
void PanelLoading::Enter() {
    goLoading->SetActive(false);
    PostEvent(this, EventID::FadeInComplete);
    if (currentScene != "BattleScene") FadeOut(0.3f);
}

// Covers the change of scene with black instead of the loading screen. It returns early if no load
// began, since the screen would otherwise stay black with nothing to end it.
void PanelLoading::LoadTutorialToStage1(Action<> callback) {
    if (!Begin("BattleScene", {this, &PanelLoading::HandleOnStage1Loaded, std::move(callback)})) return;
    SetActiveButtonSkip(false);
    HideLoading();
    FadeIn(0);
}
void PanelLoading::HandleOnStage1Loaded(const Action<>& callback) {
    // The image is already opaque from FadeIn(0), so this works as a pause of 0.2 s before the
    // event that Enter posts in other loads.
    FadeIn(0.2f, {this, [](PanelLoading& self) { PostEvent(&self, EventID::FadeInComplete); }});  // the screen stays black
    PostEvent(this, EventID::ClosePanelLoading);
    callback();
}

// ---- the first load

void PanelLoading::HandleOnClick() {
    // Reads and clears the flag in one step. The backdrop and the text both lead here, and a
    // second tap must not start the game twice.
    if (!std::exchange(CanClick, false)) return;
    GameSound::PlaySound(SoundType::Start);
    // A first load that ends in a battle, as with LoadSceneTutorial, goes through black. Other
    // scenes just lose the loading screen, without a fade.
    if (currentScene == "BattleScene") return FadeIn(0.5f, {this, &PanelLoading::Enter});
    goLoading->SetActive(false);
    PostEvent(this, EventID::ClosePanelLoading);
}

void PanelLoading::HandleKey(Key key, bool isDown) {
    // Reacts when the key is released, and only while the loading screen is up. One press closes
    // the patch note if it is open, else the choice of language.
    if (isDown || !WindowInput::GoesBack(key) || !goLoading->IsActive()) return;
    if (patchNote->IsActive()) patchNote->SetActive(false);
    else loadingLanguage->SetActive(false);
}

// Opens the patch note once per version. The version is saved before the note is shown, so it
// counts as seen even if the player quits without closing it.
void PanelLoading::ShowPatchNote() {
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    const std::string& version = GameSetup::Instance()->buildSetup.version;
    if (settings.versionPatchNote == version) return;
    settings.versionPatchNote = version;
    settings.SaveData(false, false);
    patchNote->SetActive(true);
}

// ---- fading to black and back

void PanelLoading::Fade(float opacity, float time, const Action<>& complete) {
    Tween fade = Tween::To(*imageFade, &Widget::opacity, opacity, time).Ease(EaseType::None).RealTime().Then(complete);
    // With no time to fade, the tween is finished on the spot, so that the screen is black before
    // the caller goes on.
    if (time <= 0) fade.Kill(true);
}

// ---- short waits

PanelLoading::Wait PanelLoading::ShowMiniLoading(float timeOut) {
    // Only the first of several overlapping waits starts the indicator; later ones just add their
    // deadline.
    if (!miniLoadingGo->IsActive()) {
        miniLoadingGo->SetActive(true);
        miniLoadingGo->opacity = 0.01f;  // blocks touches at once, but fades in only if the wait lasts longer than 0.3 s
        Tween::To(*miniLoadingGo, &Widget::opacity, 1, 0.2f).RealTime().After(0.3f);
    }
    auto wait = std::make_shared<const double>(Clock::real + timeOut);
    // The list holds weak pointers, so the caller's copy alone keeps a wait alive. With a timeOut
    // of 10 at time 50 it ends at 60, or earlier if that copy is destroyed.
    waits.push_back(wait);
    return wait;
}
bool PanelLoading::IsWaiting() const {
    return std::ranges::any_of(waits, [](const auto& each) {
        Wait wait = each.lock();
        return wait && *wait > Clock::real;
    });
}
void PanelLoading::OnUpdate(Hook) {
    // Ended waits stay in the list until none is running; then all are cleared together and the
    // indicator goes.
    if (!waits.empty() && !IsWaiting()) HideLoading();
}
void PanelLoading::HideLoading() {
    waits.clear();
    miniLoadingGo->SetActive(false);
}

// ---- each touch

void PanelLoading::HandlePointer(const PointerEvent& event) {
    if (event.kind != PointerEvent::Press) return;
    // One widget serves all touches. Position, size and opacity are set back first, so a quick
    // second press starts the effect anew at its own place.
    FXClick->SetPosition(event.position);
    FXClick->Object().SetLocalScale({0.3f, 0.3f});
    FXClick->opacity = 0.8f;
    Tween::Scale(FXClick->Object(), {1, 1}, 0.3f).Ease(EaseType::OutCirc).RealTime();
    Tween::To(*FXClick, &Widget::opacity, 0, 0.3f).RealTime();
}
