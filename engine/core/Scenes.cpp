/*
 * Replaces or extends the running scene by copying scene templates into the tree. A load first
 * moves persistent objects up to the root, then destroys the other top-level objects and copies
 * the new scene. Loading in the background uses a component that reads one template per update
 * and, when its list is empty, makes an ordinary load.
 */
#include "engine/core/Scenes.hpp"

#include <algorithm>

#include "engine/core/Content.hpp"
#include "engine/core/ContentAhead.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"

static std::string active;

struct COMPONENT(PersistAcrossScenes, Component) {};

static bool TellMissing(const std::string& name) {
    Log::Error("There is no scene \"{}\"", name);
    return false;
}
static const SceneObject* Find(const std::string& name) {
    const SceneObject* scene = Templates::Load("Scenes/" + name);
    if (!scene) TellMissing(name);
    return scene;
}

// Moves persistent objects directly below the root.
static void FreePersistent(SceneObject& object) {
    // Its world place is kept, and its children come along, so the search does not go further
    // down.
    if (object.Get<PersistAcrossScenes>()) return object.SetParent(SceneObject::Root(), true);
    // Collected beforehand, because the calls below take objects out of the list of children.
    Refs<SceneObject> below;
    for (SceneObject* child : object.Children()) below.Add(*child);
    for (SceneObject& child : below) FreePersistent(child);
}

static void Begin(const SceneObject& scene) {
    Refs<SceneObject> all;
    for (SceneObject* each : SceneObject::Root().Children()) all.Add(*each);
    for (SceneObject& each : all) {
        FreePersistent(each);
        if (!each.Get<PersistAcrossScenes>()) each.Destroy();
    }
    active = scene.name;
    Templates::Copy(scene);
}

bool Scenes::Load(const std::string& name) {
    const SceneObject* scene = Find(name);
    if (scene) Begin(*scene);
    return scene;
}

SceneObject* Scenes::Add(const std::string& name) {
    const SceneObject* scene = Find(name);
    return scene ? &Templates::Copy(*scene) : nullptr;
}

std::string Scenes::Active() {
    // The name counts only while a top-level object still bears it.
    for (SceneObject* each : SceneObject::Root().Children())
        if (each->name == active) return active;
    return {};
}

// ---- in the background

// Loads a scene in the background. If another scene is loaded first, this component is destroyed with the current scene.
struct COMPONENT_BASE(SceneLoading, Component) {
    std::string name;
    std::vector<std::string> templates;  // templates that are not read yet; the last one is next

    void OnUpdate(Hook) override {
        if (ContentAhead::IsBusy()) return;
        if (templates.empty()) {
            // Destroyed before the load, so that IsLoading is already false when the new scene
            // starts. `name` stays readable, since the memory is freed only at the end of the
            // tick.
            Object().Destroy();
            Scenes::Load(name);
        } else {
            Templates::Load(templates.back());
            templates.pop_back();
        }
    }
};
// Becomes null when the component is destroyed, which is what ends IsLoading.
static Ref<SceneLoading> loading;

bool Scenes::LoadInBackground(const std::string& name, std::vector<std::string> templates) {
    if (IsLoading()) {
        Log::Warning("Scene \"{}\" is not loaded: \"{}\" is under way", name, loading->name);
        return false;
    }
    if (Content::Find("Scenes/" + name + ".txt").empty()) return TellMissing(name);
    loading = SceneObject::Make("SceneLoading").Add<SceneLoading>();
    loading->name = name;
    loading->templates = std::move(templates);
    loading->templates.push_back("Scenes/" + name);
    // The list is used up from its back: {A, B} becomes {scene, B, A}, so A is read first and the
    // scene last.
    std::reverse(loading->templates.begin(), loading->templates.end());
    return true;
}

bool Scenes::IsLoading() { return bool(loading); }
