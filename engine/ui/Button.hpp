// A button. A style of the theme defines its look, the style of its text, and its sound:
//     Yes width=220 + Button style=primary text=Yes
// The text is a child "Text" and the icon a child "Icon"; layouts can also contain these themselves.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(Button, WidgetPart) {
    FIELD(StyleRef<ButtonStyle>, style);
    FIELD(std::string, text);
    FIELD(SpriteRef, icon);
    FIELD(bool, interactable, true);

    Action<> OnClick;
    Action<> OnPress, OnRelease;  // also raised while the button is not interactable

    void SetInteractable(bool value);
    void SetStyle(StyleRef<ButtonStyle> value);
    void SetChosen(bool value);  // shows the style's look for chosen buttons, such as tabs
    bool IsChosen() const { return isChosen; }
    void SetText(std::string_view value);
    void Click();  // has the effect of a tap

    Vector2 Measure(Vector2 room, Vector2 given) override;
    Rect Inside(Rect area) override;
    void Begin(Pen& pen) override;
    void Draw(const Pen& pen) override;
    bool TakesTouches() const override { return true; }
    bool TakesFocus() const override { return interactable; }
    bool IsMain() const override { return style->isMain; }
    float Reach() const override;
    void Press(const PointerEvent& event) override;
    void Release(const PointerEvent& event, bool isClick) override;
    void OnSetReference(Hook) override;
    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

protected:
    virtual void Clicked() {}  // called before the listeners
    void Show();

private:
    bool isPressed = false, isChosen = false;
};
