// Format of records on their way to the game server and back, and in the log.
#pragma once
#include "engine/core/Data.hpp"
#include "engine/services/HttpClient.hpp"

class WireFormat {
public:
    template <class T> static std::string Body(const T& record) { return Indent(ToJson(record)); }
    template <class T> static HttpFields Form(const T& record) { return Form(FieldsOf<T>(), &record); }

    // Stricter than FromJson: one member of a wrong kind makes the whole text unreadable. Nulls in lists are left out.
    template <class T> static bool Read(std::string text, T& record) { return Read(TypeOf<T>(), &record, std::move(text)); }

    // For the log: tokens are hidden, and of saves and heroes only the length is told.
    static std::string Mask(std::string json);
    static std::string Mask(const HttpFields& fields);
    static std::string MaskUrl(const std::string& url);

private:
    static std::string Indent(std::string_view json);
    static HttpFields Form(const FieldList& fields, const void* record);
    static bool Read(const DataType& type, void* record, std::string text);
};
