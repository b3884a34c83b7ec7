// The main loop.
#pragma once
#include <coroutine>

#include "engine/core/SceneObject.hpp"

class World {
public:
    // One tick: physics step, Start and Update, routines and delayed calls, Animate, Follow, LateUpdate, perhaps Draw, then
    // the waits for the end of the frame; at last whatever was destroyed is freed.
    static void Tick(bool draws = false);
    static void Run(double seconds);  // without drawing
    static void Pause(bool pauses);   // the application goes to the background, or returns; no tick comes in between
    static void Clear();              // ends everything in play

    // Parts of the engine that are no components: physics moves its bodies, tweens their values.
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
