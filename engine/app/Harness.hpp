// Plays a scene in a test: unseen, as fast as it goes, and the same each time.
//     Harness play;
//     SceneObject& panel = Templates::Copy(*Templates::Load("Panels/PanelShop"));
//     play.Run(0.5);
//     CHECK(play.Press("ButtonBuy"));
//     CHECK(play.Shows("bought"));          // looks like tests/pictures/bought.png
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/input/Input.hpp"

struct Picture;

class Harness {
public:
    explicit Harness(Vector2 screenPixels = {1280, 720});  // begins with an empty world
    ~Harness();
    Harness(const Harness&) = delete;

    void Run(double seconds);
    void Tick();
    template <class F> bool RunUntil(F isReached, double seconds) {  // false when it took longer
        for (double end = Clock::real + seconds; !isReached(); Tick())
            if (Clock::real >= end) return false;
        return true;
    }

    // A finger on the middle of the first active object of that name or path. False, with an error in the log, when there is
    // none, or something else lies over it.
    bool Press(std::string_view name, double seconds = 0);
    void Drag(Vector2 from, Vector2 to, double seconds = 0.2);  // in points
    void Press(Key key, double seconds = 0);
    void Type(const std::string& text);

    Picture TakePicture();
    // Whether the scene looks like the picture of that name in tests/pictures. What it looks like now is written to
    // build/pictures. Run the tests with ACCEPT_PICTURES=1 to keep new pictures, and look at them.
    bool Shows(const std::string& name);
    // Writes build/pictures/NAME.png, 16:9, 4:3 and 20:9 side by side, for a person to look at. Only with PICTURES=1, so that
    // tests stay fast.
    void SavePictures(const std::string& name);

private:
    void Touch(PointerEvent::Kind kind, Vector2 point);
};
