// The game loop: runs ticks.
#pragma once
#include <coroutine>

#include "engine/core/SceneObject.hpp"

class World {
public:
    // Runs one tick: physics, Start and Update, routines and delayed calls, Animate, Follow, LateUpdate, Draw if `draws` is set,
    // and routines that wait for the end of the frame. Finally it frees destroyed objects.
    static void Tick(bool draws = false);
    static void Run(double seconds);  // runs ticks for this time, without drawing
    static void Pause(bool pauses);   // true: the application goes to the background, where no tick runs; false: it returns
    static void Clear();              // destroys the whole scene

    // The moments of a tick at which parts of the engine run that are not components, such as physics and tweens. `On`
    // registers a function that is called at such a moment.
    enum Phase { Physics, Frame, BeforeDraw, AfterDraw, PhaseCount };
    static bool On(Phase phase, void (*run)());

    template <class T> static T* Find(SceneObject::Which which = SceneObject::ActiveOnly) {
        return SceneObject::Root().GetInChildren<T>(which);
    }

private:
    friend class Component;
    friend class SceneObject;
    static void Join(Component& component);
    static void RunHook(Hook::Kind hook);
    static void StartNew();
    static void Bury(SceneObject& object);
    static void Bury(Component& component);
    static void Free();
};
