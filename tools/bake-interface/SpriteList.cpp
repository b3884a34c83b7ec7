/*
 * Turns the text of one atlas list into the sprite lines of a SpriteList. The constructor first
 * builds three lists from the game's content, then hands the file to a Reader line by line.
 * Settings and lists change the reader's state, while other lines go through Expand, which calls
 * itself until no brace is left, and then ReadSprite adds the result. Since there is a single
 * pass, a list or size must stand above the lines that use it. A syntax error ends the program.
 */
#include "tools/bake-interface/SpriteList.hpp"

#include <cctype>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iomanip>
#include <sstream>

#include "engine/core/Content.hpp"

struct SpriteList::Reader {
    struct Value {
        std::string number, word;
    };
    struct List {
        std::string name;
        std::vector<Value> values;
    };

    SpriteList& all;
    const std::string& file;
    // Counts blank and comment lines too, so that messages give the line as an editor shows it.
    int number = 0;
    int size = 128;
    std::vector<List> lists;

    [[noreturn]] void Fail(const std::string& what) const {
        std::fprintf(stderr, "%s:%d: %s\n", file.c_str(), number, what.c_str());
        std::exit(1);
    }

    void ReadList(std::istringstream& words) {
        List list;
        words >> list.name;
        for (std::string word; words >> word;) {
            size_t equals = word.find('=');
            // A value without "=" is numbered by its position, counted from 0 over all values: "A
            // 7=B C" gives A 0, B 7 and C 2.
            if (equals == std::string::npos) list.values.push_back({std::to_string(list.values.size()), word});
            else list.values.push_back({word.substr(0, equals), word.substr(equals + 1)});
        }
        lists.push_back(list);
    }

    static void Replace(std::string& text, const std::string& from, const std::string& to) {
        // Continues behind the inserted text, so a replacement that contains the searched text
        // can't cause an endless loop.
        for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) text.replace(at, from.size(), to);
    }

    // Expands a line: "{Grade}" is replaced by each value of the list Grade, "{grade}" by its lower-case form, "{#Grade}" by
    // its number.
    void Expand(const std::string& line, std::vector<std::string> values) {
        size_t open = line.find('{'), close = line.find('}', open);
        if (open == std::string::npos) return ReadSprite(line, values);
        // The comparison yields 0 or 1, which skips the "#". Raising the first letter then lets
        // "{grade}", "{Grade}" and "{#Grade}" all find the list Grade.
        std::string word = line.substr(open + 1, close - open - 1), name = word.substr(word[0] == '#');
        name[0] = char(std::toupper(name[0]));
        for (const List& list : lists) {
            if (list.name != name) continue;
            std::string small = name;
            small[0] = char(std::tolower(small[0]));
            for (const Value& value : list.values) {
                std::string copy = line, lower = value.word;
                for (char& c : lower) c = char(std::tolower(c));
                // Replaces every mention of this list at once, so they agree within a sprite,
                // while different lists combine freely: lists of 3 and 4 values give 12 sprites.
                Replace(copy, "{" + name + "}", value.word);
                Replace(copy, "{" + small + "}", lower);
                Replace(copy, "{#" + name + "}", value.number);
                std::vector<std::string> more = values;
                more.push_back(value.word);
                Expand(copy, more);
            }
            return;
        }
        Fail("no list '" + name + "'");
    }

    // Syntax: NAME = PICTURE [x,y[,size]] [+ PICTURE ...] [grey] [round] [size N] [palette NAME]
    void ReadSprite(const std::string& line, const std::vector<std::string>& values) {
        std::istringstream words(line);
        std::string equals, word;
        // The words chosen from lists become the first palettes, in the order of their
        // replacement; "palette" adds further ones behind them.
        Line sprite{"", {}, values, size, false, false, file + ":" + std::to_string(number)};
        if (line[line.find_first_not_of(' ')] == '"') words >> std::quoted(sprite.name) >> equals;
        else words >> sprite.name >> equals;
        if (equals != "=") Fail("expected NAME = PICTURE");
        // True at the start and after each "+", so a line that ends there lacks a picture. It also
        // ensures that a layer exists before a place is read.
        bool isPicture = true;
        while (words >> word) {
            if (isPicture) {
                sprite.layers.push_back({word, {50, 50, 1}});
                isPicture = false;
            } else if (word == "+") isPicture = true;
            else if (word == "grey") sprite.isGrey = true;
            else if (word == "round") sprite.isRound = true;
            else if (word == "size") words >> sprite.size;
            else if (word == "palette") {
                words >> word;
                sprite.palettes.push_back(word);
            } else if (word.find(',') != std::string::npos) {
                Knot& place = sprite.layers.back().place = ParseKnots(word).at(0);
                if (place.size == 0) place.size = 1;
            } else Fail("unknown word '" + word + "'");
        }
        if (isPicture) Fail("a picture is missing");
        all.lines.push_back(sprite);
    }

    void ReadLine(const std::string& line) {
        number++;
        std::istringstream words(line);
        std::string kind;
        if (!(words >> kind) || kind[0] == '#') return;
        if (kind == "list") return ReadList(words);
        if (kind == "size" && words >> size) return;
        if (kind == "atlas" && words >> all.atlas) return;
        Expand(line, {});
    }
};

SpriteList::SpriteList(const std::string& file, const Portraits& portraits)
    : atlas("Atlas/" + std::filesystem::path(file).stem().string()) {
    Reader reader{*this, file};
    Reader::List drawn{"DrawnEnemy", {}}, undrawn{"UndrawnEnemy", {}};
    for (const std::string& path : Content::List("Enemy", ".txt")) {
        std::string unit = path.substr(path.find('/') + 1);  // such as "1000_Goblin"
        std::string number = unit.substr(0, unit.find('_')), name = unit.substr(number.size() + 1);
        // Compares text, not numbers, so all numbers need the same count of digits.
        if (number < "1000") continue;  // the training dummy has no portrait
        (portraits.Has("Portrait" + name) ? drawn : undrawn).values.push_back({number, name});
    }
    // Heroes have no number, so "{#Hero}" is replaced by nothing. If the table can't be read, the
    // list stays empty and lines with "{Hero}" give no sprites.
    Reader::List heroes{"Hero", {}};
    std::istringstream rows(ReadFile(Content::Find("Sheets/Units/Heroes.csv")).value_or(""));
    std::string row;
    std::getline(rows, row);  // skips the names of the columns
    while (std::getline(rows, row)) heroes.values.push_back({"", row.substr(0, row.find(','))});
    // Expand takes the first list with a matching name, so a list in the file can't replace one of
    // these.
    reader.lists = {drawn, undrawn, heroes};
    std::istringstream text(ReadFile(file).value_or(""));
    for (std::string line; std::getline(text, line);) reader.ReadLine(line);
}
