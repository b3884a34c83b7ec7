// Country flags. Each is one line of text in content/Art/Icons/Flags.txt.
#pragma once
#include <map>

#include "tools/art/Paint.hpp"

class Flags {
public:
    explicit Flags(const std::string& file);  // an error ends the program with file and line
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
