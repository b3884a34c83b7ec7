// Decodes a texture's PNG file on a thread of its own and hands it over in strips from the top, so that a large one takes
// little memory and no tick much time.
#pragma once
#include <array>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/drawing/GraphicsCard.hpp"

class TextureStream {
public:
    using Strip = std::array<Picture, GraphicsCard::levels>;
    static Strip MakeStrip(Picture rows);
    static void MultiplyByOpacity(uint8_t* pixels, size_t count);

    TextureStream(const std::string& file, int width, int height);  // of the content
    // The next strip; an empty one when the file is missing, damaged or of another size. Nothing: not yet, unless it waits.
    std::optional<Strip> Take(bool waits);

private:
    void Decode(const std::stop_token& stop, const std::string& file, int width, int height);

    std::mutex guard;
    std::condition_variable_any changed;
    std::deque<Strip> strips;
    std::jthread thread;  // the last member, so that it ends before what it uses
};
