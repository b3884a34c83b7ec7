/*
 * Edits a line of UTF-8 text. Clicked subscribes the handlers to the input events, and StopTyping
 * removes them again. The handlers change the text through SetValue, which shows it and tells the
 * listeners, who may replace it. While an input method composes, `entered` holds the text without
 * the draft and `value` the text with it. The cursor is kept as a number of letters from the end,
 * so it stays in place when something before it is inserted or deleted.
 */
#include "engine/ui/TextField.hpp"

#include "engine/app/WindowInput.hpp"
#include "engine/ui/Interface.hpp"

REGISTER(TextField);

static size_t CountLetters(std::string_view text) {
    // Bytes of the form 10xxxxxx continue a letter in UTF-8 and are not counted: "é" has two bytes
    // but counts once.
    return size_t(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }));
}

// Where a text's last letters begin.
static size_t StartOfLast(size_t letters, std::string_view text) {
    size_t at = text.size();
    // Goes back byte by byte and counts a letter at its first byte. For the last letter of "aé",
    // it passes byte 2 and stops at byte 1. Too large a number ends at 0.
    while (letters > 0 && at > 0)
        if ((text[--at] & 0xC0) != 0x80) letters--;
    return at;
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
    // A listener that calls SetValue itself gets its text stored and shown, but OnChange is not
    // raised again inside OnChange.
    if (std::exchange(isTelling, true)) return;
    // A copy, because a listener may change `value` while it still reads its argument.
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
    lettersBehind = 0;
    isMarked = beginsAnew;
    ShowText();
    // PutCursor removes the mark, so it is skipped if typing is to replace the whole text.
    if (!isMarked && Input::mouse) PutCursor(*Input::mouse);
    pressedAt = Clock::real;
    Input::OnText += {this, &TextField::HandleText};
    Input::OnDraft += {this, &TextField::HandleDraft};
    Input::OnCursor += {this, &TextField::MoveCursor};
    Input::OnKey += {this, &TextField::HandleKey};
    Input::OnPointer += {this, &TextField::HandlePointer};
    Vector2 corner = Object().World() * Vector2{widget->Area().x, widget->Area().y};
    Input::textPlace = {corner.x, corner.y, widget->Area().width, widget->Area().height};
    Input::OnTyping(true);
}

