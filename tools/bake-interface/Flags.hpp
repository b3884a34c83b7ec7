// Country flags from one line of text each, see content/Art/Icons/Flags.txt.
#pragma once
#include <map>

#include "tools/art/Paint.hpp"

class Flags {
public:
    explicit Flags(const std::string& file);  // a fault ends the program with file and line
    std::vector<std::string> Codes() const;
    Canvas Draw(const std::string& code) const;

private:
    struct Part {
        std::string kind;
        std::vector<std::string> colors;
        std::vector<double> numbers;
    };
    static void DrawPart(cairo_t* pen, const Part& part);
    std::map<std::string, std::vector<Part>> flags;
};
