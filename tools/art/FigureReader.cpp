/*
 * Turns the line-based text of a unit, and of the files it names with "use", into one Figure. Read
 * drives it: ReadFile cuts the text into lines and ReadStatement hands each to a method by its
 * first word. The methods share a cursor: the current part, look and animation, and whether the
 * current skin is worn. Order in the text therefore matters: a name must be defined above the line
 * that refers to it, and shapes and keys go to the part or animation opened last. Errors go
 * through Fail, which does not return, so no method reports failure to its caller.
 */
#include "tools/art/FigureReader.hpp"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <ranges>

#include "engine/core/Content.hpp"
#include "game/combat/animation/AnimationEventType.hpp"
#include "game/combat/animation/AnimationType.hpp"

Figure FigureReader::Read(const std::string& folder, const std::string& unit, const std::string& skin) {
    FigureReader reader(folder, skin);
    reader.figure.name = unit;
    reader.ReadFile("World.colours");  // materials shared by all units
    reader.ReadFile(unit + ".unit");
    if (reader.figure.parts.empty()) reader.Fail("a unit needs parts");
    // Must come last: any later line can still add keys or replace an animation, and that would
    // change which key is a track's first.
    reader.StartAtRest();
    return reader.figure;
}

// Follows "use" lines with a list that grows while it is walked, which is why the loop goes by
// index and not by iterator. It starts at 1, so World.colours is listed but not searched. A file
// that cannot be read counts as empty here, while Read stops at it.
std::vector<std::string> FigureReader::FilesOf(const std::string& folder, const std::string& unit) {
    std::vector<std::string> files{folder + "World.colours", folder + unit + ".unit"};
    for (size_t i = 1; i < files.size(); i++) {
        std::istringstream text(::ReadFile(files[i]).value_or(""));
        for (std::string line, word, name; std::getline(text, line);)
            if (Words words(line); words >> word >> name && word == "use") files.push_back(folder + name);
    }
    return files;
}

void FigureReader::Fail(const std::string& what) const {
    std::fprintf(stderr, "%s%s:%d: %s\n", folder.c_str(), path.c_str(), line, what.c_str());
    std::exit(1);
}

void FigureReader::ReadFile(const std::string& file) {
    std::ifstream in(folder + file);
    // Checked before path and line change, so a missing file is reported at the "use" line that
    // names it.
    if (!in) Fail("there is no " + file);
    // Files nest through "use", so the outer position is kept and put back at the end; otherwise
    // errors after a "use" would name the wrong file and line. The current part, animation, skin
    // and poses are not put back: they carry over into the outer file.
    std::string outerPath = std::exchange(path, file);
    int outerLine = std::exchange(line, 0);
    for (std::string text; std::getline(in, text);) {
        line++;
        // Without a '#', find returns npos and substr keeps the whole line. Lines with nothing
        // before the '#' are skipped.
        Words words(text.substr(0, text.find('#')));
        if (std::string word; words >> word) ReadStatement(word, words);
    }
    path = outerPath;
    line = outerLine;
}

