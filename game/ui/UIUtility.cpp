#include "game/ui/UIUtility.hpp"

#include "engine/ui/Label.hpp"

void UIUtility::SetTextOrHide(Label& label, const std::string& text) {
    label.SetActive(!text.empty());
    label.SetText(text);
}
