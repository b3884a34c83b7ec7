// Decodes a texture's PNG file on its own thread and delivers it in strips from the top, so that a large texture needs little
// memory and does not delay any tick.
#pragma once
#include <array>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/drawing/GraphicsCard.hpp"

class TextureStream {
public:
    using Strip = std::array<Picture, GraphicsCard::levels>;  // some rows of the texture, at each mipmap level
    static Strip MakeStrip(Picture rows);
    static void MultiplyByOpacity(uint8_t* pixels, size_t count);

    TextureStream(const std::string& file, int width, int height);  // opens a content file
    // The next strip; an empty one if the file is missing, damaged or has another size. Nothing if it is not decoded yet and
    // `waits` is false. Stop after as many rows as the texture is high, since no strip follows.
    std::optional<Strip> Take(bool waits);

private:
    void Decode(const std::stop_token& stop, const std::string& file, int width, int height);

    std::mutex guard;
    std::condition_variable_any changed;
    std::deque<Strip> strips;
    std::jthread thread;  // the last member, so that the thread ends before the members that it uses are destroyed
};