void FigureReader::ReadStatement(const std::string& word, Words& words) {
    static const std::map<std::string, Shape::Kind> shapes{
        {"blob", Shape::Kind::Blob}, {"tube", Shape::Kind::Tube},   {"oval", Shape::Kind::Oval}, {"paint", Shape::Kind::Paint},
        {"spot", Shape::Kind::Spot}, {"shade", Shape::Kind::Shade}, {"line", Shape::Kind::Line}};
    static const std::map<std::string, void (FigureReader::*)(Words&)> statements{
        {"colours", &FigureReader::ReadColors}, {"part", &FigureReader::ReadPart},      {"joint", &FigureReader::ReadJoint},
        {"sway", &FigureReader::ReadSway},      {"leg", &FigureReader::ReadLeg},        {"grip", &FigureReader::ReadGrip},
        {"box", &FigureReader::ReadBox},        {"pace", &FigureReader::ReadPace},      {"skin", &FigureReader::ReadSkin},
        {"pose", &FigureReader::ReadPose},      {"anim", &FigureReader::ReadAnimation}, {"on", &FigureReader::ReadEvent}};
    if (auto shape = shapes.find(word); shape != shapes.end()) return ReadShape(shape->second, words);
    if (auto statement = statements.find(word); statement != statements.end()) return (this->*statement->second)(words);
    // A row of keys starts with its frame, as in "12 torso=5". The cast is needed because isdigit
    // is undefined for negative chars. A frame must begin with a digit, so "-3" or ".5" ends up as
    // an unknown word.
    if (std::isdigit(uint8_t(word[0]))) return ReadKeys(NumberOf(word), words);
    if (word == "use") return ReadUse(Next(words, "a file"));
    if (word == "material") return ReadMaterial(words);
    if (word == "look") {
        if (!part) Fail("a look needs a part above it");
        std::string name = Next(words, "the look's name");
        // For a skin that is not worn, look stays as it is, which does no harm because ReadShape
        // then leaves it alone.
        if (isWorn) look = &part->looks[name];
    } else if (word == "hide") {
        for (std::string name; words >> name;)
            if (Part& hidden = Existing(name); isWorn) hidden.isHidden = true;
    } else if (word == "without") {
        for (std::string name; words >> name;)
            std::erase_if(figure.animations, [&](const auto& each) {
                // "jump*" removes the animations whose names start with "jump", and "jump" just
                // that one. A name that matches nothing is no error.
                return name.ends_with('*') ? each.first.starts_with(name.substr(0, name.size() - 1)) : each.first == name;
            });
    } else if (word == "prop") {
        // Has to stand above the animations, since ReadAnimation checks each name as it is read.
        isProp = true;
    } else if (word == "plain") {
        for (std::string name; words >> name;) figure.plainSkins.push_back(name);
    } else if (word == "point") {
        // Initialisers in braces are evaluated from left to right, so the words are taken in the
        // order written. Function arguments in parentheses would not guarantee that.
        Point point{Next(words, "a name"), Existing(Next(words, "a part")).name, NextPoint(words)};
        std::erase_if(figure.points, [&](const Point& old) { return old.name == point.name; });
        figure.points.push_back(point);
    } else if (word == "middle") {
        figure.middle = NextPoint(words);
    } else if (word == "trail") {
        std::string name = Existing(Next(words, "a part")).name;
        Vector2 from = NextPoint(words);
        figure.trail = {name, from, NextPoint(words)};
    } else Fail("unknown word '" + word + "'");
}

void FigureReader::ReadUse(const std::string& file) {
    ReadFile(file);
    // Keeps the leg length as it is after the first "use" that leaves parts and a length other
    // than 0, before later lines of the unit move joints. With nested files the inner "use" gets
    // here first.
    if (figure.rigLeg == 0 && !figure.parts.empty()) figure.rigLeg = figure.LegLength();
}

// Lets lift, spin, squash and the like have no effect before their first key, by adding their default value at the start and at
// the row of keys before it.
void FigureReader::StartAtRest() {
    for (auto& [name, resting] : figure.animations) {
        // Gathers the frames of keys on every track, plus 0, so that the row before a track's
        // first key can be found even if that row moves other parts.
        std::set<float> rows{0};
        for (const auto& [track, keys] : resting.tracks)
            for (const Key& key : keys) rows.insert(key.frame);
        for (std::string track : {"squash", "spin", "lift", "turn", "travel", "grip"}) {
            auto found = resting.tracks.find(track);
            if (found == resting.tracks.end() || resting.isLoop || found->second.front().frame == 0) continue;
            // The first key's frame is itself in rows and greater than 0, so there is an earlier
            // entry. With rows 0, 10 and 20 and a first lift key at 20, this gives 10: lift rests
            // from 0 to 10 and then moves. Without the added keys, Motion would hold the value of
            // frame 20 from the start.
            float before = *std::prev(rows.lower_bound(found->second.front().frame));
            // The set merges the two frames if the row before is 0, so no frame gets two keys. It
            // runs in ascending order: 0 goes to the front, the other key right behind it.
            for (float frame : std::set{before, 0.f})
                found->second.insert(found->second.begin() + (frame > 0), {frame, Ease::Line, {track == "squash" ? 1.f : 0.f}});
        }
    }
}

