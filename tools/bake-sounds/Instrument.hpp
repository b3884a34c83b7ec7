// Layers that sound together when a note is played.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/core/Data.hpp"
#include "tools/bake-sounds/Layer.hpp"

struct Instrument {
    std::vector<Layer> layers;
    Stereo Play(const Note& note) const;
};
using Instruments = std::map<std::string, Instrument, std::less<>>;

Instruments ReadInstruments(const std::string& file);
Document ReadLines(const std::string& file);  // a faulty one ends the program

// The keys on an object's line: each is a field of one of the records.
template <class First, class... Others>
void ReadKeys(const Document& document, const Node& object, First& first, Others&... others) {
    Place all{document}, place = all.Below(object.key);
    for (const Node* value = object.first; value; value = value->next) {
        auto read = [&](auto& record) {
            const FieldList& fields = FieldsOf<std::remove_reference_t<decltype(record)>>();
            bool isKnown = std::any_of(fields.begin(), fields.end(), [&](const Field& field) { return field.key == value->key; });
            if (isKnown) ReadField(fields, object.key, &record, *value, place);
            return isKnown;
        };
        if (!(read(first) || ... || read(others)))
            ReadField(FieldsOf<First>(), object.key, &first, *value, place);  // tells the fault
    }
}
