// Keeps what is on the screen as a picture, in the folder of the game's files.
#pragma once
#include "engine/core/SceneObject.hpp"

struct Picture;

COMPONENT_BASE(CaptureScreen, Component) {
    void CaptureScreenShot();  // the next picture that is drawn

    static std::string NameFor(const std::string& folder, int64_t time);  // none that exists

private:
    void Save(const Picture& picture);
};
