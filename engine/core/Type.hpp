// Descriptions of data types. FIELD(float, speed, 10); declares a member with a default, and makes it known by name to saves,
// tables, templates and copies. Fields of base classes come first automatically.
#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.hpp"
#include "engine/core/Life.hpp"

struct DataType;

// How a reference is set if its template does not set it.
enum class Wiring : uint8_t { None, Child, Part, Owner };

struct Field {
    const char* key;
    unsigned offset;
    const DataType* type;
    Wiring wiring;
};
using FieldList = std::vector<Field>;

// How the engine reads, writes and copies values of a type.
struct DataType {
    // Word: a class whose values are one word in files, such as Color. Shared: a shared pointer to a value.
    enum Kind : uint8_t { Bool, Int, Long, Float, Double, Text, Word, Enum, List, Map, Shared, Record, Reference };
    struct Items {
        char* data;
        size_t count;
    };
    using Visitor = void (*)(void* context, std::string_view key, void* value);

    Kind kind;
    bool isTemplate = false;  // true for a reference to another template
    unsigned size;
    std::string_view (*name)() = nullptr;                             // for Record, Reference and Word
    bool (*parse)(void* value, std::string_view text) = nullptr;      // for Word
    std::string (*print)(const void* value) = nullptr;                // for Word
    void (*copy)(void* to, const void* from) = nullptr;               // for Word
    const DataType* element = nullptr;                                // for List, Map and Shared: the type of the values
    const EnumTable& (*names)() = nullptr;                            // for Enum
    const FieldList& (*fields)() = nullptr;                           // for Record
    Items (*items)(void* list) = nullptr;                             // for List
    void (*resize)(void* list, size_t count) = nullptr;               // for List
    void* (*at)(void* map, std::string_view key) = nullptr;           // for Map: adds a missing entry; null for an invalid key
    void (*each)(void* map, void* context, Visitor visit) = nullptr;  // for Map
    void (*clear)(void* map) = nullptr;                               // for Map
    void* (*make)(void* shared, bool exists) = nullptr;               // for Shared: creates the value, or resets the pointer
    void* (*get)(const void* shared) = nullptr;                       // for Shared
    bool (*refer)(void* reference, Living* target) = nullptr;  // for Reference: sets it; false if the target has another class
};

std::string_view ClassNameIn(std::string_view prettyFunction);
template <class T> std::string_view ClassName() {
    static const std::string_view name = ClassNameIn(__PRETTY_FUNCTION__);
    return name;
}

template <class T> struct DataTypeOf {
    static const DataType value;
};
template <class T> const DataType& TypeOf() { return DataTypeOf<T>::value; }

// ---- how a class is described: its constructor runs once, while a collector records the fields

struct FieldCollector {
    const void* whole;          // the object under construction
    void (*throwWhole)(void*);  // throws `whole` as a pointer to its class: catching it tells whether another class is its base
    FieldList fields;
};
extern constinit thread_local FieldCollector* fieldCollector;
const FieldList& CollectFields(size_t size, void (*construct)(void*), void (*destroy)(void*), void (*throwWhole)(void*));
void CollectField(const void* member, const char* key, const DataType& type, Wiring wiring);

template <class Owner> bool IsPartOfWhole(const void* owner) {
    try {
        fieldCollector->throwWhole(const_cast<void*>(fieldCollector->whole));
    } catch (const Owner* base) {
        return base == owner;
    } catch (...) {}
    return false;  // `owner` is itself a member, and describes its own fields
}
// The pointers are not const, because the compiler would otherwise warn about uninitialised members.
template <class Owner, class T> void DescribeField(void* owner, T* member, const char* key, Wiring wiring = Wiring::None) {
    if (fieldCollector) [[unlikely]]
        if (IsPartOfWhole<Owner>(owner)) CollectField(member, key, TypeOf<T>(), wiring);
}

template <class T> const FieldList& FieldsOf() {
    static const FieldList& fields = CollectFields(
        sizeof(T), [](void* at) { ::new (at) T; }, [](void* at) { static_cast<T*>(at)->~T(); },
        [](void* at) { throw static_cast<const T*>(at); });
    return fields;
}

#define FIELD(type, name, ...) KEYED(#name, type, name __VA_OPT__(, ) __VA_ARGS__)
// KEYED("07", int, quantity); uses another name in files. A list has its default in braces: FIELD(Ints, all, {1, 2});
#define KEYED(key, type, name, ...) type name = (DESCRIBE(name, key), type(__VA_ARGS__))
#define DESCRIBE(name, ...) \
    ::DescribeField<std::remove_reference_t<decltype(*this)>>(this, std::addressof(this->name), __VA_ARGS__)

// CHILD(Label, textYes); refers to the child object with the member's name; a template without it is invalid.
// PART(IAnimation, unitAnimation); refers to the first component of that type on this object or below it.
// OWNER(DynamicUnit, unit); refers to the first component of that type on this object or above it.
#define CHILD(type, name) Ref<type> name = (DESCRIBE(name, #name, ::Wiring::Child), Ref<type>())
#define PART(type, name) Ref<type> name = (DESCRIBE(name, #name, ::Wiring::Part), Ref<type>())
#define OWNER(type, name) Ref<type> name = (DESCRIBE(name, #name, ::Wiring::Owner), Ref<type>())

