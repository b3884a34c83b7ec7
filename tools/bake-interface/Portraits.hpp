// Faces for the interface, drawn from the units' own figures: "PortraitGoblin", or with a skin,
// "PortraitZedivi/costume/skin_20000".
#pragma once
#include <set>

#include "tools/art/Figure.hpp"

class Portraits {
public:
    explicit Portraits(const std::string& folder) : folder(folder) {}  // folder of the figures
    bool Has(const std::string& picture) const;
    void CollectFiles(const std::string& picture, std::set<std::string>& files) const;
    void Draw(Canvas& canvas, const std::string& picture, const Rect& box) const;
    Canvas DrawSheet() const;  // all portraits

private:
    std::string folder;
};
