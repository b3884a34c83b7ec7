#include "game/ui/CaptureScreen.hpp"

#include <ctime>
#include <filesystem>

#include "engine/app/Application.hpp"
#include "engine/core/Content.hpp"
#include "engine/services/Device.hpp"

REGISTER(CaptureScreen);

void CaptureScreen::CaptureScreenShot() { Application::TakePicture({this, &CaptureScreen::Save}); }

void CaptureScreen::Save(const Picture& picture) {
    std::string file = NameFor(Device::DataFolder(), std::time(nullptr));
    if (!WriteFile(file, picture.ToPng())) Log::Error("{}: the picture cannot be written", file);
}

std::string CaptureScreen::NameFor(const std::string& folder, int64_t time) {
    std::time_t moment = time;
    char text[32];
    std::strftime(text, sizeof text, "%Y%m%d%I%M%S", std::localtime(&moment));
    std::string name = folder + "Capture" + text, file = name + ".png";
    for (int i = 1; std::filesystem::exists(file); i++) file = fmt::format("{}_{}.png", name, i);
    return file;
}
