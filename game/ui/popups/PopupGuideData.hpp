// Help pages. With the key "arena", they show the texts arena_title_1, arena_1 and so on of the tab "guide".
#pragma once
#include <string>

struct PopupGuideData {
    std::string key;
    int quantity = 1;  // number of pages
};
