// An instrument: several layers that play the same note together.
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
Document ReadLines(const std::string& file);  // an error ends the program

// Reads the keys on an object's line into the records. It is an error if a key is a field of none of them.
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
            ReadField(FieldsOf<First>(), object.key, &first, *value, place);  // reports the error
    }
}
