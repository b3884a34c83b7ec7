// Something to press. Its look, its text's look and its sound come from a style of the theme:
//     Yes width=220 + Button style=primary text=Yes
// The text stands in a child "Text", the picture in a child "Icon"; both can also be written out in the layout.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(Button, WidgetPart) {
    FIELD(StyleRef<ButtonStyle>, style);
    FIELD(std::string, text);
    FIELD(SpriteRef, icon);
    FIELD(bool, interactable, true);

    Action<> OnClick;
    Action<> OnPress, OnRelease;  // also while it is not interactable

    void SetInteractable(bool value);
    void SetStyle(StyleRef<ButtonStyle> value);
    void SetChosen(bool value);  // shows the style's chosen face, as tabs do
    bool IsChosen() const { return isChosen; }
    bool IsPressed() const { return isPressed; }
    void SetText(std::string_view value);
    void Click();  // as if pressed and let go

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
    virtual void Clicked() {}  // before the listeners hear of it
    void Show();

private:
    bool isPressed = false, isChosen = false;
};
