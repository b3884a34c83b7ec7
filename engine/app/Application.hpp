// The window and the beat of the game:
//     if (!Application::Open("Title")) return 1;
//     Templates::Copy(...);       // the first scene
//     Application::Run();
// Ticks come at their fixed pace, pictures at the display's: between two ticks they show everything on its way.
#pragma once
#include "engine/core/Action.hpp"
#include "engine/drawing/Picture.hpp"

class Application {
public:
    // False, after saying why, when there is nothing to show it on. The window is as it was when WindowState told of it.
    static bool Open(const std::string& title, const std::string& windowState = {});
    static void Run();  // returns when the player leaves
    static void Quit();

    static void SetFrameCap(int picturesPerSecond);  // 30 draws every second tick; 60 and more, or 0, all
    static void SetFullScreen(bool isOn);
    static bool IsFullScreen();
    static std::string WindowState();  // its size, and whether it is maximised
    static void SetIcon(Picture picture);
    static void TakePicture(Action<const Picture&> receive);  // of the next one drawn

    static void ShowPicture(float share = 1);  // see Renderer::Paint; for those who tick the world by themselves
    static double Now();                       // seconds since the device was started, its sleep included
};
