#include "engine/ui/TextField.hpp"

#include "engine/app/WindowInput.hpp"
#include "engine/ui/Interface.hpp"

REGISTER(TextField);

static size_t CountLetters(std::string_view text) {
    return size_t(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

static void DropLastLetter(std::string& text) {
    while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();
    if (!text.empty()) text.pop_back();
}

void TextField::OnSetReference(Hook) {
    SceneObject* text = Object().Find("Text");
    Label& label = (text ? *text : SceneObject::Make("Text", Object())).GetOrAdd<Label>();
    label.readsMarkup = false;
    label.align = TextAlign::Left;
    Widget& room = label.Object().GetOrAdd<Widget>();
    room.left = room.right = 0;
}

void TextField::SetValue(std::string_view next) {
    if (value == next) return;
    value = next;
    ShowText();
    if (std::exchange(isTelling, true)) return;
    std::string told = value;
    OnChange(told);
    isTelling = false;
}

void TextField::ShowText() {
    Label* label = Object().GetInChildren<Label>();
    if (!label) return;
    bool isHint = value.empty() && !isTyping;
    label->SetText(isHint ? hint : (isMarked && !draft.empty() ? "" : value) + draft);
    label->color = Color{1, 1, 1, isHint ? 0.5f : 1};
}

void TextField::Clicked() {
    if (std::exchange(isTyping, true)) return;
    SetChosen(true);
    isMarked = beginsAnew;
    ShowText();
    Input::OnText += {this, &TextField::HandleText};
    Input::OnDraft += {this, &TextField::HandleDraft};
    Input::OnKey += {this, &TextField::HandleKey};
    Input::OnPointer += {this, &TextField::HandlePointer};
    Vector2 corner = Object().World() * Vector2{widget->Area().x, widget->Area().y};
    Input::textPlace = {corner.x, corner.y, widget->Area().width, widget->Area().height};
    Input::OnTyping(true);
}

void TextField::StopTyping() {
    if (std::string seen = std::exchange(draft, {}); !seen.empty()) HandleText(seen);  // the player means what he sees
    if (!std::exchange(isTyping, false)) return;
    Input::OnText -= {this, &TextField::HandleText};
    Input::OnDraft -= {this, &TextField::HandleDraft};
    Input::OnKey -= {this, &TextField::HandleKey};
    Input::OnPointer -= {this, &TextField::HandlePointer};
    Input::OnTyping(false);
    SetChosen(false);
    ShowText();
}

void TextField::OnDisable(Hook) {
    draft.clear();  // the screen around the field has closed, and may have emptied it for the next time
    StopTyping();
}

void TextField::HandleText(const std::string& typed) {
    if (typed == "\a") {
        isMarked = true;
        return;
    }
    std::string next = isMarked ? "" : value;
    if (typed == "\b") DropLastLetter(next);
    else {
        if (isNumber && typed.find_first_not_of("0123456789") != typed.npos) return;
        size_t before = next.size();
        next += typed;  // an input method commits several letters at once: those that fit are entered
        while (most > 0 && next.size() > before && CountLetters(next) > size_t(most)) DropLastLetter(next);
    }
    SetValue(next);
    isMarked = beginsAnew && value != next;
}

void TextField::HandleDraft(const std::string& text) {
    draft = text;
    ShowText();
}

void TextField::HandleKey(Key key, bool isDown) {
    if (isDown && key == Key::Right) isMarked = false;
    bool isPad = WindowInput::device == InputDevice::Pad;  // its arrows leave the field
    if (!isDown || (key != Key::Confirm && !WindowInput::GoesBack(key) && !isPad)) return;
    StopTyping();
    if (key == Key::Confirm && !isPad) OnSubmit(std::string(value));
}

void TextField::HandlePointer(const PointerEvent& event) {
    if (event.kind == PointerEvent::Press && !widget->Contains(event.position)) StopTyping();
}

// Draws the cursor, or a veil over marked text.
void TextField::DrawOver(const Pen& from) {
    Label* label = Object().GetInChildren<Label>();
    bool isVeil = isMarked && draft.empty() && !value.empty();
    if (!isTyping || !label || (!isVeil && std::fmod(Clock::real, 1.0) > 0.6)) return;
    float start = label->widget->Area().x, end = start + label->PenAt(label->Length()) + 4, height = label->style->size;
    if (!isVeil) start = end - 2;
    const Vertex corners[] = {
        {{start, height / 2}, {}, {}}, {{end, height / 2}, {}, {}}, {{end, -height / 2}, {}, {}}, {{start, -height / 2}, {}, {}}};
    const uint16_t triangles[] = {0, 1, 2, 0, 2, 3};
    Look look = from.look;
    if (isVeil) look.color.a *= 0.35f;
    Renderer::DrawTriangles(nullptr, corners, triangles, label->Object().World(), look, from.order);
}
