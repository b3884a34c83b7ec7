/*
 * Types a text by raising visibleLetters, where -1 stands for the whole text. Speak ends in
 * Complete, which can also cut the typing short.
 */
#include "game/ui/widgets/UITutorialHero.hpp"

REGISTER(UITutorialHero);

void UITutorialHero::SetData(const std::string& text) {
    SetActive(true);
    label->SetText(text);
    speaking = Speak();
}
Routine UITutorialHero::Speak() {
    for (label->visibleLetters = 0; label->visibleLetters < label->Length(); label->visibleLetters++) co_await Seconds(timeSpeak);
    Complete();
}
void UITutorialHero::Complete() {
    speaking.Stop();
    label->visibleLetters = -1;
    OnComplete();
}
