#include "engine/app/Application.hpp"

#include <SDL.h>
#include <time.h>

#include <chrono>
#include <csignal>
#include <thread>

#include "engine/app/Pace.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/core/ContentAhead.hpp"
#include "engine/core/World.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/input/Input.hpp"

namespace {
constexpr double leastSleep = 10;  // seconds; a longer gap between ticks means that the device was asleep

SDL_Window* window;
SDL_Point size, sizeBefore;  // window size while neither maximised nor full screen; sizeBefore: the size before the last change
bool isOver = false, isAway = false;
SDL_Point corner;      // the window's position, as the desktop last reported it
bool isPlaced = true;  // false after a start in full screen, until the player leaves it and the window gets its usual size
bool isMaximisedLater = false;  // on Wayland, where a new window that starts maximised can get a height of 0
double start = 0;               // device time at which Clock::real was 0
int ticksPerPicture = 1;
double refresh = 0;   // seconds between two frames of the display; 0 without vertical sync
double tickTime = 0;  // average duration of a tick's work, in seconds
const bool isListed = DebugView::ListNumber("ms a tick", [] { return tickTime * 1000; });
std::vector<Action<const Picture&>> screenshotCallbacks;

bool Fail(const std::string& why) {
    Log::Error("The game cannot be shown: {}", why);
    return false;
}

void MeasureDisplay() {
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(window)), &mode);
    double perTick = mode.refresh_rate * Clock::tickLength, whole = std::round(perTick);
    bool isEven = whole > 0 && std::abs(perTick - whole) < 0.02 * whole;  // whether a tick lasts a whole number of frames
    refresh = perTick > 0 && SDL_GL_GetSwapInterval() ? Clock::tickLength / (isEven ? whole : perTick) : 0;
}

bool CoversScreen() { return SDL_GetWindowFlags(window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN_DESKTOP); }

void MeasureScreen() {
    int width, height;
    SDL_GL_GetDrawableSize(window, &width, &height);
    if (width > 0 && height > 0) Screen::pixels = {float(width), float(height)};
    SDL_GetWindowSize(window, &width, &height);
    if (CoversScreen() || (size.x == width && size.y == height)) return;
    sizeBefore = size;
    size = {width, height};
}

void SetAway(bool isNowAway) {
    if (isAway == isNowAway) return;
    isAway = isNowAway;
    if (!isAway) Clock::real = Application::Now() - start;  // updated first, since Pause runs callbacks that read the time
    World::Pause(isAway);
}

void Interrupt() {
    if (isAway) return;
    SetAway(true);
    SetAway(false);
}

void HandleEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (WindowInput::Handle(event)) Interrupt();
        if (event.type == SDL_QUIT) isOver = true;
        if (event.type == SDL_APP_DIDENTERBACKGROUND) SetAway(true);
        if (event.type == SDL_APP_DIDENTERFOREGROUND) SetAway(false);
        if (event.type == SDL_KEYDOWN && event.key.keysym.scancode == SDL_SCANCODE_F11 && !event.key.repeat)
            Application::SetFullScreen(!Application::IsFullScreen());
        if (event.type != SDL_WINDOWEVENT) continue;
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) SetAway(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) SetAway(false);
        if (event.window.event == SDL_WINDOWEVENT_MOVED) corner = {event.window.data1, event.window.data2};
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) MeasureScreen();
        if (event.window.event == SDL_WINDOWEVENT_DISPLAY_CHANGED) MeasureDisplay();
    }
}

void KeepScreenOn(bool isOn) {
    if (isOn == !SDL_IsScreenSaverEnabled()) return;
    if (isOn) SDL_DisableScreenSaver();
    else SDL_EnableScreenSaver();
}

// The display of the last run, or the first one if it is not connected.
int DisplayFrom(const std::string& windowState) {
    int display = 0;
    std::sscanf(windowState.c_str(), "%*d %*d %d", &display);
    return display > 0 && display < SDL_GetNumVideoDisplays() ? display : 0;
}

// The window size of the last run; by default a 16:9 window that leaves part of the desktop visible.
SDL_Point SizeFrom(const std::string& windowState, int display) {
    SDL_Rect room{0, 0, 1280, 720};
    SDL_GetDisplayUsableBounds(display, &room);
    SDL_Point size;
    if (std::sscanf(windowState.c_str(), "%d %d", &size.x, &size.y) == 2)
        return {std::clamp(size.x, 480, std::max(480, room.w)), std::clamp(size.y, 270, std::max(270, room.h))};
    int width = std::clamp(std::min(room.w, room.h * 16 / 9) * 4 / 5, 640, 1920);
    return {width, width * 9 / 16};
}

// Quits properly, with a save, when the terminal that started the game is closed: the game then gets the signal SIGHUP, which
// SDL does not handle. If the game's output goes to another program and that program ends, the game continues.
void EndWithTerminal() {
    std::signal(SIGPIPE, SIG_IGN);
    auto before = std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
    if (before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);  // keep running if started with "nohup"
}

void SetVerticalSync(bool isOn) {
    SDL_GL_SetSwapInterval(isOn);
    MeasureDisplay();
}
}  // namespace

