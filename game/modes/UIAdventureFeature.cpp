/*
 * Fills a hub tile; setting it again replaces the earlier click action.
 */
#include "game/modes/UIAdventureFeature.hpp"

REGISTER(UIAdventureFeature);

void UIAdventureFeature::SetData(Action<> onClick, const std::string& name, bool canPass) {
    button->OnClick = std::move(onClick);
    textName->SetText(name);
    lockGo->SetActive(!canPass);
}
