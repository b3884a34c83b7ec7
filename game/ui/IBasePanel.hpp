// Base of all screens and popups; README.md shows how to write one. MenuManager creates each screen once and then reuses it.
// OnCreate connects the buttons. OnSetData runs each time the screen is shown, and uses the data passed to ShowPanel:
//     struct COMPONENT(PopupGuide, PanelWith<PopupGuideData>) {
//         void OnSetData(Hook) override { textTitle->SetText(data.title); }
#pragma once
#include <any>

#include "engine/tween/Tween.hpp"
#include "engine/ui/Button.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/core/sound/SoundType.hpp"
#include "game/ui/PanelAnimationType.hpp"
#include "game/ui/PanelType.hpp"

struct COMPONENT_BASE(IBasePanel, EventListener) {
    // Set in the screen's template. By default `content` and `buttonClose` are the objects with these names inside the screen.
    FIELD(Ref<SceneObject>, content);  // grows while the screen opens
    FIELD(Ref<Button>, buttonClose);
    FIELD(PanelAnimationType, animationType, PanelAnimationType::SCALE);
    FIELD(SoundType, soundType, SoundType::PopupOpen);
    FIELD(bool, isPlaySoundPopupClose, true);
    FIELD(bool, canEscapeKeyClose, true);  // the back key closes the screen, as buttonClose does

    PanelType panelType = PanelType::none;

    bool IsPanel() const { return IsPanel(panelType); }  // whether this is a full screen, which hides what is behind it
    static bool IsPanel(PanelType type);
    void Close(bool force = false, Action<> callBack = {});  // force: without animation. callBack runs once it is closed

    virtual void ShowComplete() {}   // called when the screen has opened, or the one that hid it has closed
    virtual void HandleOnClose() {}  // called when the screen has closed, for any reason
    // Called when a day begins while the screen is open. By default, the screen closes and reopens at once with new data.
    // Screens in which the player would lose a choice override this.
    virtual void NewDay();

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override { animation.Kill(); }

protected:
    virtual void TakeData(const std::any& data);

private:
    friend struct MenuManager;
    bool IsAnimated() const { return animationType == PanelAnimationType::SCALE && content && IsActive(); }
    void ShowAnim(Action<> complete);
    void HideAnim(Action<> complete);
    void Hide();
    void HandleOnButtonClose();
    void HandleOnTouchBehind(Vector2 point);
    Tween animation;
    bool isClosing = false;
    int filledFor = 0;  // drawing order of the MenuManager entry whose data the screen shows; 0: no data yet
};

[[noreturn]] void ThrowWrongData(const IBasePanel& panel, const std::any& data, const std::type_info& expected);

// A screen that takes data of a certain class. If it is opened without data, it gets a default object of that class.
template <class Data> struct PanelWith : IBasePanel {
    static_assert(isKeepable<Data>, "the screen outlives the call: pass objects as Ref and records as std::shared_ptr");
    Data data{};

protected:
    void TakeData(const std::any& given) override {
        if constexpr (std::is_same_v<Data, std::string>)
            if (auto* literal = std::any_cast<const char*>(&given)) return TakeData(std::string(*literal));
        const Data* fitting = std::any_cast<Data>(&given);
        if (given.has_value() && !fitting) ThrowWrongData(*this, given, typeid(Data));
        data = fitting ? *fitting : Data();
        IBasePanel::TakeData(given);
    }
};
template <class Data> IBasePanel* BaseOf(ClassTag<PanelWith<Data>>);
