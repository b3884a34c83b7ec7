// Format of the records exchanged with the game server, and of their log entries.
#pragma once
#include "engine/core/Data.hpp"
#include "engine/services/HttpClient.hpp"

class WireFormat {
public:
    template <class T> static std::string Body(const T& record) { return Indent(ToJson(record)); }
    template <class T> static HttpFields Form(const T& record) { return Form(FieldsOf<T>(), &record); }

    // Stricter than FromJson: a single member of the wrong kind makes it fail. Nulls in lists are skipped.
    template <class T> static bool Read(std::string text, T& record) { return Read(TypeOf<T>(), &record, std::move(text)); }

    // Makes a text safe for the log: hides tokens, and replaces saves and heroes by their length.
    static std::string Mask(std::string json);
    static std::string Mask(const HttpFields& fields);
    static std::string MaskUrl(const std::string& url);

private:
    static std::string Indent(std::string_view json);
    static HttpFields Form(const FieldList& fields, const void* record);
    static bool Read(const DataType& type, void* record, std::string text);
};
