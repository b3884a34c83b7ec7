#include "game/core/LocalizedText.hpp"

#include "engine/ui/Label.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/Localization.hpp"

REGISTER(LocalizedText);

void LocalizedText::OnSetReference(Hook) {
    if (!Localization::Find(term)) Log::Error("{}: there is no text {}", Name(), term);
}
void LocalizedText::OnEnable(Hook) {
    Localization::OnChange += {this, &LocalizedText::Refresh};
    Refresh();
}
void LocalizedText::Refresh() {
    if (Label* label = Get<Label>()) label->SetText(GameLocalize::GetText(term, isUpper));
}
