/*
 * Collects the fields of a class by constructing one throwaway object: while fieldCollector is
 * set, the member initialisers report to CollectField, which stores their offsets. ClassNameIn and
 * ParseKey serve the same descriptions, with class names and with numeric map keys.
 */
#include "engine/core/Type.hpp"

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <cstring>

constinit thread_local FieldCollector* fieldCollector = nullptr;

void CollectField(const void* member, const char* key, const DataType& type, Wiring wiring) {
    for (const Field& other : fieldCollector->fields)
        if (!std::strcmp(other.key, key)) {
            std::fprintf(stderr, "two fields of one class have the key \"%s\"\n", key);
            std::abort();
        }
    unsigned offset = unsigned(static_cast<const char*>(member) - static_cast<const char*>(fieldCollector->whole));
    fieldCollector->fields.push_back({key, offset, &type, wiring});
}

const FieldList& CollectFields(size_t size, void (*construct)(void*), void (*destroy)(void*), void (*throwWhole)(void*)) {
    void* whole = std::calloc(1, size);
    FieldCollector collector{whole, throwWhole, {}};
    // The outer collector is put back after construction, so one collection may run inside
    // another.
    FieldCollector* outer = std::exchange(fieldCollector, &collector);
    construct(whole);
    fieldCollector = outer;
    destroy(whole);
    std::free(whole);
    return *new FieldList(std::move(collector.fields));  // never freed, since types are described once for the whole run
}

// In the example, the cut at ";" leaves "Ref<Space::Name>", then "Space::Name", then "Name". Names
// with template arguments keep their namespaces.
std::string_view ClassNameIn(std::string_view function) {  // function is "... [with T = Ref<Space::Name>; ...]"
    function.remove_prefix(function.find("T = ") + 4);
    function = function.substr(0, function.find_first_of(";]"));
    if (function.starts_with("Ref<")) function = function.substr(4, function.rfind('>') - 4);
    if (function.starts_with("const ")) function.remove_prefix(6);
    if (size_t at = function.rfind(':'); at != function.npos && function.find('<') == function.npos)
        function.remove_prefix(at + 1);
    return function;
}

// The whole text must be a number: "07" gives 7, "7x" fails, though `key` may be overwritten even
// then.
bool ParseKey(std::string_view text, int& key) {
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
    return !text.empty() && error == std::errc() && end == text.data() + text.size();
}
