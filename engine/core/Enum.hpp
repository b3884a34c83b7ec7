// ENUM(GradeType, None = -1, Common, Rare) declares an enumeration together with its table of names.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class EnumTable {
public:
    struct Entry {
        std::string name, lowerName;
        int value;
    };
    EnumTable(const char* type, const char* declaration);

    const Entry* Find(int value) const;                     // the first declared, where several names share a value
    std::optional<int> Parse(std::string_view text) const;  // a name as written, or a decimal number

    const char* type;
    std::vector<Entry> entries;  // in order of declaration

private:
    std::vector<int> byValue, byName;  // indices of entries
};

#define ENUM(Name, ...)                                    \
    enum class Name : int { __VA_ARGS__ };                 \
    inline const EnumTable& TableOf(Name) {                \
        static const EnumTable table(#Name, #__VA_ARGS__); \
        return table;                                      \
    }

std::string LowerCase(std::string_view text);  // ASCII letters only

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
template <class E> std::vector<E> ValuesOf() {  // in order of declaration
    std::vector<E> values;
    for (const EnumTable::Entry& entry : TableOf(E()).entries) values.push_back(E(entry.value));
    return values;
}
