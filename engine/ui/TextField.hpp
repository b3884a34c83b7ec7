// A field in which the player types a line of text.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(TextField, Button) {
    FIELD(std::string, value);
    FIELD(std::string, hint);  // shown while the field is empty
    FIELD(int, most);          // maximum number of letters; 0: no limit
    FIELD(bool, isNumber);     // accepts digits only
    FIELD(bool, beginsAnew);   // typing replaces the existing text; the arrow keys keep it

    Action<const std::string&> OnChange;  // listeners may change the text
    Action<const std::string&> OnSubmit;  // the player has pressed Enter; a pad only leaves the field

    void SetValue(std::string_view next);
    bool IsTyping() const { return isTyping; }
    void StopTyping();
    static std::string WithPlainDigits(std::string text);  // turns "１２", as Japanese input methods write it, into "12"

    void OnSetReference(Hook) override;
    void OnEnable(Hook) override { ShowText(); }
    void OnDisable(Hook) override { StopTyping(); }
    void DrawOver(const Pen& pen) override;

protected:
    void Clicked() override;

private:
    void HandleText(const std::string& typed);
    void HandleDraft(const std::string& text);
    void Delete(bool isBehind);
    void Mark(bool all);
    void MoveCursor(int letters);
    void PutCursor(Vector2 screenPoint);
    void HandleKey(Key key, bool isDown);
    void HandlePointer(const PointerEvent& event);
    void ShowText();

    bool Accepts(const std::string& typed) const;
    std::string With(const std::string& typed) const;
    bool IsCorrected(const std::string& text) const;

    // What an input method is still composing belongs to `value` at once, so that a price beside the field, for example, is right
    // before the player presses a button.
    std::string draft;    // what is being composed
    std::string entered;  // the text without it
    bool isTyping = false, isTelling = false;
    bool isMarked = false;     // the next letter replaces the whole text
    size_t lettersBehind = 0;  // between the cursor and the end
    float cursor = 0;          // where it was drawn last
    double movedAt = 0;        // it blinks from then on, so that it is seen where it moves
    double pressedAt = 0;      // when the pointer last pressed the field; a second press soon after it marks all
};
