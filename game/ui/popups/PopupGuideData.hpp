// Help pages. With the key "arena", they show the texts arena_title_1, arena_1 and so on of content/Texts/*/guide.txt.
#pragma once
#include <string>

struct PopupGuideData {
    std::string key;
    int quantity = 1;  // number of pages
};
