/*
 * Sets the label's text on enabling and again whenever the language changes or the texts are
 * reloaded.
 */
#include "game/core/text/LocalizedText.hpp"

#include "engine/core/AtStart.hpp"
#include "engine/core/Templates.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

REGISTER(LocalizedText);
AT_START(Templates::AllowOnLine<LocalizedText>());

// Keeps the key, not the text found, so that Refresh can look it up in another language.
std::optional<TextKey> TextKey::FromText(std::string_view text) {
    return Localization::Find(text) ? std::optional(TextKey{std::string(text)}) : std::nullopt;
}

void LocalizedText::OnEnable(Hook) {
    Localization::OnChange += {this, &LocalizedText::Refresh};
    Refresh();
}
void LocalizedText::Refresh() { label->SetText(GameLocalize::GetText(term.key, isUpper)); }
