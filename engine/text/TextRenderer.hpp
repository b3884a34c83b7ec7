// Draws a text in the world, centred on its object. Lengths are in metres.
#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/text/Text.hpp"

struct COMPONENT_BASE(TextRenderer, Visual) {
    FIELD(std::string, text);
    FIELD(TextStyle, style);

    void SetText(std::string_view value);

    void Draw(const Look& above, const DrawOrder& order) override;

private:
    TextLayout layout;
    bool isLaidOut = false;
};
