// Reads, writes and copies whatever is described by fields.
#pragma once
#include "engine/core/Document.hpp"
#include "engine/core/Type.hpp"

// A save document or a server's answer: members in order of declaration, nothing that can be left out, floats in their
// shortest form, broken UTF-8 replaced.
std::string WriteJson(const DataType& type, const void* value);
template <class T> std::string ToJson(const T& value) { return WriteJson(TypeOf<T>(), &value); }

// Text from outside: unknown members are ignored, members of a wrong kind keep their value and are logged. False, with
// the value untouched, when the text is no document at all.
bool ReadJson(const DataType& type, void* value, std::string text, std::string_view name);
template <class T> bool FromJson(std::string text, T& value, std::string_view name = ClassName<T>()) {
    return ReadJson(TypeOf<T>(), &value, std::move(text), name);
}

// Text that counts only as a whole: false for null and for any fault, which may leave the value half read.
bool ReadJsonStrictly(const DataType& type, void* value, std::string text, std::string_view name);

// Our own content: each fault is an error with file, line and path.
bool ReadContent(const DataType& type, void* value, const std::string& path);
template <class T> bool FromContent(const std::string& path, T& value) { return ReadContent(TypeOf<T>(), &value, path); }

// The same on any thread, and for one file: it logs nothing, and false means that there is a fault.
bool ReadSilently(const DataType& type, void* value, const std::string& file);

// Copies share nothing: records behind shared pointers are copied along.
void CopyValue(const DataType& type, void* to, const void* from);
template <class T> T DeepCopy(const T& value) {
    T copy;
    CopyValue(TypeOf<T>(), &copy, &value);
    return copy;
}

// Where a value stands in its file. Looked at only when there is a fault to tell.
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

// References are resolved by whoever reads a template; elsewhere they are faults.
using ReferenceReader = void (*)(void* context, void* reference, const DataType& type, const Node& node, const Place& place);
void ReadValue(const DataType& type, void* target, const Node& node, const Place& place);
void ReadField(const FieldList& fields, std::string_view owner, void* object, const Node& node, const Place& place);
struct ReferenceScope {
    ReferenceScope(ReferenceReader read, void* context);
    ~ReferenceScope();
    ReferenceReader outerRead;
    void* outerContext;
};
