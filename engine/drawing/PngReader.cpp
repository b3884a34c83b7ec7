/*
 * Decodes a PNG from memory into rows of RGBA. The constructor reads the header and sets up the
 * conversions; each Read then goes on where the previous one ended.
 */
#include "engine/drawing/PngReader.hpp"

#include <png.h>

#include <cstring>

// The library reports errors with a jump to the last setjmp, so no object with a destructor may be created after a setjmp.
PngReader::PngReader(std::string all) : bytes(std::move(all)) {
    auto fail = [](png_structp png, png_const_charp) { png_longjmp(png, 1); };
    auto ignore = [](png_structp, png_const_charp) {};
    png = png_create_read_struct(PNG_LIBPNG_VER_STRING, nullptr, fail, ignore);
    info = png_create_info_struct(png);
    // Errors in the steps below arrive here. The width of 0 makes Read refuse.
    if (setjmp(png_jmpbuf(png))) {
        width = height = 0;
        return;
    }
    png_set_read_fn(png, this, [](png_structp png, png_bytep to, size_t count) {
        auto& reader = *static_cast<PngReader*>(png_get_io_ptr(png));
        // `position` stays within the size, so the subtraction cannot wrap around.
        if (count > reader.bytes.size() - reader.position) png_error(png, "it ends too early");
        std::memcpy(to, reader.bytes.data() + reader.position, count);
        reader.position += count;
    });
    png_read_info(png, info);
    // Interlaced files store the image in several passes, so single rows could not be finished
    // from the top.
    if (png_get_interlace_type(png, info) != PNG_INTERLACE_NONE) png_error(png, "its rows are not in order");
    // These conversions turn palettes, grey and 16-bit channels into four bytes per pixel, with
    // opacity 255 where the file has none.
    png_set_expand(png);
    png_set_scale_16(png);
    png_set_gray_to_rgb(png);
    png_set_add_alpha(png, 255, PNG_FILLER_AFTER);
    png_read_update_info(png, info);
    width = int(png_get_image_width(png, info));
    height = int(png_get_image_height(png, info));
}
PngReader::~PngReader() { png_destroy_read_struct(&png, &info, nullptr); }

bool PngReader::Read(Picture& rows) {
    // The jump target is set anew because the constructor's ended with it. Another width is
    // refused, since libpng writes whole rows.
    if (width == 0 || rows.width != width || setjmp(png_jmpbuf(png))) return false;
    for (int y = 0; y < rows.height; y++) png_read_row(png, &rows.pixels[size_t(y * width) * 4], nullptr);
    return true;
}