void FigureReader::ReadColors(Words& words) {
    for (std::string word; words >> word;) {
        size_t equals = word.find('=');
        std::optional<Color> color = equals == std::string::npos ? std::nullopt : Color::FromText(word.substr(equals + 1));
        if (!color) Fail("expected name=rrggbb, not '" + word + "'");
        // Shapes store the name of a colour, not its value, so a worn skin can recolour shapes
        // read earlier by setting the name again. Entries of other skins are still checked for
        // errors.
        if (isWorn) figure.colors[word.substr(0, equals)] = *color;
    }
}

// Syntax: material KIND COLOUR...
void FigureReader::ReadMaterial(Words& words) {
    static const std::map<std::string, Material> kinds{
        {"plain", Material::Plain}, {"metal", Material::Metal}, {"fur", Material::Fur}, {"cloth", Material::Cloth}};
    auto kind = kinds.find(Next(words, "a material"));
    if (kind == kinds.end()) Fail("a material is plain, metal, fur or cloth");
    for (std::string color; words >> color;)
        if (isWorn) figure.materials[color] = kind->second;
}

// Syntax: part NAME redraws a part; part NAME PARENT x,y LAYER [like OTHER] adds one.
void FigureReader::ReadPart(Words& words) {
    std::string name = Next(words, "a name"), parent, like;
    if (words >> parent) {
        if (figure.Find(name) >= 0) Fail("there is a part '" + name + "' already");
        // Forces parents to stand above their children in figure.parts. Motion::Solve relies on
        // this, as it goes through the parts once and looks up the parent's finished place.
        if (parent != "root") Existing(parent);
        Part added{name, parent, NextPoint(words)};
        added.layer = int(NextNumber(words));
        if (words >> like) {
            // Copies the drawings as they are now; later changes to the other part do not follow.
            // The reference must be used before the push_back below, which can move the parts.
            const Part& other = Existing(Next(words, "a part"));
            added.looks = other.looks;
            added.tip = other.tip;
        }
        added.looks.try_emplace("");
        figure.parts.push_back(added);
    } else if (Part& drawn = Existing(name); isWorn) {
        // Redrawing starts from nothing and shows a hidden part again, but parent, joint, layer
        // and tip stay.
        drawn.looks.clear();
        drawn.isHidden = false;
    }
    // Looked up afresh because push_back may have moved the parts, leaving the old pointers
    // invalid. The part is set even for a skin that is not worn, so that its shapes can be parsed
    // and checked.
    part = &Existing(name);
    look = isWorn ? &part->looks[""] : nullptr;
}

// Syntax: KIND COLOUR [SIZE [LINE]] : POINT..., where a shade has no colour. The ':' must be a
// word of its own.
void FigureReader::ReadShape(Shape::Kind kind, Words& words) {
    if (!part) Fail("a shape needs a part above it");
    Shape shape{kind, "", kind == Shape::Kind::Line ? 1.2 : kind == Shape::Kind::Shade ? .32 : 4, {}};
    if (kind != Shape::Kind::Shade) shape.color = Next(words, "a colour");
    std::string word;
    double* numbers[]{&shape.size, &shape.line};
    for (int i = 0; words >> word && word != ":"; i++) *numbers[std::min(i, 1)] = NumberOf(word);
    while (words >> word) shape.knots.push_back(KnotOf(word));
    if (shape.knots.empty()) Fail("a shape needs ':' and points");
    if ((kind == Shape::Kind::Oval || kind == Shape::Kind::Spot) && shape.knots.size() != 2)
        Fail("an oval needs centre and radii");
    // A colour may carry a suffix from '+' or '-' on, so "fur+2" is looked up as "fur". Skins that
    // are not worn are exempt, because ReadColors does not store their colours.
    if (isWorn && !shape.color.empty() && !figure.colors.count(shape.color.substr(0, shape.color.find_first_of("+-"))))
        Fail("no colour '" + shape.color + "'");
    // The tip becomes the form point farthest from the joint, and Motion swings a swaying part by
    // it. Ovals are left out because their second knot holds radii, not a point.
    if (shape.IsForm() && kind != Shape::Kind::Oval)
        for (const Knot& knot : shape.knots)
            if (Vector2 point(float(knot.x), float(knot.y));
                (isWorn || part->looks.empty()) && point.Length() > part->tip.Length())
                part->tip = point;
    if (isWorn) look->push_back(shape);
}

void FigureReader::ReadJoint(Words& words) {
    Part& moved = Existing(Next(words, "a part"));
    moved.joint = NextPoint(words);
}

