/*
 * Shows the text of a term on a label, when enabled and again whenever Localization reports a
 * change. An unknown term is logged when references are set.
 */
#include "game/core/LocalizedText.hpp"

#include "engine/core/Templates.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/Localization.hpp"

REGISTER(LocalizedText);
static const bool isOnLines = Templates::AllowOnLine<LocalizedText>();

void LocalizedText::OnSetReference(Hook) {
    if (!Localization::Find(term)) Log::Error("{}: there is no text {}", Name(), term);
}
void LocalizedText::OnEnable(Hook) {
    Localization::OnChange += {this, &LocalizedText::Refresh};
    Refresh();
}
void LocalizedText::Refresh() { label->SetText(GameLocalize::GetText(term, isUpper)); }
