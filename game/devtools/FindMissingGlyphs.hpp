// Lists the codes of the escapes such as "\u0041" in a text, each once, for building a font's character set.
#pragma once
#include <string>

struct FindMissingGlyphs {
    std::string textInput, textOutput;

    void Find();  // empties textInput; textOutput becomes a list such as ",0041,00e9"
};
