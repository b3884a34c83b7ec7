// Bakes sounds and music from text. In content/Art:
//   Sounds/All.instruments      the instruments that sounds and music play
//   Sounds/FOLDER.sounds        becomes Audio/FOLDER/NAME.ogg for each sound in it, NAME.2.ogg ... for its variants
//   Sounds/PATH.music           becomes Audio/PATH.ogg
//   Music/NAME.music            becomes Audio/Music/NAME.ogg, and NAME.2.ogg if it has a second entry
#include <cstdlib>
#include <set>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "game/core/sound/SoundType.hpp"
#include "tools/art/Bake.hpp"
#include "tools/bake-sounds/Master.hpp"
#include "tools/bake-sounds/OggFile.hpp"
#include "tools/bake-sounds/Piece.hpp"
#include "tools/bake-sounds/Sheet.hpp"
#include "tools/bake-sounds/Sound.hpp"

// Relative to the folder of sources. Jobs name it beside their own text file, because a change to
// an instrument changes what they bake.
static const std::string instrumentsFile = "Art/Sounds/All.instruments";

// Makes the following random numbers depend on the name only, so that other sounds do not change them.
static void SeedFor(const std::string& name) {
    // This is the 64-bit FNV-1a hash. Unsigned arithmetic wraps around, and `unsigned char` keeps
    // bytes above 127 from turning negative and flipping the upper bits. Changing anything here
    // gives every baked sound new random numbers.
    uint64_t seed = 14695981039346656037u;
    for (unsigned char c : name) seed = (seed ^ c) * 1099511628211u;
    Random::Seed(seed);
}

// Stops the whole process with an error code instead of returning a failure. Errors logged earlier
// count too, and the check for them comes first, so nothing is written once something has gone
// wrong.
static void Finish(const std::string& file, const Stereo& sound, bool isStereo, float quality) {
    if (!(PeakOf(sound) > .05f)) Log::Error("{}: nothing can be heard", file);
    if (Log::errors > 0 || !WriteOgg(file, sound, isStereo, quality)) std::exit(1);
}

// Reads the file twice: here only for the names and numbers of variants, and again inside each
// job. The job cannot keep nodes of this `document`, which ends with the function, so it finds its
// sound again by name.
static void AddSounds(const BakeFolders& folders, const std::string& path, std::vector<BakeJob>& jobs) {
    std::string file = folders.sources + "Art/Sounds/" + path + ".sounds", instruments = folders.sources + instrumentsFile;
    Document document = ReadLines(file);
    for (const Node* object = document.root->lines; object; object = object->next) {
        std::string name = path + "/" + std::string(object->key);
        const Node* variants = object->Find("variants");
        BakeJob job{name, {file, instruments}, {"Audio/" + name + ".ogg"}, {}};
        // With `variants` at 3, NAME.ogg is followed by NAME.2.ogg and NAME.3.ogg. A value of 1,
        // or text that is no number, adds nothing.
        for (int i = 2; variants && i <= std::atoi(std::string(variants->text).c_str()); i++)
            job.outputs.push_back("Audio/" + name + "." + std::to_string(i) + ".ogg");
        // Everything is captured by value, since the job runs after this function has returned.
        // `outputs` is a copy of its own because `job` is moved away below.
        job.run = [=, outputs = job.outputs, baked = folders.baked] {
            Document document = ReadLines(file);
            // The search has no check for the end of the list: it relies on the file still holding
            // the name that was found when planning.
            const Node* object = document.root->lines;
            while (path + "/" + std::string(object->key) != name) object = object->next;
            Instruments band = ReadInstruments(instruments);
            Sound sound;
            sound.Read(document, *object, band);
            if (Log::errors > 0) std::exit(1);
            for (size_t i = 0; i < outputs.size(); i++) {
                // Seeded anew for each variant, so that the second does not depend on how many
                // random numbers the first has used.
                SeedFor(outputs[i]);
                Finish(baked + outputs[i], sound.Play(int(i)), sound.stereo, sound.loop > 0 ? .1f : .4f);
            }
        };
        jobs.push_back(std::move(job));
    }
}