// The last two words are the numbers and those before them are parts: "sway tail ear .1 .3" gives
// both parts sway .1 and weight .3. Motion simulates a part only if its sway is above 0.
void FigureReader::ReadSway(Words& words) {
    std::vector<std::string> all;
    for (std::string word; words >> word;) all.push_back(word);
    if (all.size() < 3) Fail("sway needs parts, return and weight");
    for (size_t i = 0; i + 2 < all.size(); i++) {
        Part& swaying = Existing(all[i]);
        swaying.sway = NumberOf(all[all.size() - 2]);
        swaying.weight = NumberOf(all.back());
    }
}

void FigureReader::ReadLeg(Words& words) {
    Leg leg{Existing(Next(words, "a part")).name, Existing(Next(words, "a part")).name, Existing(Next(words, "a part")).name};
    // Heel and toe are in strides, as Motion::Plant multiplies them by the stride. Bend is a
    // factor on the joint angles, so 1 and -1 are the two mirrored ways to bend a knee.
    leg.heel = NextNumber(words);
    leg.toe = NextNumber(words);
    leg.bend = int(NextNumber(words));
    figure.legs.push_back(leg);
}

// Syntax: grip UPPERARM LOWERARM x,y PART x,y BEND, where x,y are the hand on the lower arm, and the handle on the part.
void FigureReader::ReadGrip(Words& words) {
    Grip grip{Existing(Next(words, "a part")).name, Existing(Next(words, "a part")).name, NextPoint(words)};
    grip.part = Existing(Next(words, "a part")).name;
    grip.at = NextPoint(words);
    grip.bend = int(NextNumber(words));
    // Motion::Solve places parts in list order, and the arm reaches for a handle whose place must
    // already be known.
    if (figure.Find(grip.part) > figure.Find(grip.upper)) Fail("'" + grip.part + "' must stand above '" + grip.upper + "'");
    // An upper arm has one grip, so a unit can replace that of its rig.
    std::erase_if(figure.grips, [&](const Grip& old) { return old.upper == grip.upper; });
    figure.grips.push_back(grip);
}

// Syntax: box hitbox_0 PART x,y WIDTH,HEIGHT
void FigureReader::ReadBox(Words& words) {
    std::string name = Next(words, "a name"), owner = Next(words, "a part");
    if (owner != "root") Existing(owner);
    Vector2 corner = NextPoint(words), size = NextPoint(words);
    figure.boxes[name] = {owner, {corner.x, corner.y, size.x, size.y}};
}

// Syntax: pace FACTOR [ANIMATION ...], which plays the rig's keys more slowly, for heavy units.
void FigureReader::ReadPace(Words& words) {
    // A factor of .8 gives a stretch of 1.25: a length of 40 becomes 50, a key at 10 moves to 12.5
    // and an event at 10 to 13. Only animations read so far are changed, so this belongs below the
    // "use" of the rig.
    float stretch = 1 / NextNumber(words);
    std::set<std::string> chosen;
    for (std::string name; words >> name;) chosen.insert(name);
    for (auto& [name, slowed] : figure.animations) {
        if (!chosen.empty() && !chosen.count(name)) continue;
        slowed.length = std::round(slowed.length * stretch);
        // Speed falls as the length grows, so a loop covers about the same ground and the steps
        // still fit.
        slowed.speed /= stretch;
        for (auto& [track, keys] : slowed.tracks)
            for (Key& key : keys) key.frame *= stretch;
        for (LookKey& key : slowed.looks) key.frame *= stretch;
        for (Event& event : slowed.events) event.frame = std::round(event.frame * stretch);
    }
}

void FigureReader::ReadSkin(Words& words) {
    std::string name = Next(words, "a name");
    // Holds until the next "skin" line, as no statement ends a skin.
    isWorn = name == skin;
    // Forces the skin to name a part before it draws. Otherwise its shapes would go to the last
    // part of the section above, through a look chosen for another skin.
    part = nullptr;
    figure.skins.push_back(name);
}

// Syntax: pose NAME KEY... The first pose of a name counts: a unit replaces a pose of its rig by defining it before the rig is
// used.
void FigureReader::ReadPose(Words& words) {
    std::string name = Next(words, "a name"), keys;
    std::getline(words, keys);
    // emplace keeps an existing entry. The keys stay plain text until a row uses the pose, so
    // mistakes in them are reported at that row.
    poses.emplace(name, keys);
}

