// A caption in the player's language. In templates it stands on the object's own line, and names the text for the label on
// that object or below it:
//     Title term=common/notice + Label style=Title
//     ButtonYes use=UI/Button term=common/yes
#pragma once
#include "engine/ui/Label.hpp"

// The key of a text. Reading an unknown one fails, so the fault is reported with its file and line.
struct TextKey {
    std::string_view key;  // into a pool that lasts, since templates copy such values byte by byte
    static TextKey Of(std::string_view key);
    static std::optional<TextKey> FromText(std::string_view text);
    std::string ToText() const { return std::string(key); }
};

struct COMPONENT_BASE(LocalizedText, Component) {
    FIELD(TextKey, term);
    FIELD(bool, isUpper, false);
    PART(Label, label);

    void Refresh();
    void OnEnable(Hook) override;
};
