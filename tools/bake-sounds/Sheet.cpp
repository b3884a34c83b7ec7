/*
 * Draws baked sounds into one picture for comparison, each with its numbers, its wave and its
 * spectrum. DrawSheet picks the files by words, reads them all and counts cells to find the size
 * of the picture, then goes through them again to draw. The spectrum comes from a Fourier
 * transform for each column of pixels. The same numbers are also printed as text.
 */
#include "tools/bake-sounds/Sheet.hpp"

#include <array>
#include <complex>
#include <cstdio>

#include "engine/core/Content.hpp"
#include "tools/art/Paint.hpp"
#include "tools/bake-sounds/Master.hpp"
#include "tools/bake-sounds/OggFile.hpp"

namespace {

constexpr int columns = 4, cellWidth = 400, cellHeight = 150, waveHeight = 50;
// Must be a power of two, since Transform halves it down to single values.
constexpr size_t window = 2048;

// A fast Fourier transform in place: first the values are put in bit-reversed order, then blocks
// of 1, 2, 4 ... values are joined in pairs until one block remains.
void Transform(std::array<std::complex<float>, window>& values) {
    static const auto turns = [] {
        std::array<std::complex<float>, window / 2> turns;
        for (size_t i = 0; i < turns.size(); i++) turns[i] = std::polar(1.f, -6.2831853f * float(i) / window);
        return turns;
    }();
    // `mirrored` counts along with `i` but with its bits reversed, carrying downwards from the top
    // bit: 1024, 512, 1536 for 1, 2, 3. Swapping only if `i` is smaller keeps a pair from being
    // swapped back.
    for (size_t i = 1, mirrored = 0; i < window; i++) {
        size_t bit = window / 2;
        for (; mirrored & bit; bit /= 2) mirrored ^= bit;
        mirrored ^= bit;
        if (i < mirrored) std::swap(values[i], values[mirrored]);
    }
    for (size_t half = 1; half < window; half *= 2)
        for (size_t i = 0; i < window; i++) {
            // Visits each pair once, from its lower half.
            if (i & half) continue;
            // Small blocks take wide steps through the table: with `half` at 2, the indices are 0
            // and 512.
            std::complex<float> turn = turns[(i & (half - 1)) * (window / 2 / half)], high = values[i + half];
            std::complex<float> turned{turn.real() * high.real() - turn.imag() * high.imag(),
                                       turn.real() * high.imag() + turn.imag() * high.real()};
            values[i + half] = values[i] - turned;
            values[i] += turned;
        }
}

// Returns the volume of each frequency at one moment, in decibels.
std::vector<float> SpectrumAt(const Samples& samples, size_t middle) {
    std::array<std::complex<float>, window> values{};
    for (size_t i = 0; i < window; i++) {
        size_t at = middle + i;
        // The window is centred on `middle`. Positions are unsigned, so the first test must rule
        // out those before the start, prior to the subtraction. Values outside the sound stay 0.
        if (at >= window / 2 && at - window / 2 < samples.size())
            values[i] = samples[at - window / 2] * (.5f - .5f * std::cos(6.2831853f * float(i) / window));
    }
    Transform(values);
    std::vector<float> loud(window / 2);
    // The cosine window halves the average, so a sine of full volume reaches a quarter of `window`
    // and shows as 0 decibels. The small addend limits silence to -140.
    for (size_t i = 0; i < loud.size(); i++) loud[i] = 20 * std::log10(std::abs(values[i]) / (window / 4) + 1e-7f);
    return loud;
}

void DrawSpectrum(const Samples& samples, const Canvas& sheet, int left, int top, int width, int height) {
    const Color quiet = Hex("0c0816"), middle = Hex("a03290"), loudest = Hex("ffe070");
    for (int x = 0; x < width; x++) {
        std::vector<float> loud = SpectrumAt(samples, samples.size() * size_t(x) / size_t(width));
        for (int y = 0; y < height; y++) {  // from 16000 to 50 hertz, on a logarithmic scale
            // The result is a position in bins, not hertz. Row 0 is 50 * 320 = 16000 hertz, and
            // equal distances are equal musical intervals.
            float place = 50 * std::pow(320.f, 1 - float(y) / float(height)) / (float(sampleRate) / window);
            size_t bin = size_t(place);
            // At the bottom many rows fall into the same bin; blending with the next one avoids
            // broad stripes.
            float level = loud[bin] + (loud[bin + 1] - loud[bin]) * (place - float(bin));
            // -90 decibels and less give 0, -50 gives 1, and -10 and more give 2, the brightest
            // color.
            float heat = Clamp((level + 90) / 40, 0, 2);
            Color color = heat < 1 ? Mix(quiet, middle, heat) : Mix(middle, loudest, heat - 1);
            uint8_t* pixel = sheet.Pixels() + (top + y) * sheet.Stride() + (left + x) * 4;
            pixel[0] = uint8_t(color.b * 255);
            pixel[1] = uint8_t(color.g * 255);
            pixel[2] = uint8_t(color.r * 255);
            pixel[3] = 255;
        }
    }
    sheet.Touch();
}

void DrawWave(const Samples& samples, const Canvas& sheet, int left, int middle, int width) {
    for (int x = 0; x < width; x++) {
        size_t first = samples.size() * size_t(x) / size_t(width);
        // Takes at least one sample per column, even if the sound has fewer samples than the
        // picture has columns. The sound must not be empty.
        size_t last = std::max(first + 1, samples.size() * size_t(x + 1) / size_t(width));
        auto [least, most] = std::minmax_element(samples.begin() + long(first), samples.begin() + long(last));
        // The picture's y axis points down, hence the minus. The extra pixel of height keeps
        // silence visible as a line.
        cairo_rectangle(sheet.pen, left + x, middle - *most * waveHeight / 2 - .5, 1, (*most - *least) * waveHeight / 2 + 1);
    }
    cairo_set_source_rgb(sheet.pen, .55, .85, 1);
    cairo_fill(sheet.pen);
}

void Write(const Canvas& sheet, double x, double y, const std::string& text) {
    cairo_set_source_rgb(sheet.pen, 1, 1, 1);
    cairo_move_to(sheet.pen, x, y);
    cairo_show_text(sheet.pen, text.c_str());
}

}  // namespace

