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
    label->SetText(isHint ? hint : value);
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
    undrafted.reset();  // the player means what he sees
    if (!std::exchange(isTyping, false)) return;
    Input::OnText -= {this, &TextField::HandleText};
    Input::OnDraft -= {this, &TextField::HandleDraft};
    Input::OnKey -= {this, &TextField::HandleKey};
    Input::OnPointer -= {this, &TextField::HandlePointer};
    Input::OnTyping(false);
    SetChosen(false);
    ShowText();
}

std::string TextField::WithPlainDigits(std::string text) {
    for (char digit = '0'; digit <= '9'; digit++) {
        std::string wide = {'\xEF', '\xBC', char('\x90' + (digit - '0'))};
        for (size_t at; (at = text.find(wide)) != text.npos;) text.replace(at, wide.size(), 1, digit);
    }
    return text;
}

bool TextField::Accepts(const std::string& typed) const {
    return !isNumber || WithPlainDigits(typed).find_first_not_of("0123456789") == typed.npos;
}

// An input method enters several letters at once: those that fit are added.
std::string TextField::With(const Undrafted& before, const std::string& typed) const {
    std::string text = before.isMarked ? "" : before.value;
    size_t size = text.size();
    text += isNumber ? WithPlainDigits(typed) : typed;
    while (most > 0 && text.size() > size && CountLetters(text) > size_t(most)) DropLastLetter(text);
    return text;
}

void TextField::HandleText(const std::string& typed) {
    if (typed == "\a") {
        isMarked = true;
        return;
    }
    bool isBackspace = typed == "\b";
    if (!isBackspace && !Accepts(typed)) return HandleDraft("");
    Undrafted before = undrafted.value_or(Undrafted{value, isMarked});
    undrafted.reset();
    std::string next = With(before, isBackspace ? "" : typed);
    if (isBackspace) DropLastLetter(next);
    SetValue(next);
    isMarked = beginsAnew && value != next && value != WithPlainDigits(next);  // a listener has corrected the text
}

void TextField::HandleDraft(const std::string& text) {
    if (!undrafted && text.empty()) return;
    if (!undrafted) undrafted = {value, isMarked};
    Undrafted before = *undrafted;
    if (text.empty()) undrafted.reset();
    bool isSeen = !text.empty() && Accepts(text);
    isMarked = before.isMarked && !isSeen;
    SetValue(isSeen ? With(before, text) : before.value);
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
    bool isVeil = isMarked && !value.empty();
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
