// A text that types itself out. Nothing of its markup is ever seen.
#pragma once
#include "engine/ui/Label.hpp"

struct COMPONENT_BASE(UITutorialHero, Component) {
    PART(Label, label);
    FIELD(float, timeSpeak, 0.1f);  // a letter

    Action<> OnComplete;  // all of it is seen

    void SetData(const std::string& text);
    void Complete();  // at once
    bool IsSpeaking() const { return label->visibleLetters >= 0; }

private:
    Routine Speak();
    Routine speaking;
};
