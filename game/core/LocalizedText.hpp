// A caption in the player's language. In templates it stands on the object's own line, and names the text for the label on
// that object or below it:
//     Title term=common/notice + Label style=Title
//     ButtonYes use=UI/Button term=common/yes
#pragma once
#include "engine/ui/Label.hpp"

COMPONENT_BASE(LocalizedText, Component) {
    FIELD(std::string, term);
    FIELD(bool, isUpper, false);
    PART(Label, label);

    void SetTerm(const std::string& value) { term = value, Refresh(); }
    void Refresh();
    void OnSetReference(Hook) override;
    void OnEnable(Hook) override;
};
