/*
 * Both components hand Application::TakePicture a callback, and the file is named and written only
 * when that callback receives the picture. One saves the picture whole, the other passes it
 * through Cut first.
 */
#include "game/ui/CaptureScreen.hpp"

#include <algorithm>
#include <ctime>
#include <filesystem>

#include "engine/app/Application.hpp"
#include "engine/core/Content.hpp"
#include "engine/services/Device.hpp"

REGISTER(CaptureScreen);
REGISTER(CaptureScreenGame);

static void SaveCapture(const Picture& picture) {
    std::string file = CaptureScreen::NameFor(Device::DataFolder(), std::time(nullptr));
    if (!WriteFile(file, picture.ToPng())) Log::Error("{}: the picture cannot be written", file);
}

void CaptureScreenGame::Capture() { Application::TakePicture(&SaveCapture); }

void CaptureScreen::CaptureScreenShot() {
    Application::TakePicture({this, [](CaptureScreen& self, const Picture& screen) { SaveCapture(self.Cut(screen)); }});
}

Picture CaptureScreen::Cut(const Picture& screen) const {
    Picture cut(width, height);
    // Rows are counted from the bottom, which is stored last. With a height of 1080 and a screen
    // of 1440 rows, row 1 copies screen row 1439 to 1079, and row 1080 copies 360 to 0. The
    // smaller size limits both loops, so neither buffer is overrun.
    for (int row = 1; row <= std::min(height, screen.height); row++)
        std::copy_n(screen.pixels.begin() + (screen.height - row) * screen.width * 4, std::min(width, screen.width) * 4,
                    cut.pixels.begin() + (height - row) * width * 4);
    // Every fourth byte is alpha; setting it makes the parts that the screen did not cover opaque
    // too.
    for (size_t alpha = 3; alpha < cut.pixels.size(); alpha += 4) cut.pixels[alpha] = 255;
    return cut;
}

std::string CaptureScreen::NameFor(const std::string& folder, int64_t time) {
    std::time_t moment = time;
    char text[32];
    std::strftime(text, sizeof text, "%Y%m%d%I%M%S", std::localtime(&moment));
    std::string name = folder + "Capture" + text, file = name + ".png";
    for (int i = 1; std::filesystem::exists(file); i++) file = fmt::format("{}_{}.png", name, i);
    return file;
}
