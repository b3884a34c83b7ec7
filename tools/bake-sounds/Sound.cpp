/*
 * Turns a parsed description into a list of cues and renders that list as finished stereo samples.
 * Read appends a cue for each line, made from a known instrument or from one bare layer. Play
 * mixes the repetitions of the cues, then applies echo, distortion, the mono mix, reverberation,
 * cutting or folding, and mastering, each working on the result of the step before.
 */
#include "tools/bake-sounds/Sound.hpp"

#include <fmt/core.h>

#include "tools/bake-sounds/Hall.hpp"
#include "tools/bake-sounds/Master.hpp"

void Sound::Read(const Document& document, const Node& object, const Instruments& instruments) {
    ReadKeys(document, object, *this);
    if (level < -16 || level > 3) Place{document}.Below(object.key).Fault(object, "a level lies between -16 and 3");
    for (const Node* line = object.lines; line; line = line->next) {
        Cue& cue = cues.emplace_back();
        auto instrument = instruments.find(line->key);
        if (instrument != instruments.end()) {
            cue.instrument = instrument->second;
            ReadKeys(document, *line, cue);
        } else if (Layer::IsSource(line->key)) {
            Layer& layer = cue.instrument.layers.emplace_back();
            layer.source = line->key;
            ReadKeys(document, *line, cue, layer);
            // A bare layer sounds exactly as long as its envelope. This has to follow ReadKeys,
            // which fills in the layer, and it replaces a length read before.
            cue.length = layer.attack + layer.hold + layer.decay;
        } else
            Place{document}.Below(object.key).Fault(*line, fmt::format("there is no source or instrument called {}", line->key));
    }
}

Stereo Sound::Play(int variant) const {
    Stereo sound;
    // The variants lie in turn above and below the plain sound, in even steps, so that no two have the same pitch.
    int step = (variant + 1) / 2, steps = std::max(1, variants / 2);
    // With 5 variants, `steps` is 2, and variants 0 to 4 shift by 0, +1/2, -1/2, +1 and -1 times
    // `vary`.
    float scale = std::exp2((variant % 2 ? vary : -vary) * float(step) / float(steps));
    for (const Cue& cue : cues) {
        float force = cue.force;
        for (int time = 0; time < std::max(cue.times, int(cue.notes.size())); time++, force *= cue.fade) {
            float at = cue.at + float(time) * cue.every + Random::Unit() * cue.scatter;
            float pitch = cue.notes.empty() ? 440 : cue.notes[size_t(time) % cue.notes.size()].At(0);
            sound.Add(cue.instrument.Play({pitch, cue.length, force, scale}), SamplesIn(at), std::sqrt(1 - cue.pan),
                      std::sqrt(1 + cue.pan));
        }
    }
    if (echo.size() == 2) {
        Stereo dry = sound;
        float loud = echo[1];
        // With a volume of .5 this adds five echoes, the last at .03125. They copy `dry`, so that
        // echoes are not echoed again.
        for (int time = 1; loud > .02f; time++, loud *= echo[1]) sound.Add(dry, SamplesIn(echo[0] * float(time)), loud, loud);
    }
    if (drive > 0) {
        sound.Scale(drive / PeakOf(sound));
        for (Samples* side : {&sound.left, &sound.right})
            for (float& sample : *side) sample = std::tanh(sample);
    }
    if (!stereo)
        for (size_t i = 0; i < sound.Size(); i++) sound.left[i] = sound.right[i] = (sound.left[i] + sound.right[i]) / 2;
    sound.Add(Reverberate(sound, hall), 0, room, room);
    Clean(sound);
    if (end > 0) sound.Resize(std::min(sound.Size(), SamplesIn(end)));
    // The reverberation has to be mixed in by now, so that its tail wraps into the beginning of
    // the loop.
    if (loop > 0) sound.Fold(SamplesIn(loop));
    else Trim(sound, end > 0 ? end * 2 / 3 : .04f);
    if (loop > 0) Master(sound, level, true, 13);  // an ambience stays in the background, with its cracks and drops
    else Master(sound, level, false);
    return sound;
}