// ---- descriptions of all kinds of types

template <class T> constexpr bool isRef = false;
template <class T> constexpr bool isRef<Ref<T>> = true;
template <class T> constexpr bool isTemplateRef = false;
template <class T> constexpr bool isTemplateRef<Ref<const T>> = true;
template <class T> constexpr bool isSharedPtr = false;
template <class T> constexpr bool isSharedPtr<std::shared_ptr<T>> = true;

bool ParseKey(std::string_view text, int& key);

template <class T> constexpr void DescribeMap(DataType& type) {
    using Key = typename T::key_type;
    type.kind = DataType::Map;
    type.element = &DataTypeOf<typename T::mapped_type>::value;
    type.at = [](void* map, std::string_view key) -> void* {
        if constexpr (std::is_same_v<Key, std::string>) return &(*static_cast<T*>(map))[std::string(key)];
        else {
            int number = 0;
            if constexpr (std::is_enum_v<Key>) {
                std::optional<int> value = TableOf(Key()).Parse(key);
                if (!value) return nullptr;
                number = *value;
            } else if (!ParseKey(key, number)) return nullptr;
            return &(*static_cast<T*>(map))[Key(number)];
        }
    };
    type.each = [](void* map, void* context, DataType::Visitor visit) {
        for (auto& [key, value] : *static_cast<T*>(map)) {
            if constexpr (std::is_same_v<Key, std::string>) visit(context, key, &value);
            else visit(context, std::to_string(int(key)), &value);
        }
    };
    type.clear = [](void* map) { static_cast<T*>(map)->clear(); };
}

template <class T> constexpr void DescribeList(DataType& type) {
    static_assert(!std::is_same_v<typename T::value_type, bool>, "a list of bool has no addresses: use int");
    type.kind = DataType::List;
    type.element = &DataTypeOf<typename T::value_type>::value;
    type.items = [](void* list) {
        return DataType::Items{reinterpret_cast<char*>(static_cast<T*>(list)->data()), static_cast<T*>(list)->size()};
    };
    type.resize = [](void* list, size_t count) {
        if constexpr (requires(T& all) { all.resize(count); }) static_cast<T*>(list)->resize(count);
    };
}

template <class T> constexpr void DescribeShared(DataType& type) {
    type.kind = DataType::Shared;
    type.element = &DataTypeOf<typename T::element_type>::value;
    type.make = [](void* shared, bool exists) -> void* {
        T& pointer = *static_cast<T*>(shared);
        pointer = exists ? std::make_shared<typename T::element_type>() : nullptr;
        return pointer.get();
    };
    type.get = [](const void* shared) -> void* { return static_cast<const T*>(shared)->get(); };
}

template <class T> constexpr DataType MakeDataType() {
    static_assert(!std::is_pointer_v<T>, "keep objects as Ref and records as std::shared_ptr");
    DataType type{.kind = DataType::Record, .size = sizeof(T)};
    if constexpr (requires { typename T::Stored; }) {  // a class that wraps one plain value, its first member
        type = MakeDataType<typename T::Stored>();
        type.size = sizeof(T);
    } else if constexpr (std::is_same_v<T, bool>) type.kind = DataType::Bool;
    else if constexpr (std::is_integral_v<T>) {
        static_assert(std::is_signed_v<T> && sizeof(T) >= 4, "files know int and int64_t");
        type.kind = sizeof(T) == 4 ? DataType::Int : DataType::Long;
    } else if constexpr (std::is_same_v<T, float>) type.kind = DataType::Float;
    else if constexpr (std::is_same_v<T, double>) type.kind = DataType::Double;
    else if constexpr (std::is_same_v<T, std::string>) type.kind = DataType::Text;
    else if constexpr (std::is_enum_v<T>) {
        type.kind = DataType::Enum;
        // On a compile error here, declare the enumeration with ENUM.
        type.names = []() -> const EnumTable& { return TableOf(T()); };
    } else if constexpr (requires { T::FromText(std::string_view()); }) {  // a value that files store as one word
        type.kind = DataType::Word;
        type.parse = [](void* value, std::string_view text) {
            auto parsed = T::FromText(text);
            if (parsed) *static_cast<T*>(value) = *parsed;
            return bool(parsed);
        };
        type.print = [](const void* value) { return static_cast<const T*>(value)->ToText(); };
        type.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
        type.name = ClassName<T>;
    } else if constexpr (isRef<T>) {
        type.kind = DataType::Reference;
        type.isTemplate = isTemplateRef<T>;
        type.name = ClassName<T>;
        type.refer = [](void* reference, Living* target) { return ReferTo(*static_cast<T*>(reference), target); };
    } else if constexpr (isSharedPtr<T>) DescribeShared<T>(type);
    else if constexpr (requires { typename T::mapped_type; }) DescribeMap<T>(type);
    else if constexpr (requires { typename T::value_type; }) DescribeList<T>(type);
    else {
        type.name = ClassName<T>;
        type.fields = FieldsOf<T>;
    }
    return type;
}
template <class T> constinit const DataType DataTypeOf<T>::value = MakeDataType<T>();

template <class T> bool ReferTo(Ref<T>& reference, Living* target) {
    T* fitting = dynamic_cast<T*>(target);
    if (fitting) reference = fitting;
    return fitting;
}
