/*
 * Builds instruments from a text file and mixes their layers to stereo. In the file, each object
 * is an instrument and each line below it a layer, whose key names the source of sound.
 */
#include "tools/bake-sounds/Instrument.hpp"

#include <cstdlib>

#include <fmt/core.h>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"

Document ReadLines(const std::string& file) {
    Document document = Document::Lines(ReadFile(file).value_or(""), file);
    if (!document.root) {
        Log::Error("{}", document.error);
        std::exit(1);
    }
    return document;
}

Instruments ReadInstruments(const std::string& file) {
    Instruments instruments;
    Document document = ReadLines(file);
    Place all{document};
    for (const Node* object = document.root->lines; object; object = object->next) {
        // A name that occurs twice collects its layers in one instrument.
        std::vector<Layer>& layers = instruments[std::string(object->key)].layers;
        for (const Node* line = object->lines; line; line = line->next) {
            if (!Layer::IsSource(line->key)) {
                all.Below(object->key).Fault(*line, fmt::format("there is no source of sound called {}", line->key));
                continue;
            }
            layers.emplace_back().source = line->key;
            ReadKeys(document, *line, layers.back());
        }
    }
    return instruments;
}

Stereo Instrument::Play(const Note& note) const {
    Stereo sum;
    for (const Layer& layer : layers) {
        float side = layer.width;
        // With a width, the layer is played twice on opposite sides, and its random parts differ
        // between the two.
        for (int player = 0; player < (side == 0 ? 1 : 2); player++, side = -side) {
            Samples samples = layer.Play(note);
            if (sum.Size() < samples.size()) sum.Resize(samples.size());
            // The squares of left and right add up to the square of `loud`, so the power doesn't
            // depend on the side. Widths must not exceed 1, or a root would become negative
            // inside.
            float loud = side == 0 ? 1 : .7071f, left = loud * std::sqrt(.5f + side / 2),
                  right = loud * std::sqrt(.5f - side / 2);
            for (size_t i = 0; i < samples.size(); i++) {
                sum.left[i] += samples[i] * left;
                sum.right[i] += samples[i] * right;
            }
        }
    }
    return sum;
}
