#include "tools/bake-sounds/Sound.hpp"

#include "tools/bake-sounds/Hall.hpp"
#include "tools/bake-sounds/Master.hpp"

constexpr float loudness = -18, loudnessOfLoops = -22;

void Sound::Read(const Document& document, const Node& object, const Instruments& instruments) {
    ReadKeys(document, object, *this);
    for (const Node* line = object.lines; line; line = line->next) {
        Cue& cue = cues.emplace_back();
        auto instrument = instruments.find(line->key);
        if (instrument != instruments.end()) {
            cue.instrument = instrument->second;
            ReadKeys(document, *line, cue);
        } else if (Layer::IsSource(line->key)) {
            Layer layer;
            ReadKeys(document, *line, cue, layer);
            cue.length = layer.attack + layer.hold + layer.decay;
            cue.instrument.parts.push_back({std::string(line->key), std::move(layer)});
        } else Place{document}.Below(object.key).Fault(*line, "there is no source or instrument " + std::string(line->key));
    }
}

Stereo Sound::Play(int variant) const {
    Stereo sound;
    float scale = variant > 0 ? std::exp2(Noise() * vary) : 1;
    for (const Cue& cue : cues) {
        float force = cue.force;
        for (int time = 0; time < std::max(cue.times, int(cue.notes.size())); time++, force *= cue.fade) {
            float at = cue.at + float(time) * cue.every + Random::Unit() * cue.scatter;
            Note note{cue.notes.empty() ? 440 : cue.notes[size_t(time) % cue.notes.size()].At(0), cue.length, force, scale};
            sound.Add(cue.instrument.Play(note), SamplesIn(at), std::sqrt(1 - cue.pan), std::sqrt(1 + cue.pan));
        }
    }
    if (!echo.empty()) {
        Stereo dry = sound;
        float loud = 1;
        for (int time = 1; time <= 8 && echo.size() > 1 && (loud *= echo[1]) > .02f; time++) sound.Add(dry, SamplesIn(echo[0] * float(time)), loud, loud);
    }
    if (drive > 0) {
        sound.Scale(drive / PeakOf(sound));
        for (Samples* side : {&sound.left, &sound.right})
            for (float& sample : *side) sample = std::tanh(sample);
    }
    if (!stereo)
        for (size_t i = 0; i < sound.Size(); i++) sound.left[i] = sound.right[i] = (sound.left[i] + sound.right[i]) / 2;
    if (room > 0) sound.Add(Reverberate(sound, hall), 0, room, room);
    Clean(sound);
    if (end > 0) {
        sound.Resize(std::min(sound.Size(), SamplesIn(end)));
        for (size_t i = SamplesIn(end / 3); i < sound.Size(); i++) {
            float level = .5f + .5f * std::cos(3.14159f * (float(i) / sampleRate - end / 3) / (end * 2 / 3));
            sound.left[i] *= level, sound.right[i] *= level;
        }
    }
    if (loop > 0) sound.Fold(SamplesIn(loop));
    else Trim(sound);
    Master(sound, (loop > 0 ? loudnessOfLoops : loudness) + std::clamp(level, -3.f, 3.f), loop > 0);
    return sound;
}
