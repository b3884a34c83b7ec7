// A caption in the player's language. Templates put `term` on the object's own line; the label is on that object or below it:
//     Title term=common/notice + Label style=Title
//     ButtonYes use=UI/Button term=common/yes
#pragma once
#include "engine/ui/Label.hpp"

// The key of a text. Reading an unknown key from a template fails, so that the error message names the template's file and
// line.
struct TextKey {
    std::string key;
    static std::optional<TextKey> FromText(std::string_view text);
    std::string ToText() const { return key; }
};

struct COMPONENT_BASE(LocalizedText, Component) {
    FIELD(TextKey, term);
    FIELD(bool, isUpper, false);
    PART(Label, label);

    void Refresh();
    void OnEnable(Hook) override;
};
