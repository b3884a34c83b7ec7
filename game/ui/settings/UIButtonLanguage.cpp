/*
 * Switches the game to one language after a yes-no question. SetData gives the button its
 * language, a click leads to Ask, and a yes there leads to Switch. SetData and Switch do not call
 * Refresh, so the owner calls it to update which button is disabled.
 */
#include "game/ui/settings/UIButtonLanguage.hpp"

#include "engine/core/Log.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIButtonLanguage);

void UIButtonLanguage::SetData(std::string name, Action<> onClick) {
    language = std::move(name);
    onSwitched = std::move(onClick);
    buttonClick->SetText(language);
}

void UIButtonLanguage::Refresh() { buttonClick->SetInteractable(language != Localization::Language()); }

void UIButtonLanguage::Ask() {
    MenuManager::Instance()->ShowPopupYesNo(GameLocalize::GetText("common/change_language_title", true),
                                            GameLocalize::GetText("common/change_language_content"),
                                            {this, &UIButtonLanguage::Switch});
}

void UIButtonLanguage::Switch() {
    if (Localization::SetLanguage(language)) Log::Info("[Setting][Language] switch language: {}", language);
    else Log::Error("[Setting][Language] Can't switch language: {}", language);
    // Runs after the attempt whatever its result, so a callback should read the current language.
    onSwitched();
}
