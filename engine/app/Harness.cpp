/*
 * Drives the game from a test by replacing the main loop: the clock advances by a fixed tick
 * length instead of by device time, and input is pushed by the test. Nearly everything passes
 * through Tick, which dispatches the pushed input and then updates the world, so an event takes
 * effect in the tick that follows it. World, clock, input and camera are global state, which is
 * why Begin resets them both before and after each harness.
 */
#include "engine/app/Harness.hpp"

#include <chrono>
#include <cstdlib>
#include <numeric>
#include <thread>

#include "engine/app/Application.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"

// The old scene goes first, so that its objects no longer react when the held input is released
// and dispatched.
void Harness::Begin() {
    World::Clear();
    Templates::Forget();
    Input::Release();
    Input::Dispatch();
    WindowInput::device = InputDevice::Touch;
    WindowInput::hasPlayer = true;
    Input::mouse = {};
    Focus::Leave();
    Aim::Forget();
    Clock::now = Clock::real = 0;
    Clock::scale = 1;
    Clock::tick = 0;
    Camera::view = {};
    Camera::hasJumped = false;
    Camera::background = {0, 0, 0, 1};
    Screen::renderScale = 1;
}

Harness::Harness(Vector2 screenPixels) {
    // Must precede Open, which refuses an unseen driver unless this variable is set. The last
    // argument, 0, keeps a driver chosen by whoever runs the tests.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    // Returns true at once if the window exists, so later harnesses share it.
    if (!Application::Open("Test")) std::abort();
    Begin();
    Random::Seed(1);
    // Set after Open, which writes the window's own size here.
    Screen::pixels = screenPixels;
}
Harness::~Harness() {
    Begin();
    Screen::pixels = {1280, 720};
}

void Harness::Tick() {
    Clock::real += Clock::tickLength;
    TickMeter::Measure([] {
        Input::Dispatch();
        World::Tick(TickMeter::draws);
    });
    if (!TickMeter::draws) return;
    if (TickMeter::shows) Application::ShowPicture();
    if (TexturePages::IsLoading())  // waits as long as the game does between two frames, so that textures can load
        std::this_thread::sleep_for(std::chrono::duration<double>(Clock::tickLength));
}
// Rounds to whole ticks: at 60 ticks a second, 0.5 gives 30 ticks, and 0 gives none.
void Harness::Run(double seconds) {
    for (long ticks = std::lround(seconds / Clock::tickLength); ticks > 0; ticks--) Tick();
}

// ---- player input

static SceneObject* FindActive(const SceneObject& below, std::string_view path) {
    // Searches depth first, skipping inactive objects with all that is below them. For "A/B" it
    // looks for an active A anywhere and then for B from there; if that B is missing or inactive,
    // the search goes on, so another A can still match.
    size_t slash = path.find('/');
    for (SceneObject* child : below.Children()) {
        if (!child->IsActive()) continue;
        if (child->name == path.substr(0, slash)) {
            if (slash == path.npos) return child;
            if (SceneObject* found = child->Find(path.substr(slash + 1)); found && found->IsActive()) return found;
        }
        if (SceneObject* found = FindActive(*child, path)) return found;
    }
    return nullptr;
}

// An object counts as below itself.
static bool IsBelow(const SceneObject& object, const SceneObject& above) {
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (at == &above) return true;
    return false;
}

// Each event costs one tick, so a press and its release never fall into the same one.
void Harness::Touch(PointerEvent::Kind kind, Vector2 point) {
    Input::Push({kind, 1, point, {}, 0});
    Tick();
}

bool Harness::Press(std::string_view name, double seconds) {
    auto fail = [&](std::string_view why) {
        Log::Error("'{}' cannot be pressed: {}", name, why);
        return false;
    };
    SceneObject* object = FindActive(SceneObject::Root(), name);
    if (!object) return fail("nothing active has that name");
    auto* widget = object->Get<Widget>();
    // Without a widget, this is the object's origin in the world, which the camera converts to a
    // screen position further down.
    Vector2 middle = object->World() * (widget ? widget->Area().Center() : Vector2());
    if (widget) {
        WidgetPart* touched = Interface::Find(middle);
        if (!touched) return fail("it takes no touches");
        // A touched part may belong to the object itself or to a descendant, such as a label on a
        // button; anything else would take the touch instead.
        if (!IsBelow(touched->Object(), *object)) return fail(fmt::format("'{}' lies over it", touched->Name()));
    } else middle = Camera::ToScreen(middle);
    Touch(PointerEvent::Press, middle);
    Run(seconds);
    Touch(PointerEvent::Release, middle);
    return true;
}