int DrawSheet(std::string baked, const std::string& picture, const std::vector<std::string>& words) {
    Content::folders = {baked + "/"};
    std::vector<std::string> paths = Content::List("Audio", ".ogg");
    // One matching word is enough to keep a file, and without words all are kept.
    std::erase_if(paths, [&](const std::string& path) {
        return !words.empty() &&
            std::none_of(words.begin(), words.end(), [&](const std::string& word) { return path.find(word) != path.npos; });
    });
    std::vector<Stereo> sounds;
    int cells = 0;
    auto widthOf = [](const Stereo& sound) { return sound.Size() > sampleRate * 10 ? columns : 1; };  // music takes a whole row
    // Rounds `cell` up to a multiple of the width, returns that position and moves on. With one
    // cell taken, a sound of width 4 goes to cell 4, the next row, and the following one to 8.
    auto place = [](int& cell, int width) {
        return cell = (cell + width - 1) / width * width, std::exchange(cell, cell + width);
    };
    for (const std::string& path : paths) {
        sounds.push_back(ReadOgg(Content::Find(path + ".ogg")));
        place(cells, widthOf(sounds.back()));
    }
    if (cells == 0) return std::fprintf(stderr, "there is no such sound\n"), 1;

    // The number of rows is rounded up: 5 cells need 2 rows.
    Canvas sheet(columns * cellWidth, (cells + columns - 1) / columns * cellHeight);
    cairo_set_source_rgb(sheet.pen, .1, .09, .14);
    cairo_paint(sheet.pen);
    cairo_select_font_face(sheet.pen, "Open Sans", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(sheet.pen, 12);
    int cell = 0;
    for (size_t i = 0; i < paths.size(); i++) {
        const Stereo& sound = sounds[i];
        // A file that could not be read gives an empty sound, which DrawWave cannot handle.
        if (sound.Size() == 0) continue;
        int at = place(cell, widthOf(sound)), x = at % columns * cellWidth, y = at / columns * cellHeight,
            width = widthOf(sound) * cellWidth - 8;
        char text[200];
        // The 6 skips "Audio/". A text too long for the buffer is cut off.
        std::snprintf(text, sizeof text, "%s  %.2f s  %.1f dB  peak %.2f", paths[i].c_str() + 6,
                      double(sound.Size()) / sampleRate, LoudnessOf(sound), PeakOf(sound));
        std::puts(text);
        Write(sheet, x + 4, y + 13, text);
        // Only the left side is drawn, though the numbers above cover both. The wave fills rows 18
        // to 68 of the cell and the spectrum 70 to 146, which leaves a gap before the next cell at
        // 150.
        DrawWave(sound.left, sheet, x + 4, y + 18 + waveHeight / 2, width);
        DrawSpectrum(sound.left, sheet, x + 4, y + 20 + waveHeight, width, cellHeight - waveHeight - 24);
    }
    sheet.Save(picture);
    return 0;
}
