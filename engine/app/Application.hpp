// The window and the main loop:
//     if (!Application::Open("Title")) return 1;
//     Templates::Copy(...);       // the first scene
//     Application::Run();
// Ticks run at a fixed rate, frames at the display's. A frame between two ticks shows objects at interpolated positions.
#pragma once
#include "engine/core/Action.hpp"
#include "engine/drawing/Picture.hpp"

class Application {
public:
    // Returns false, and logs the reason, if no window can be opened. windowState is an earlier result of WindowState.
    static bool Open(const std::string& title, const std::string& windowState = {}, bool isFullScreen = false);
    static void Run();  // returns when the player quits
    static void Quit();

    static void SetFrameCap(int picturesPerSecond);  // 30 draws every second tick; 60 and above, or 0, draw every tick
    static void SetFullScreen(bool isOn);
    static bool IsFullScreen();
    static std::string WindowState();  // the window's size and display, and whether it is maximised
    static void SetIcon(Picture picture);
    static void TakePicture(Action<const Picture&> receive);  // passes the next frame to the callback

    static void ShowPicture(float share = 1);  // called by Run; share: 0 shows the tick before the last, 1 the last tick
    static double Now();                       // seconds since the device was started, including sleep
};
