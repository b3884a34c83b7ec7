// A text in the world, round its object's place. Lengths are metres.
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
