// Loads scenes. A scene is a template in the folder "Scenes", whose root object contains the whole scene:
//     Scenes::Load("MenuScene");
// Loading a scene destroys everything else, except objects with the component PersistAcrossScenes.
#pragma once
#include <string>
#include <vector>

class SceneObject;

class Scenes {
public:
    static bool Load(const std::string& name);  // loads it at once; false, without any change, if the scene does not exist
    // Adds a scene to the current one, until the next load; null if it does not exist.
    static SceneObject* Add(const std::string& name);
    static std::string Active();  // the scene that was loaded last; empty before the first

    // Reads the scene and the listed templates, one in each tick to avoid stalls, and then starts the scene. While this is
    // running, further calls are refused.
    static bool LoadInBackground(const std::string& name, std::vector<std::string> templates = {});
    static bool IsLoading();
};