// `source` is relative to the sources, `output` to Audio and without extension. Only the first
// object of the file is read as the piece.
static void AddPiece(const BakeFolders& folders, const std::string& source, const std::string& output,
                     std::vector<BakeJob>& jobs) {
    std::string file = folders.sources + source, instruments = folders.sources + instrumentsFile;
    BakeJob job{output, {file, instruments}, {"Audio/" + output + ".ogg"}, {}};
    Document document = ReadLines(file);
    // The outputs must be known before the job runs, so the second one is decided from the raw
    // text here. The job later writes it if the piece it has read names an entry.
    if (document.root->lines->Find("entry")) job.outputs.push_back("Audio/" + output + ".2.ogg");
    job.run = [=, outputs = job.outputs] {
        // Seeding comes before reading, not just before playing, because Piece::Read already draws
        // random numbers for the start of each note.
        SeedFor(output);
        Instruments band = ReadInstruments(instruments);
        Document document = ReadLines(file);
        Piece piece;
        piece.Read(document, *document.root->lines, band);
        if (Log::errors > 0) std::exit(1);
        Stereo sound = piece.Play();
        Finish(folders.baked + outputs[0], sound, true, .4f);
        if (piece.entry.empty()) return;
        // The second recording reuses the finished sound, so it needs no playing or mastering of
        // its own.
        sound.BeginAt(SamplesIn(piece.entrySeconds));
        Finish(folders.baked + outputs[1], sound, true, .4f);
    };
    jobs.push_back(std::move(job));
}

// Collects all jobs first and then checks their names together, so that one run reports every
// clash and every missing sound before it stops.
static std::vector<BakeJob> Plan(const BakeFolders& folders) {
    Content::folders = {folders.sources};
    std::vector<BakeJob> jobs;
    // Cuts off "Art/", so Art/Music/Sea gives Music/Sea. Below, "Art/Sounds/" is cut off, so
    // Art/Sounds/Sea/Waves gives Sea/Waves.
    for (const std::string& path : Content::List("Art/Music", ".music")) AddPiece(folders, path + ".music", path.substr(4), jobs);
    for (const std::string& path : Content::List("Art/Sounds", ".music"))
        AddPiece(folders, path + ".music", path.substr(11), jobs);
    for (const std::string& path : Content::List("Art/Sounds", ".sounds")) AddSounds(folders, path.substr(11), jobs);
    // Names keep their leading slash: Audio/A/Hit.ogg and Audio/B/Hit.ogg both become /Hit.ogg and
    // clash. The search below needs the same slash, and a variant such as /Hit.2.ogg does not
    // count as Hit.
    std::set<std::string> names;  // the game identifies clips by file name alone
    for (const BakeJob& job : jobs)
        for (const std::string& output : job.outputs)
            if (!names.insert(output.substr(output.rfind('/'))).second)
                Log::Error("{}: another sound has this file name", output);
    for (SoundType kind : ValuesOf<SoundType>())
        if (kind != SoundType::None && !names.contains("/" + NameOf(kind) + ".ogg"))
            Log::Error("no sound is called {}", NameOf(kind));
    if (Log::errors > 0) std::exit(1);
    return jobs;
}

int main(int argc, char** argv) {
    if (!WantsSheet(argc, argv)) return Bake(argc, argv, Plan);
    // Argument 4 is the picture to write, and the words after it choose the sounds. Without words
    // all are shown. Jobs are chosen by their first output only, while DrawSheet applies the words
    // to each baked file.
    std::vector<std::string> words(argv + 5, argv + argc);
    auto isShown = [&](const BakeJob& job) {
        auto isInPath = [&](const std::string& word) { return job.outputs[0].find(word) != std::string::npos; };
        return words.empty() || std::ranges::any_of(words, isInPath);
    };
    return BakeForSheet(argv, Plan, isShown, [&](const std::string& baked) { return DrawSheet(baked, argv[4], words); });
}
