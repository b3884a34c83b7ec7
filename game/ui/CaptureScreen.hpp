// Components that save screenshots in the folder of the game's files.
#pragma once
#include "engine/core/SceneObject.hpp"

struct Picture;

// A picture of a fixed size, read from the screen's lower left corner.
struct COMPONENT_BASE(CaptureScreen, Component) {
    FIELD(int, width, 1920);
    FIELD(int, height, 1080);

    void CaptureScreenShot();  // saves the next frame that is drawn

    Picture Cut(const Picture& screen) const;                             // the part to save; black where the screen is smaller
    static std::string NameFor(const std::string& folder, int64_t time);  // a file name that is still free
};

// A picture of the screen's own size.
struct COMPONENT_BASE(CaptureScreenGame, Component) {
    void Capture();
};
