#include "engine/ui/Button.hpp"

#include "engine/ui/Aim.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Stack.hpp"

REGISTER(Button);

// Creates child objects for the fields `text` and `icon`, once for each template.
void Button::OnSetReference(Hook) {
    auto below = [this](const char* name) -> SceneObject& {
        SceneObject* found = Object().Find(name);
        return found ? *found : SceneObject::Make(name, Object());
    };
    if (icon && !text.empty()) Object().GetOrAdd<Row>().gap = 8;
    if (icon) {
        SceneObject& object = below("Icon");
        object.SetSiblingIndex(0);  // makes it the first child, so that marks added by the layout are drawn in front of it
        object.GetOrAdd<Image>().sprite = icon;
        if (style->icon > 0) object.GetOrAdd<Widget>().width = style->icon;
    }
    if (!text.empty()) {
        SceneObject& object = below("Text");
        bool isNew = !object.Get<Label>();
        Label& label = object.GetOrAdd<Label>();
        label.text = text;
        if (isNew) label.style = StyleRef<TextStyle>(StyleRef<TextStyle>::Find(style->text));
    }
    for (SceneObject* child : Object().Children()) child->GetOrAdd<Widget>();
    text.clear();  // the child has the text from now on, and templates that use this one may change it there
    icon = {};
}

void Button::OnEnable(Hook) { Show(); }
void Button::OnDisable(Hook) { isPressed = false; }

void Button::SetText(std::string_view value) {
    if (Label* label = Object().GetInChildren<Label>()) label->SetText(value);
}

void Button::Show() {
    widget->Rearrange();
    if (style->chosenText.empty() && style->inactiveText.empty()) return;
    const std::string& other = !interactable ? style->inactiveText : isChosen ? style->chosenText : style->text;
    if (Label* label = Object().GetInChildren<Label>())
        label->SetStyle(StyleRef<TextStyle>::Find(other.empty() ? style->text : other));
}
void Button::SetInteractable(bool value) {
    interactable = value;
    if (widget) Show();
}
void Button::SetStyle(StyleRef<ButtonStyle> value) {
    style = value;
    if (widget) Show();
}
void Button::SetChosen(bool value) {
    isChosen = value;
    if (widget) Show();
}

// ---- touches

void Button::Press(const PointerEvent&) {
    isPressed = true;
    Show();
    OnPress();
}

// Ignores a second tap right after the first, which could pay or start something twice. Icons, cells and tabs only select
// something, and react to every tap: they are the buttons whose style can be chosen, or has no inactiveText. So do buttons that
// already act when pressed, and not when clicked.
void Button::Release(const PointerEvent&, bool isClick) {
    isPressed = false;
    if (widget) Show();
    Ref<Button> self = *this;
    OnRelease();
    if (!isClick || !self || !IsActive()) return;
    bool onlySelects = style->chosen || style->inactiveText.empty();
    if (interactable && OnClick && !onlySelects) Aim::Act(*this);
    Click();
}

void Button::Click() {
    if (!interactable) return;
    if (!style->sound.empty()) Interface::OnSound(style->sound);
    Clicked();
    OnClick();
}

// Near a small button, touches slightly outside it count too, since a thumb is wide.
float Button::Reach() const {
    constexpr float small = 60, more = 12;
    Vector2 size = widget->Size();
    return std::min(size.x, size.y) < small ? more : 0;
}

// ---- look

Vector2 Button::Measure(Vector2 room, Vector2) {
    Vector2 content, inner = room - style->pad.Sum();
    for (Widget* each : widget->Below()) {
        Vector2 size = each->SizeWithMargins(inner);
        content = {std::fmax(content.x, size.x), std::fmax(content.y, size.y)};
    }
    if (Stack* stack = Get<Stack>()) content = stack->Measure(inner, {Widget::all, Widget::all});
    content += style->pad.Sum();
    return {std::max(content.x, style->size.x), std::max(content.y, style->size.y)};
}

Rect Button::Inside(Rect area) {
    Rect inside = style->pad.Inside(area);
    if (isPressed && interactable) inside.y -= style->sink;
    return inside;
}

// A state without a sprite of its own changes the colours of the button and its children.
void Button::Begin(Pen& pen) {
    if (!interactable && !style->inactive) pen.look.grey = 1;
    if (interactable && isPressed && !style->pressed) pen.look.dark = std::max(pen.look.dark, 0.25f);
}

void Button::Draw(const Pen& pen) {
    SpriteRef face = isChosen && style->chosen ? style->chosen : style->face;
    if (!interactable && style->inactive) face = style->inactive;
    if (interactable && isPressed && style->pressed) face = style->pressed;
    if (face) DrawSprite(*face, Object().World(), widget->Area(), pen);
}
