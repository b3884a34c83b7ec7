#include "game/core/ContentCheck.hpp"

#include <vector>

static std::vector<void (*)()>& Checks() {
    static std::vector<void (*)()> all;
    return all;
}

bool ContentCheck::Add(void (*check)()) {
    Checks().push_back(check);
    return true;
}
void ContentCheck::RunAll() {
    for (auto check : Checks()) check();
}