void TextField::StopTyping() {
    draft.clear();  // the player means what he sees
    // Makes a second call harmless, as when the field is disabled after typing has ended.
    if (!std::exchange(isTyping, false)) return;
    Input::OnText -= {this, &TextField::HandleText};
    Input::OnDraft -= {this, &TextField::HandleDraft};
    Input::OnCursor -= {this, &TextField::MoveCursor};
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

// The text after something is typed at the cursor. An input method enters several letters at once: those that fit are added.
std::string TextField::With(const std::string& typed) const {
    std::string text = isMarked ? "" : entered, added = isNumber ? WithPlainDigits(typed) : typed;
    size_t letters = CountLetters(text) + CountLetters(added);
    // Cuts off the end of what is added, not of what was there. With most = 5, "abcd" and "xyz"
    // have 2 letters too many, so "x" remains.
    if (most > 0 && letters > size_t(most)) added.resize(StartOfLast(letters - size_t(most), added));
    return text.insert(StartOfLast(lettersBehind, text), added);
}

// Whether a listener has changed the text, which the next letter then replaces.
bool TextField::IsCorrected(const std::string& text) const { return value != text && value != WithPlainDigits(text); }

void TextField::HandleText(const std::string& typed) {
    if (typed == "\a") return Mark(true);
    if (typed == "\b" || typed == "\x7F") return Delete(typed == "\x7F");
    // An empty draft brings back `entered`, so that nothing of the refused text stays in the
    // field.
    if (!Accepts(typed)) return HandleDraft("");
    if (draft.empty()) entered = value;
    draft.clear();
    std::string next = With(typed);
    SetValue(next);
    // With beginsAnew, a corrected text is marked again. If a listener turns "250" into "100", the
    // next digit starts a new number instead of extending the 100.
    if (!IsCorrected(next) || value != entered) Mark(beginsAnew && IsCorrected(next));  // else a listener has refused the letter
}

void TextField::HandleDraft(const std::string& text) {
    if (draft.empty()) entered = value;
    draft = text;
    // Each draft is put into `entered`, not into `value`, and so replaces the one before: after
    // "ab", the drafts "k" and "ka" give "abk" and "abka".
    SetValue(!text.empty() && Accepts(text) ? With(text) : entered);
}

// Deletes the marked text, or the letter before or behind the cursor.
void TextField::Delete(bool isBehind) {
    bool isAll = isMarked && draft.empty();
    if (isBehind && !isAll && lettersBehind == 0) return;
    if (!draft.empty()) return HandleDraft("");  // the key is the input method's, which then tells what is left
    if (isBehind && !isAll) lettersBehind--;     // the letter behind the cursor becomes the one before it
    std::string next = isAll ? "" : value;
    // With "abc" and one letter behind the cursor, this erases from 1 to 2 and leaves "ac". At the
    // beginning of the text both positions are 0 and nothing goes.
    size_t cursor = StartOfLast(lettersBehind, next), start = StartOfLast(lettersBehind + 1, next);
    next.erase(start, cursor - start);
    SetValue(next);
    Mark(beginsAnew && IsCorrected(next));
}

void TextField::Mark(bool all) {
    if (!draft.empty()) return;  // or the next letter that is composed would replace what is entered
    isMarked = all;
    if (all) lettersBehind = 0;
}

// Marked text keeps all its letters, with the cursor at its beginning or end.
void TextField::MoveCursor(int letters) {
    if (!draft.empty()) return;  // the keys move within what is being composed
    // From marked text, a step to the left counts from the beginning and one to the right from the
    // end; the clamp below then holds the cursor there.
    int all = int(CountLetters(value)), behind = std::exchange(isMarked, false) ? (letters < 0 ? all : 0) : int(lettersBehind);
    // The inner clamp keeps the subtraction from overflowing if a very large step is given.
    lettersBehind = size_t(std::clamp(behind - std::clamp(letters, -all, all), 0, all));
}

void TextField::PutCursor(Vector2 screenPoint) {
    Label* label = Object().GetInChildren<Label>();
    if (!label || !draft.empty() || !widget->Contains(screenPoint)) return;
    float x = (label->Object().World().Inverse() * screenPoint).x - label->widget->Area().x;
    // The cursor goes to the nearer side of a letter: a point beyond the middle between two pen
    // positions counts as behind it.
    int letter = 0, all = int(CountLetters(value));
    while (letter < all && x > (label->PenAt(letter) + label->PenAt(letter + 1)) / 2) letter++;
    isMarked = false;
    lettersBehind = size_t(all - letter);
}

void TextField::HandleKey(Key key, bool isDown) {
    bool isPad = WindowInput::device == InputDevice::Pad;  // its arrows leave the field
    // With a pad, any pressed key ends the typing; otherwise only confirming or going back does.
    if (!isDown || (key != Key::Confirm && !WindowInput::GoesBack(key) && !isPad)) return;
    // Comes before OnSubmit, so that listeners find the field closed and may open it again.
    StopTyping();
    if (key == Key::Confirm && !isPad) OnSubmit(std::string(value));
}

void TextField::HandlePointer(const PointerEvent& event) {
    if (event.kind != PointerEvent::Press) return;
    // In seconds. Clicked sets pressedAt too, so the click that opens the field counts as the
    // first of the two.
    constexpr double doubleClick = 0.4;
    if (!widget->Contains(event.position)) StopTyping();
    else if (event.time - std::exchange(pressedAt, event.time) < doubleClick) Mark(true);
    else PutCursor(event.position);
}

// Draws the cursor, or a veil over marked text.
void TextField::DrawOver(const Pen& from) {
    Label* label = Object().GetInChildren<Label>();
    if (!isTyping || !label) return;
    float start = label->widget->Area().x, height = label->style->size;
    float end = start + label->PenAt(label->Length() - int(lettersBehind)) + (lettersBehind > 0 ? 1 : 4);
    if (std::exchange(cursor, end) != end) movedAt = Clock::real;
    bool isVeil = isMarked && draft.empty() && !value.empty();
    // Visible for 0.6 of each second, counted from the last movement. The veil does not blink.
    if (!isVeil && std::fmod(Clock::real - movedAt, 1.0) > 0.6) return;
    // Without a veil, the shape shrinks to a bar 2 wide. Marked text has no letters behind the
    // cursor, so the veil reaches its end.
    if (!isVeil) start = end - 2;
    const Vertex corners[] = {
        {{start, height / 2}, {}, {}}, {{end, height / 2}, {}, {}}, {{end, -height / 2}, {}, {}}, {{start, -height / 2}, {}, {}}};
    const uint16_t triangles[] = {0, 1, 2, 0, 2, 3};
    Look look = from.look;
    if (isVeil) look.color.a *= 0.35f;
    Renderer::DrawTriangles(nullptr, corners, triangles, label->Object().World(), look, from.order);
}
