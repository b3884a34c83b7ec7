#include "tools/bake-sounds/Instrument.hpp"

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"

Document ReadLines(const std::string& file) {
    Document document = Document::Lines(ReadFile(file).value_or(""), file);
    if (!document.root) Log::Error("{}", document.error), std::exit(1);
    return document;
}

Instruments ReadInstruments(const std::string& file) {
    Instruments instruments;
    Document document = ReadLines(file);
    for (const Node* object = document.root->lines; object; object = object->next) {
        Instrument& instrument = instruments[std::string(object->key)];
        for (const Node* line = object->lines; line; line = line->next) {
            Instrument::Part& part = instrument.parts.emplace_back(std::string(line->key));
            if (!Layer::IsSource(part.source)) Place{document}.Below(object->key).Fault(*line, "no source of sound is called " + part.source);
            ReadKeys(document, *line, part.layer);
        }
    }
    return instruments;
}

Stereo Instrument::Play(const Note& note) const {
    Stereo sum;
    for (const Part& part : parts) {
        float side = part.layer.width;
        for (int player = 0; player < (side > 0 ? 2 : 1); player++, side = -side) {
            Samples samples = part.layer.Play(part.source, note);
            if (sum.Size() < samples.size()) sum.Resize(samples.size());
            float left = std::sqrt(.5f + side / 2), right = std::sqrt(.5f - side / 2);
            if (side != 0) left *= .7071f, right *= .7071f;
            for (size_t i = 0; i < samples.size(); i++) sum.left[i] += samples[i] * left, sum.right[i] += samples[i] * right;
        }
    }
    return sum;
}
