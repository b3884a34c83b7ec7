// Layers that sound together when a note is played.
#pragma once
#include <map>
#include <string>

#include "engine/core/Data.hpp"
#include "tools/bake-sounds/Layer.hpp"

struct Instrument {
    struct Part {
        std::string source;
        Layer layer;
    };
    std::vector<Part> parts;
    Stereo Play(const Note& note) const;
};
using Instruments = std::map<std::string, Instrument, std::less<>>;

Instruments ReadInstruments(const std::string& file);
Document ReadLines(const std::string& file);  // a faulty one ends the program

// The keys of an object's line. Each is a field of one of these records.
template <class... Records> void ReadKeys(const Document& document, const Node& object, Records&... records) {
    Place all{document}, place = all.Below(object.key);
    for (const Node* value = object.first; value; value = value->next) {
        bool isRead = false;
        auto read = [&](auto& record, bool isLast) {
            using Record = std::remove_reference_t<decltype(record)>;
            const FieldList& fields = FieldsOf<Record>();
            bool isKnown = std::any_of(fields.begin(), fields.end(), [&](const Field& field) { return field.key == value->key; });
            if (!isRead && (isKnown || isLast)) ReadField(fields, ClassName<Record>(), &record, *value, place), isRead = true;
        };
        size_t left = sizeof...(records);
        (read(records, --left == 0), ...);
    }
}