double Application::Now() {
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

bool Application::Open(const std::string& title, const std::string& windowState, bool isFullScreen) {
    if (window) return true;
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // otherwise a finger would also count as a mouse
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");           // otherwise a long draft of an input method arrives in pieces
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_EMULATE_MOUSE_WARP, "0");    // otherwise F11 locks the hidden mouse pointer
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // keep the compositor: without it, X11 can show torn frames
    if (SDL_Init(SDL_INIT_VIDEO)) return Fail(SDL_GetError());
    EndWithTerminal();
    std::string driver = SDL_GetCurrentVideoDriver();
    bool isUnseen = driver == "offscreen" || driver == "dummy" || driver == "evdev";
    if (isUnseen && !SDL_getenv("SDL_VIDEODRIVER"))
        return Fail("no display was found. SDL_VIDEODRIVER=offscreen plays it unseen on purpose");

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    int display = DisplayFrom(windowState), middle = int(SDL_WINDOWPOS_CENTERED_DISPLAY(display));
    size = sizeBefore = isUnseen ? SDL_Point{1280, 720} : SizeFrom(windowState, display);
    uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    bool isMaximised = windowState.ends_with("maximised");
    isMaximisedLater = isMaximised && driver == "wayland";
    if (isMaximised && !isMaximisedLater) flags |= SDL_WINDOW_MAXIMIZED;
    if (isFullScreen) flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
    SDL_Rect place{middle, middle, size.x, size.y};
    isPlaced = !isFullScreen;
    if (isFullScreen) SDL_GetDisplayBounds(display, &place);  // otherwise X11 would first show a smaller window
    window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h, flags);
    if (!window || !SDL_GL_CreateContext(window)) return Fail(SDL_GetError());
    SDL_GetWindowPosition(window, &corner.x, &corner.y);
    SDL_SetWindowMinimumSize(window, 480, 270);  // below this size, texts are too small to read
    SDL_StopTextInput();
    SetVerticalSync(!isUnseen);
    MeasureScreen();
    try {
        GraphicsCard::Open(!isUnseen);
    } catch (const std::exception& why) {
        return Fail(why.what());
    }
    return true;
}

void Application::Run() {
    ContentAhead::isRealTime = true;
    TexturePages::waits = false;
    start = Now() - Clock::real;
    Pace pace(Now());
    double lastTime = Now();
    long lastPicture = 0;
    for (isOver = false; !isOver;) {
        HandleEvents();
        KeepScreenOn(!isAway && SDL_GetWindowFlags(window) & SDL_WINDOW_INPUT_FOCUS);
        if (isAway) {
            SDL_WaitEventTimeout(nullptr, 1000);
            pace = Pace(lastTime = Now());
            continue;
        }
        pace.refresh = ticksPerPicture == 1 ? refresh : 0;
        if (double wait = pace.Wait(Now()); wait > 0) {
            std::this_thread::sleep_for(std::chrono::duration<double>(wait));
            continue;
        }
        double time = Now();
        if (time - std::exchange(lastTime, time) > leastSleep) Interrupt();
        bool isDue = pace.HasOwnBeat();
        for (int ticks = pace.Ticks(time); ticks > 0 && !isOver; ticks--) {
            bool isDrawn = Clock::tick + 1 - lastPicture >= ticksPerPicture;
            Clock::real = Now() - start;
            Input::Dispatch();
            double begin = Now();
            World::Tick(isDrawn);
            tickTime += (Now() - begin - tickTime) / 30;
            isDue = isDue || isDrawn;
        }
        if (!isDue) continue;
        ShowPicture(pace.Share());
        pace.Shown(Now());
        if (std::exchange(lastPicture, Clock::tick)) continue;
        if (isMaximisedLater) SDL_MaximizeWindow(window);
        WindowInput::Start();
    }
    KeepScreenOn(false);
    SetAway(true);  // lets the game save before it ends
    isAway = false;
    World::Clear();
    ContentAhead::Finish();
    ContentAhead::isRealTime = false;
    TexturePages::waits = true;
}

void Application::Quit() { isOver = true; }

void Application::ShowPicture(float share) {
    Renderer::Paint(share);
    if (!screenshotCallbacks.empty()) {
        Picture picture = GraphicsCard::Read(Screen::pixels);
        for (auto& receive : std::exchange(screenshotCallbacks, {})) receive(picture);
    }
    SDL_GL_SwapWindow(window);
}

void Application::SetFrameCap(int picturesPerSecond) {
    ticksPerPicture = picturesPerSecond > 0 ? std::max(1, 60 / picturesPerSecond) : 1;
}
void Application::SetFullScreen(bool isOn) {
    SDL_Point usual = size, middle;
    SDL_Rect display{corner.x, corner.y, 0, 0};
    SDL_GetWindowSize(window, &display.w, &display.h);
    SDL_SetWindowFullscreen(window, isOn ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    if (isOn) return;
    // The window returns to its old place, unless that was on another display: it may have been unplugged.
    SDL_GetWindowPosition(window, &middle.x, &middle.y);
    middle = {middle.x + usual.x / 2, middle.y + usual.y / 2};
    if ((std::exchange(isPlaced, true) && SDL_PointInRect(&middle, &display)) || CoversScreen()) return;
    SDL_SetWindowSize(window, usual.x, usual.y);
    SDL_SetWindowPosition(window, display.x + (display.w - usual.x) / 2, display.y + (display.h - usual.y) / 2);
}
bool Application::IsFullScreen() { return SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN_DESKTOP; }
std::string Application::WindowState() {
    // Some desktops report a window's new size before they report that it is maximised: `size` may then be the maximised size.
    SDL_Point now;
    SDL_GetWindowSize(window, &now.x, &now.y);
    SDL_Point kept = CoversScreen() && size.x == now.x && size.y == now.y ? sizeBefore : size;
    return fmt::format("{} {} {}{}", kept.x, kept.y, std::max(0, SDL_GetWindowDisplayIndex(window)),
                       SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED ? " maximised" : "");
}
void Application::SetIcon(Picture picture) {
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(picture.pixels.data(), picture.width, picture.height, 32,
                                                           picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, icon);
    SDL_FreeSurface(icon);
}
void Application::TakePicture(Action<const Picture&> receive) { screenshotCallbacks.push_back(std::move(receive)); }
