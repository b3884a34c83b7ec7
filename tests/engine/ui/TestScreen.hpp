// Shows a screen from a layout, without the game's textures, and touches it like a player. `more` adds other files.
#pragma once
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"
#include "engine/ui/Theme.hpp"
#include "tests/support/Support.hpp"

// Keeps a scene, its files and the copied screen together for one test. `object` is declared last,
// so it is released first, before the files and the scene.
class TestScreen {
public:
    explicit TestScreen(const std::string& layout, std::initializer_list<std::pair<std::string, std::string>> more = {})
        : files({{"UI/Theme.txt",
                  "{texts={usual={size=20}} buttons={usual={size=[100 50] sink=4} tab={text=usual} pay={text=usual "
                  "inactiveText=usual} main={text=usual "
                  "isMain=true}} safe=\"48 24\"}"},
                 {"UI/Common/Screen.txt", layout}}),
          others(more) {
        // State left by an earlier test must go first: the theme is loaded again while the files
        // above are in place, and the focus is dropped before the new screen is copied.
        Theme::Reload();
        Focus::Leave();
        object = Templates::Copy(*Templates::Load("UI/Common/Screen"));
        Aim::Forget();  // accepts presses at once, as if the player had already seen the screen
    }
    ~TestScreen() {
        // This body runs before the members are destroyed, so the world is emptied while the scene
        // still exists. The window size goes back because a test may have changed it.
        World::Clear();
        Templates::Forget();
        Theme::Reload();
        Screen::pixels = {1280, 720};
    }

    template <class T> T& Get(const std::string& path) const {
        // The root answers to its own name; other paths are searched from it. A missing object or
        // component ends the test case here, with the path in the message, before anything is
        // dereferenced.
        SceneObject* found = path == object->name ? object.Get() : object->Find(path);
        REQUIRE_MESSAGE(found, path);
        REQUIRE_MESSAGE(found->Get<T>(), path);
        return *found->Get<T>();
    }
    // The widget's area, measured from the lower left corner of the screen.
    Rect AreaOf(const std::string& path) const {
        Widget& widget = Get<Widget>(path);
        Rect area = widget.Area();
        // Only the corner goes through the object's transform; width and height stay in the
        // widget's own units.
        Vector2 corner = widget.Object().World() * Vector2(area.x, area.y);
        return {corner.x, corner.y, area.width, area.height};
    }
    Vector2 Middle(const std::string& path) const { return AreaOf(path).Center(); }

    static void Touch(PointerEvent::Kind kind, Vector2 at, int finger = 0) {
        Input::Push({kind, finger, at, {}, 0});
        Input::Dispatch();
    }
    static void Tap(Vector2 at) {
        Touch(PointerEvent::Press, at);
        Touch(PointerEvent::Release, at);
    }
    void Tap(const std::string& path) const { Tap(Middle(path)); }
    static void Swipe(Vector2 from, Vector2 by, int steps = 5) {
        Touch(PointerEvent::Press, from);
        // With 5 steps and a way of 100, the finger stops at 20, 40, 60, 80 and 100, with a tick
        // after each stop.
        for (int i = 1; i <= steps; i++) {
            Touch(PointerEvent::Move, from + by * (float(i) / float(steps)));
            World::Tick();
        }
        Touch(PointerEvent::Release, from + by);
    }
    static void Type(Key key) {
        // Down and up are both queued before the single Dispatch, so no tick lies between them.
        for (bool isDown : {true, false}) {
            Input::Push(key, isDown);
            if (key == Key::Confirm) Input::Push(Key::Finish, isDown);  // Enter means both
        }
        Input::Dispatch();
    }

private:
    Scene scene;
    TestFiles files, others;

public:
    Ref<SceneObject> object;
};

// doctest finds this function by its name and prints rectangles with it when a check fails.
inline doctest::String toString(const Rect& rect) {
    return fmt::format("[{} {} {} {}]", rect.x, rect.y, rect.width, rect.height).c_str();
}
