#include "game/core/text/LocalizedText.hpp"

#include <set>

#include "engine/core/AtStart.hpp"
#include "engine/core/Templates.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

REGISTER(LocalizedText);
AT_START(Templates::AllowOnLine<LocalizedText>());

TextKey TextKey::Of(std::string_view key) {
    static std::set<std::string> pool;
    return {*pool.emplace(key).first};
}

std::optional<TextKey> TextKey::FromText(std::string_view text) {
    TextKey term = Of(text);
    return Localization::Find(term.key) ? std::optional(term) : std::nullopt;
}

void LocalizedText::OnEnable(Hook) {
    Localization::OnChange += {this, &LocalizedText::Refresh};
    Refresh();
}
void LocalizedText::Refresh() { label->SetText(GameLocalize::GetText(term.key, isUpper)); }