void Harness::Drag(Vector2 from, Vector2 to, double seconds) {
    Touch(PointerEvent::Press, from);
    // At least one step, which avoids a division by zero and makes the last move end at `to`. The
    // default 0.2 seconds gives 12 moves at 60 ticks a second, plus a tick each for press and
    // release.
    long steps = std::max(1L, std::lround(seconds / Clock::tickLength));
    for (long i = 1; i <= steps; i++) Touch(PointerEvent::Move, Lerp(from, to, float(i) / float(steps)));
    Touch(PointerEvent::Release, to);
}

void Harness::Press(Key key, double seconds) {
    for (bool isDown : {true, false}) {
        Input::Push(key, isDown);
        if (key == Key::Confirm) Input::Push(Key::Finish, isDown);  // Enter means both
        // Lets the scene see the key down for a tick, even if `seconds` is 0.
        Tick();
        if (isDown) Run(seconds);
    }
}

void Harness::Type(const std::string& text) {
    Input::PushText(text);
    Tick();
}

// ---- pictures

Picture Harness::TakePicture() {
    // A picture advances the game by one tick. It is drawn and painted even while TickMeter has
    // drawing or showing turned off.
    Clock::real += Clock::tickLength;
    Input::Dispatch();
    World::Tick(true);
    Renderer::Paint();
    return GraphicsCard::Read(Screen::pixels);
}

void Harness::SavePictures(const std::string& name) {
    if (!std::getenv("PICTURES") && !std::getenv("SCREEN")) return;
    constexpr int height = 720, widths[] = {1280, 960, 1600};
    Vector2 before = Screen::pixels;
    Picture all(std::accumulate(std::begin(widths), std::end(widths), 0), height);
    int left = 0;
    for (int width : widths) {
        Screen::pixels = {float(width), float(height)};
        TakePicture();  // lists and cameras adjust to the new size one tick later
        Picture one = TakePicture();
        // Copies row by row, at four bytes a pixel; `left` is 0, then 1280, then 2240.
        for (int y = 0; y < height; y++)
            std::copy_n(one.pixels.begin() + y * width * 4, width * 4, all.pixels.begin() + (y * all.width + left) * 4);
        left += width;
    }
    Screen::pixels = before;
    // Lets the scene adjust to the restored size before the test continues.
    Tick();
    WriteFile("build/pictures/" + name + ".png", all.ToPng());
}

// The largest difference between two pixels, in any colour channel.
static int DifferenceBetween(const Picture& a, const Picture& b) {
    int greatest = 0;
    // Both pictures must have the same size, which Shows checks first.
    for (size_t i = 0; i < a.pixels.size(); i++) greatest = std::max(greatest, std::abs(a.pixels[i] - b.pixels[i]));
    return greatest;
}

bool Harness::Shows(const std::string& name) {
    // The reduced picture is the one kept and compared; the full one is only written for people to
    // look at.
    Picture now = TakePicture(), small = now.Halved().Halved();
    std::string kept = "tests/pictures/" + name + ".png", seen = "build/pictures/" + name + ".png";
    WriteFile(seen, now.ToPng());
    if (std::getenv("ACCEPT_PICTURES")) return WriteFile(kept, small.ToPng());
    std::optional<std::string> file = ReadFile(kept);
    std::optional<Picture> expected = file ? Picture::FromPng(*file) : std::nullopt;
    // A channel may be off by 16; 17 fails.
    constexpr int tolerance = 16;
    // A file that cannot be decoded is reported as missing too.
    if (!expected) Log::Error("{} is missing; {} shows what there is to see", kept, seen);
    else if (expected->width != small.width || expected->height != small.height)
        Log::Error("{} has another size than {}", seen, kept);
    else if (int difference = DifferenceBetween(*expected, small); difference > tolerance)
        Log::Error("{} differs from {} by {}", seen, kept, difference);
    else return true;
    return false;
}
