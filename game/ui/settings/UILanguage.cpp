/*
 * Lists the languages as buttons and applies the chosen one only on OK. Each time the list is
 * enabled, the current language is selected again, so a choice left without OK is forgotten.
 */
#include "game/ui/settings/UILanguage.hpp"

#include "engine/core/Templates.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/Localization.hpp"

REGISTER(UILanguage);

void UILanguage::OnCreate(Hook) {
    for (const std::string& language : Localization::Languages()) {
        Button& made = Templates::Spawn(*row, *rows);
        made.Object().name = language;
        made.SetText(Localization::OwnName(language));
        made.OnClick += {this, &UILanguage::Select, language};
        made.SetActive(true);
    }
    buttonOk->OnClick += {this, &UILanguage::HandleOnOk};
}
void UILanguage::OnEnable(Hook) { Select(Localization::Language()); }

void UILanguage::Select(std::string language) {
    languageSelect = language;
    // Compares object names, which hold the language's key; the caption shows its own name
    // instead.
    for (SceneObject* each : rows->Children()) each->Get<Button>()->SetChosen(each->name == language);
}

void UILanguage::HandleOnOk() {
    // The event is posted only if the language differs and SetLanguage succeeds; OnClose follows
    // in any case.
    if (languageSelect != Localization::Language() && Localization::SetLanguage(languageSelect))
        PostEvent(this, EventID::OnChangeLanguage, languageSelect);
    OnClose();
}