// Syntax: anim NAME LENGTH [loop] [speed UNITS] [like OTHER]
void FigureReader::ReadAnimation(Words& words) {
    Animation added;
    std::string name = Next(words, "a name");
    float length = NextNumber(words);
    inherited.clear();
    for (std::string word; words >> word;) {
        if (word == "loop") added.isLoop = true;
        else if (word == "speed") added.speed = NextNumber(words);
        else if (word == "like") {
            auto other = figure.animations.find(Next(words, "an animation"));
            if (other == figure.animations.end()) Fail("no such animation above");
            added = other->second;
            // Marks what was copied. The first "torso=" key then drops the copied torso keys, and
            // the first event or look drops the copied ones of its kind, while untouched tracks
            // stay.
            for (const auto& [track, keys] : added.tracks) inherited.insert(track);
            inherited.insert({"events", "looks"});
        } else Fail("unknown word '" + word + "'");
    }
    // Set after the options, because "like" overwrites the whole animation, name and length
    // included.
    added.name = name;
    added.length = length;
    if (!isProp && !Parse<AnimationType>(name)) Fail("the game plays no animation '" + name + "'");
    // Replaces an animation of the same name. The pointer stays valid while others are added,
    // since a std::map does not move its elements.
    animation = &(figure.animations[name] = added);
}

// Syntax: on FRAME NAME [VALUE] [x,y WIDTH,HEIGHT]
void FigureReader::ReadEvent(Words& words) {
    if (!animation) Fail("an event needs an animation above it");
    if (inherited.erase("events")) animation->events.clear();
    Event event{NextNumber(words), Next(words, "an event"), 0};
    // A box needs a value before it: the first word after the name is read as a number, and
    // "4,-10" would fail here.
    if (std::string value; words >> value) event.value = int(NumberOf(value));
    if (words >> std::ws && !words.eof()) {
        Vector2 corner = NextPoint(words), size = NextPoint(words);
        event.box = {corner.x, corner.y, size.x, size.y};
    }
    if (!Parse<AnimationEventType>(event.name)) Fail("the game knows no event '" + event.name + "'");
    animation->events.push_back(event);
    std::stable_sort(animation->events.begin(), animation->events.end(),
                     [](const Event& a, const Event& b) { return a.frame < b.frame; });
}

void FigureReader::ReadKeys(float frame, Words& words) {
    static const std::map<std::string, Ease> eases{
        {"soft", Ease::Soft}, {"fast", Ease::Fast}, {"back", Ease::Back}, {"line", Ease::Line}, {"hold", Ease::Hold}};
    if (!animation) Fail("a key needs an animation above it");
    if (frame > animation->length) Fail("the animation ends earlier");
    // Motion runs from a loop's last key back to its first, one length later, so a key at that
    // frame would compete with the first.
    if (animation->isLoop && frame == animation->length) Fail("a loop ends with its first keys");
    // An ease counts for the words after it: in "12 torso=5 fast head=9" only the head is fast.
    Ease ease = Ease::Flow;
    for (std::string word; words >> word;) {
        if (auto known = eases.find(word); known != eases.end()) ease = known->second;
        else if (auto pose = poses.find(word); pose != poses.end()) {
            // Goes straight to ReadKey, so a pose cannot contain an ease or another pose.
            Words keys(pose->second);
            for (std::string key; keys >> key;) ReadKey(frame, ease, key);
        } else ReadKey(frame, ease, word);
    }
}

