// Reads, writes and copies all types that are described by fields.
#pragma once
#include "engine/core/Document.hpp"
#include "engine/core/Type.hpp"

// Writes saves and requests to servers: all members in order of declaration, floats in their shortest form, valid UTF-8.
std::string WriteJson(const DataType& type, const void* value);
template <class T> std::string ToJson(const T& value) { return WriteJson(TypeOf<T>(), &value); }

// Reads JSON from a save or a server. Unknown members are ignored; members of a wrong type are logged and keep their value.
// Returns false, without changing the value, if the text cannot be parsed.
bool ReadJson(const DataType& type, void* value, std::string text, std::string_view name);
template <class T> bool FromJson(std::string text, T& value, std::string_view name = ClassName<T>()) {
    return ReadJson(TypeOf<T>(), &value, std::move(text), name);
}

// Reads JSON that must be completely valid. Returns false for null and for any error, after which the value may be incomplete.
bool ReadJsonStrictly(const DataType& type, void* value, std::string text, std::string_view name);

// Reads one of the game's content files. Each error is logged with file, line and path.
bool ReadContent(const DataType& type, void* value, const std::string& path);
template <class T> bool FromContent(const std::string& path, T& value) { return ReadContent(TypeOf<T>(), &value, path); }

// Like ReadContent, but takes a full path and can run on any thread. It logs nothing, and returns false on errors.
bool ReadSilently(const DataType& type, void* value, const std::string& file);

// Makes a deep copy: records behind shared pointers are copied, too.
void CopyValue(const DataType& type, void* to, const void* from);
template <class T> T DeepCopy(const T& value) {
    T copy;
    CopyValue(TypeOf<T>(), &copy, &value);
    return copy;
}

// Where a value is in its file, for error messages: Fault logs an error; Unknown logs a wrong name and suggests a similar one.
struct Place {
    const Document& document;
    const Place* parent = nullptr;
    std::string_view key = {};
    int index = -1;
    bool isContent = true;

    Place Below(std::string_view key) const { return {document, this, key, -1, isContent}; }
    std::string Path() const;
    void Fault(const Node& node, const std::string& what) const;
    void Unknown(const Node& node, std::string_view owner, std::string_view word,
                 const std::vector<std::string_view>& known) const;
};

// Reads a reference to a scene object. A ReferenceScope sets the reader while a template is read; elsewhere references are
// errors.
using ReferenceReader = void (*)(void* context, void* reference, const DataType& type, const Node& node, const Place& place);
void ReadValue(const DataType& type, void* target, const Node& node, const Place& place);
void ReadField(const FieldList& fields, std::string_view owner, void* object, const Node& node, const Place& place);
struct ReferenceScope {
    ReferenceScope(ReferenceReader read, void* context);
    ~ReferenceScope();
    ReferenceReader outerRead;
    void* outerContext;
};
