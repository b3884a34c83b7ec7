#include "game/devtools/FindMissingGlyphs.hpp"

void FindMissingGlyphs::Find() {
    textOutput = ",";
    for (size_t at = 0; at + 5 < textInput.size(); at++) {
        if (textInput[at] != '\\') continue;
        std::string entry = textInput.substr(at + 2, 4) + ",";
        if (textOutput.find(entry) == std::string::npos) textOutput += entry;
    }
    // Removes the last comma, or the initial one if nothing was found, which leaves an empty list.
    textOutput.pop_back();
    textInput.clear();
}
