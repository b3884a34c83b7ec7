/*
 * Builds an enumeration's table from the source text of its declaration and looks up entries by
 * value or name. The entries keep their order of declaration; two lists of indices, sorted by
 * value and by name, allow binary searches. Both must be rebuilt by Sort after each change of the
 * entries.
 */
#include "engine/core/Enum.hpp"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <cstring>

// Does not depend on the locale, and leaves the bytes of UTF-8 letters alone.
std::string LowerCase(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c = char(c + 32);
    return lower;
}

// Parses the declaration as written: "None = -1, Common, Rare = 0x10".
EnumTable::EnumTable(const char* type, const char* declaration) : type(type) {
    // Counts as the compiler does: the example above gives -1, 0 and 16.
    int next = 0;
    for (const char* at = declaration; *(at += std::strspn(at, " ,\n"));) {
        std::string name(at, std::strcspn(at, " ,=\n"));
        at += name.size();
        at += std::strspn(at, " \n");
        if (*at == '=') {
            char* end;
            next = int(std::strtol(at + 1, &end, 0));
            at = end + std::strspn(end, " \n");
            // Expressions such as 1 << 2 or the name of another value cannot be evaluated here, so
            // they end the program instead of giving a wrong table.
            if (*at && *at != ',') {
                std::fprintf(stderr, "enum %s: the value of %s must be a plain number\n", type, name.c_str());
                std::abort();
            }
        }
        entries.push_back({name, LowerCase(name), next++});
    }
    Sort();
}

// Adding can move the entries, which invalidates pointers that Find returned earlier.
void EnumTable::Add(const char* name, int value) {
    if (Find(value) || Parse(name)) {
        std::fprintf(stderr, "enum %s: %s = %d is there already\n", type, name, value);
        std::abort();
    }
    entries.push_back({name, LowerCase(name), value});
    Sort();
}

void EnumTable::Sort() {
    byValue.clear();
    byName.clear();
    for (int i = 0; i < int(entries.size()); i++) {
        byValue.push_back(i);
        byName.push_back(i);
    }
    // A stable sort keeps entries of equal value in order of declaration, so that Find returns the
    // first.
    std::stable_sort(byValue.begin(), byValue.end(), [&](int a, int b) { return entries[a].value < entries[b].value; });
    std::sort(byName.begin(), byName.end(), [&](int a, int b) { return entries[a].name < entries[b].name; });
}

const EnumTable::Entry* EnumTable::Find(int value) const {
    auto at = std::lower_bound(byValue.begin(), byValue.end(), value, [&](int i, int value) { return entries[i].value < value; });
    return at != byValue.end() && entries[*at].value == value ? &entries[*at] : nullptr;
}

std::optional<int> EnumTable::Parse(std::string_view text) const {
    auto at = std::lower_bound(byName.begin(), byName.end(), text,
                               [&](int i, std::string_view text) { return entries[i].name < text; });
    if (at != byName.end() && entries[*at].name == text) return entries[*at].value;
    int number;
    // The whole text must be a number: "12x" is refused. The number need not belong to an entry.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (text.empty() || error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}
