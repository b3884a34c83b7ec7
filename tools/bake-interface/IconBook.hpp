// Icons from the texts in content/Art/Icons/Drawings; tools/README.md explains their format.
#pragma once
#include <set>

#include "tools/bake-interface/Palette.hpp"

class IconBook {
public:
    static constexpr double grid = 100;  // icons are drawn on a square of this side

    explicit IconBook(const std::vector<std::string>& files);  // an error in a file ends the program with file and line
    void Draw(Canvas& canvas, const std::string& name, const Rect& box, const Palette& palette) const;
    bool Has(const std::string& name) const { return icons.contains(name); }
    std::vector<std::string> NamesIn(const std::string& file) const;  // in the order of the file
    // Files of the icon and of all icons that it uses.
    void CollectFiles(const std::string& name, std::set<std::string>& files) const;

private:
    struct Shape {
        enum Kind { Blob, Tube, Band, Flat, Glow, Paint, Line, Layer, Icon } kind;
        std::string word;  // a colour, or the name of another icon
        double number = 0;
        bool isClosed = true;
        std::vector<std::vector<Knot>> rings;
        cairo_matrix_t place;
        bool HasContour() const { return kind <= Band; }
        bool IsStroke() const { return kind == Band || kind == Line; }
    };
    struct Entry {
        std::string file;
        int line;
        std::vector<Shape> shapes;
    };
    struct Reader;
    using Shapes = std::vector<Shape>::const_iterator;

    static void Trace(cairo_t* pen, const Shape& shape, const std::vector<Knot>& ring);
    const Entry& Find(const std::string& name) const;
    void AddExtents(const Canvas& canvas, const Entry& icon, Rect& extents) const;
    void DrawShapes(Canvas& canvas, const Entry& icon, const Palette& palette, double outline) const;
    void DrawLayer(Canvas& canvas, Shapes from, Shapes to, const Palette& palette, double outline) const;

    std::map<std::string, Entry> icons;
};
