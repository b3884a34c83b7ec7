// Reads a unit with the rigs and motions that it names. An error ends the program with file and line.
#pragma once
#include <set>
#include <sstream>

#include "tools/art/Figure.hpp"

class FigureReader {
public:
    // `folder` ends with "/". A skin only changes drawings: bones and motion are always those of the unit.
    static Figure Read(const std::string& folder, const std::string& unit, const std::string& skin = "");
    static std::vector<std::string> FilesOf(const std::string& folder, const std::string& unit);  // all files that Read opens

private:
    using Words = std::istringstream;
    explicit FigureReader(const std::string& folder, const std::string& skin) : folder(folder), skin(skin) {}

    void ReadFile(const std::string& file);
    void ReadStatement(const std::string& word, Words& words);
    void StartAtRest();
    void ReadUse(const std::string& file);
    void ReadColors(Words& words);
    void ReadMaterial(Words& words);
    void ReadPart(Words& words);
    void ReadShape(Shape::Kind kind, Words& words);
    void ReadJoint(Words& words);
    void ReadSway(Words& words);
    void ReadLeg(Words& words);
    void ReadGrip(Words& words);
    void ReadBox(Words& words);
    void ReadPace(Words& words);
    void ReadSkin(Words& words);
    void ReadPose(Words& words);
    void ReadAnimation(Words& words);
    void ReadEvent(Words& words);
    void ReadKeys(float frame, Words& words);
    void ReadKey(float frame, Ease ease, const std::string& word);

    [[noreturn]] void Fail(const std::string& what) const;
    float NumberOf(const std::string& text) const;
    Knot KnotOf(const std::string& text) const;  // parses "3,-4", "3,-4,2" or "3,-4!" (a corner)
    std::string Next(Words& words, const char* wanted) const;
    Vector2 NextPoint(Words& words) const;
    float NextNumber(Words& words) const { return NumberOf(Next(words, "a number")); }
    Part& Existing(const std::string& name);

    Figure figure;
    std::string folder, skin, path;
    int line = 0;
    bool isWorn = true;    // false while reading the lines of a skin that is not worn
    Part* part = nullptr;  // the current part, to which shapes are added
    std::vector<Shape>* look = nullptr;
    Animation* animation = nullptr;   // the current animation, to which keys are added
    std::set<std::string> inherited;  // tracks copied from another animation that this one has not replaced yet
    std::map<std::string, std::string> poses;
    bool isProp = false;  // not a unit: its animations can have any name
};
