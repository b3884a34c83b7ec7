#include "game/ui/IBasePanel.hpp"

#include <stdexcept>

#include "engine/ui/FocusTargets.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/ui/MenuManager.hpp"

bool IBasePanel::IsPanel(PanelType type) { return NameOf(type).find("Panel") != std::string_view::npos; }

void IBasePanel::OnSetReference(Hook) {
    Object().GetOrAdd<Canvas>();
    if (!content) content = Object().Find("content");
    if (SceneObject* close = Object().Find("buttonClose"); close && !buttonClose) buttonClose = close->Get<Button>();
    if (buttonClose && !buttonClose->IsMain()) buttonClose->Object().GetOrAdd<Widget>().aside = true;
}
void IBasePanel::OnCreate(Hook) {
    if (!buttonClose) return;
    buttonClose->OnClick += {this, &IBasePanel::HandleOnButtonClose};
    if (auto* behind = Object().GetInChildren<Backdrop>()) behind->OnTouch += {this, &IBasePanel::HandleOnTouchBehind};
}

void IBasePanel::TakeData(const std::any&) { RunHook(Hook::SetData); }

void ThrowWrongData(const IBasePanel& panel, const std::any& data, const std::type_info& expected) {
    throw std::logic_error(
        fmt::format("{} is given {} instead of {}", panel.Name(), ReadableName(data.type()), ReadableName(expected)));
}

void IBasePanel::HandleOnButtonClose() {
    if (canEscapeKeyClose) Close();
}
// A tap beside a popup closes it like its X, unless the popup has a more important button, such as the answer to a question.
void IBasePanel::HandleOnTouchBehind(Vector2 point) {
    bool isBeside = !IsPanel() && content && !content->Get<Widget>()->Contains(point);
    if (isBeside && FocusTargets::FirstOn(*Get<Canvas>()) == buttonClose.Get()) buttonClose->Click();
}
void IBasePanel::Close(bool force, Action<> callBack) { MenuManager::Instance()->HidePanel(panelType, force, callBack); }

void IBasePanel::NewDay() {
    SetActive(false);
    filledFor = 0;
}

void IBasePanel::OnEnable(Hook) {
    Tween::To(*Get<Widget>(), &Widget::opacity, 1, 0).Kill(true);  // ends a fade-out that still runs after the last closing
    if (!content) return;
    content->SetLocalScale({1, 1});
    content->Get<Widget>()->blocked = false;
}

// ---- show and hide animations: in real time, since popups also open in a paused game

void IBasePanel::ShowAnim(Action<> complete) {
    // Full screens do not fade in, since nothing is visible behind them. An opacity of 0 would let the first frame's input
    // through to the screen behind.
    if (!IsPanel()) Get<Widget>()->opacity = 0.01f;
    Tween::To(*Get<Widget>(), &Widget::opacity, 1, 0.12f).RealTime();
    if (!IsAnimated()) return complete();
    content->SetLocalScale({0.6f, 0.6f});
    animation = Tween::Scale(*content, {1, 1}, 0.2f).Ease(EaseType::OutCirc).RealTime().Then(complete);
}

// A screen that is closing ignores touches but still covers what is behind it.
void IBasePanel::HideAnim(Action<> complete) {
    if (!IsAnimated()) return complete();
    Tween::To(*Get<Widget>(), &Widget::opacity, 0, 0.05f).RealTime();
    content->Get<Widget>()->blocked = isClosing = true;
    animation = Tween::Scale(*content, {}, 0.05f).Ease(EaseType::None).RealTime().Then(complete);
}

void IBasePanel::Hide() {
    isClosing = false;
    SetActive(false);
    if (isPlaySoundPopupClose) GameSound::PlaySound(SoundType::PopupClose);
    HandleOnClose();
}