// Reads one word of a row of keys: "torso=12", "torso+=4", "footF=20,0,15", "footF=stay,0,24" or "face:shut".
void FigureReader::ReadKey(float frame, Ease ease, const std::string& word) {
    static const std::set<std::string> bodyTracks{"body", "squash", "spin", "lift", "turn", "travel", "wind", "grip"};
    if (size_t colon = word.find(':'); colon != std::string::npos) {
        if (inherited.erase("looks")) animation->looks.clear();
        std::string name = Existing(word.substr(0, colon)).name, shown = word.substr(colon + 1);
        // A part shows one look at a time, so a later word for the same frame wins.
        std::erase_if(animation->looks, [&](const LookKey& key) { return key.frame == frame && key.part == name; });
        animation->looks.push_back({frame, name, shown});
        std::stable_sort(animation->looks.begin(), animation->looks.end(),
                         [](const LookKey& a, const LookKey& b) { return a.frame < b.frame; });
        return;
    }
    size_t equals = word.find('=');
    if (equals == std::string::npos) Fail("no pose '" + word + "'");
    bool isAdded = equals > 0 && word[equals - 1] == '+';
    // For "torso+=4", equals is 6 and isAdded counts as 1, which leaves "torso" and "4".
    std::string name = word.substr(0, equals - isAdded), rest = word.substr(equals + 1);
    if (!bodyTracks.count(name)) Existing(name);
    if (isAdded && !animation->tracks.count(name)) return;  // there is nothing to add to: the animation does not move this part
    // A "+=" key keeps the copied track and leaves it marked, so a later "=" key still drops the
    // track, together with what was added to it.
    if (!isAdded && inherited.erase(name)) animation->tracks.erase(name);
    Key key{.frame = frame, .ease = ease, .isAdded = isAdded};
    if (rest.starts_with("stay")) {
        key.stays = true;
        // "stay,0,24" becomes "0,0,24". The 0 only fills the place, as Motion takes the position
        // on the ground from the key before.
        rest.replace(0, 4, "0");
    }
    std::istringstream numbers(rest);
    std::string number;
    for (size_t i = 0; std::getline(numbers, number, ','); i++) {
        if (i == key.value.size()) Fail("too many numbers in '" + word + "'");
        key.value[i] = NumberOf(number);
    }
    auto& track = animation->tracks[name];
    if (isAdded) {
        // Adds to the last plain key, not to other added ones: after torso=12, two rows with
        // torso+=4 both give 16, not 16 and 20.
        auto base =
            std::ranges::find_if(track | std::views::reverse, [&](const Key& old) { return !old.isAdded && old.frame <= frame; });
        if (base == track.rend()) Fail("'" + name + "' has no earlier key to add to");
        for (size_t i = 0; i < key.value.size(); i++) key.value[i] += base->value[i];
    }
    // Keeps a track from beginning with a staying key. Motion::GroundOf steps back from key to key
    // until it finds one with a place of its own, and needs this to end.
    if (key.stays && (track.empty() || track.front().frame >= frame)) Fail("'" + name + "' has no earlier place to stay at");
    std::erase_if(track, [&](const Key& old) { return old.frame == frame; });  // a later key replaces one at the same frame
    // Keeps keys sorted with one per frame. Motion searches them in order and divides by the gaps
    // between them.
    track.insert(std::upper_bound(track.begin(), track.end(), key, [](const Key& a, const Key& b) { return a.frame < b.frame; }),
                 key);
}

float FigureReader::NumberOf(const std::string& text) const {
    char* end;
    float value = std::strtof(text.c_str(), &end);
    // The number must fill the whole word: "12px" leaves a rest and fails, and so does an empty
    // text.
    if (end == text.c_str() || *end) Fail("expected a number, not '" + text + "'");
    return value;
}

Knot FigureReader::KnotOf(const std::string& text) const {
    Knot knot{};
    bool isCorner = text.ends_with('!');
    std::istringstream in(text.substr(0, text.size() - isCorner));
    char comma = 0;
    in >> knot.x >> comma >> knot.y;
    // After "3,-4" the stream is at its end and size keeps its default; "3,-4,2" goes on to read
    // 2. Anything left over fails below.
    if (in && !in.eof()) in >> comma >> knot.size;
    if (!in || !in.eof() || comma != ',') Fail("expected x,y, not '" + text + "'");
    knot.corner = isCorner;
    return knot;
}

std::string FigureReader::Next(Words& words, const char* wanted) const {
    std::string word;
    if (!(words >> word)) Fail(std::string("expected ") + wanted);
    return word;
}

Vector2 FigureReader::NextPoint(Words& words) const {
    // A size or a '!' is accepted here too, but dropped.
    Knot knot = KnotOf(Next(words, "x,y"));
    return {float(knot.x), float(knot.y)};
}

// The reference is valid until the next part is added, so callers use it at once or keep the name.
Part& FigureReader::Existing(const std::string& name) {
    int index = figure.Find(name);
    if (index < 0) Fail("no part '" + name + "'");
    return figure.parts[index];
}
