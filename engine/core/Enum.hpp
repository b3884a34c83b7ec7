// Enumerations that know the names of their values:
//     ENUM(UnitType, None = -1, Goblin = 1000, Hoblin);
// Many files include such a list. To add a value without recompiling them all, declare it in a source file:
//     ADD_VALUE(UnitType, Swamp_Hag, 1060);
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/AtStart.hpp"

class EnumTable {
public:
    struct Entry {
        std::string name, lowerName;
        int value;
    };
    EnumTable(const char* type, const char* declaration);
    void Add(const char* name, int value);  // call it before main

    const Entry* Find(int value) const;                     // the first declared entry if several share a value
    std::optional<int> Parse(std::string_view text) const;  // a name as written, or a decimal number

    const char* type;
    std::vector<Entry> entries;  // the enumeration's values, in order of declaration

private:
    void Sort();
    std::vector<int> byValue, byName;  // indices of `entries`, sorted by value and by name
};

#define ENUM(Name, ...)                              \
    enum class Name : int { __VA_ARGS__ };           \
    inline EnumTable& TableOf(Name) {                \
        static EnumTable table(#Name, #__VA_ARGS__); \
        return table;                                \
    }
#define ADD_VALUE(Name, name, value) AT_START(TableOf(Name()).Add(#name, int(value)))

std::string LowerCase(std::string_view text);  // converts ASCII letters only

// Empty for a value without a name.
template <class E> const std::string& NameOf(E value) {
    static const std::string none;
    const EnumTable::Entry* entry = TableOf(value).Find(int(value));
    return entry ? entry->name : none;
}
template <class E> const std::string& LowerNameOf(E value) {
    static const std::string none;
    const EnumTable::Entry* entry = TableOf(value).Find(int(value));
    return entry ? entry->lowerName : none;
}
template <class E> std::optional<E> Parse(std::string_view text) {
    std::optional<int> value = TableOf(E()).Parse(text);
    return value ? std::optional<E>(E(*value)) : std::nullopt;
}
template <class E> std::vector<E> ValuesOf() {  // all values, in order of declaration
    std::vector<E> values;
    for (const EnumTable::Entry& entry : TableOf(E()).entries) values.push_back(E(entry.value));
    return values;
}
