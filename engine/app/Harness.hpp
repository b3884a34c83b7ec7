// Runs a scene in a test: without a window, as fast as possible, and with the same result each time.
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
    explicit Harness(Vector2 screenPixels = {1280, 720});  // starts with an empty world
    ~Harness();
    static void Begin();  // clears the scene, and resets clock, input and camera
    Harness(const Harness&) = delete;

    void Run(double seconds);
    void Tick();
    template <class F> bool RunUntil(F isReached, double seconds) {  // returns false if isReached stays false for `seconds`
        for (double end = Clock::real + seconds; !isReached(); Tick())
            if (Clock::real >= end) return false;
        return true;
    }

    // Taps the middle of the first active object with that name or path. Returns false, with an error in the log, if there is
    // none or if another widget covers it. `seconds`: how long the finger, or the key, stays down.
    bool Press(std::string_view name, double seconds = 0);
    void Drag(Vector2 from, Vector2 to, double seconds = 0.2);  // positions on the screen, in points
    void Press(Key key, double seconds = 0);
    void Type(const std::string& text);

    Picture TakePicture();
    // Compares the screen with the picture of that name in tests/pictures. The current screen is saved in build/pictures. Run the
    // tests with ACCEPT_PICTURES=1 to accept the new pictures, and look at them.
    bool Shows(const std::string& name);
    // Saves build/pictures/NAME.png, with the screen in 16:9, 4:3 and 20:9 side by side, for people to look at. To keep tests
    // fast, it does nothing unless the environment variable PICTURES or SCREEN is set.
    void SavePictures(const std::string& name);

private:
    void Touch(PointerEvent::Kind kind, Vector2 point);
};
