// Loads scenes. A scene is a template under "Scenes", and its first object holds all that belongs to it:
//     Scenes::Load("MenuScene");
// Loading one ends everything in play, save objects with the component PersistAcrossScenes: they go on for the whole run.
#pragma once
#include <string>
#include <vector>

class SceneObject;

class Scenes {
public:
    static bool Load(const std::string& name);         // at once; false, with all as it was, when there is no such scene
    static SceneObject* Add(const std::string& name);  // beside those there are, until the next load; none when there is none
    static std::string Active();                       // the name of the one loaded last; empty before the first

    // Reads the scene, and the other templates that it will ask for, one in each tick, so that no tick stalls; then it
    // begins. One load at a time: a second one is refused.
    static bool LoadInBackground(const std::string& name, std::vector<std::string> templates = {});
    static bool IsLoading();
};
