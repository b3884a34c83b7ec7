/*
 * Defers layout to the next draw, so several SetText calls cost one layout, and shifts by half the
 * layout's size to centre it.
 */
#include "engine/text/TextRenderer.hpp"

REGISTER(TextRenderer);

void TextRenderer::SetText(std::string_view value) {
    if (text == value) return;
    text = value;
    isLaidOut = false;
}

void TextRenderer::Draw(const Look& above, const DrawOrder& order) {
    if (!std::exchange(isLaidOut, true)) layout.Set(text, style, {}, TextAlign::Center);
    layout.Draw(Object().World() * Transform{1, 0, 0, 1, layout.Size() * -0.5f}, above * GetLook(), order);
}
