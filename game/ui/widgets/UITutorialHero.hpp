// A text that types itself out, without ever showing its markup.
#pragma once
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UITutorialHero, Component) {
    PART(Label, label);
    FIELD(float, timeSpeak, 0.1f);  // seconds for each letter

    Action<> OnComplete;  // called when the whole text is visible

    void SetData(const std::string& text);
    void Complete();  // shows the whole text at once
    bool IsSpeaking() const { return label->visibleLetters >= 0; }

private:
    Routine Speak();
    Routine speaking;
};
