// Collects the escaped character codes of a text, each once, to build the character set of a font.
#pragma once
#include <string>

struct FindMissingGlyphs {
    std::string textInput, textOutput;

    void Find();  // empties textInput; textOutput becomes a list such as ",0041,00e9"
};
