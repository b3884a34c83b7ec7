// A line that the player types.
#pragma once
#include "engine/ui/Button.hpp"

struct COMPONENT_BASE(TextField, Button) {
    FIELD(std::string, value);
    FIELD(std::string, hint);  // shown while it is empty
    FIELD(int, most);          // letters; 0: any number
    FIELD(bool, isNumber);     // takes digits only
    FIELD(bool, beginsAnew);   // what is typed replaces the text that was there, or that the owner has set meanwhile

    Action<const std::string&> OnChange;  // may set the text itself
    Action<const std::string&> OnSubmit;  // the player is done

    void SetValue(std::string_view next);
    bool IsTyping() const { return isTyping; }
    void StopTyping();

    void OnSetReference(Hook) override;
    void OnEnable(Hook) override { ShowText(); }
    void OnDisable(Hook) override { StopTyping(); }
    void DrawOver(const Pen& pen) override;

protected:
    void Clicked() override;

private:
    void HandleText(const std::string& typed);
    void HandleDraft(const std::string& text);
    void HandleKey(Key key, bool isDown);
    void HandlePointer(const PointerEvent& event);
    void ShowText();
    std::string draft;
    bool isTyping = false, isTelling = false;
    bool isOld = false;  // the text, which the next letter replaces
};
