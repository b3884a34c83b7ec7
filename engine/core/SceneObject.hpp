// The scene tree. Each object has a name, a position and components; child objects move with it.
#pragma once
#include "engine/core/Component.hpp"
#include "engine/core/ObjectSettings.hpp"

class SceneObject final : public Living, ObjectSettings {
public:
    std::string name;
    using ObjectSettings::depth;
    using ObjectSettings::layer;
    using ObjectSettings::tag;

    static SceneObject& Root();
    static SceneObject& Make(std::string name, SceneObject& parent = Root());
    void Destroy();  // runs OnDisable and OnDestroy; then references are null, and the memory is freed at the end of the tick

    bool IsActive() const { return isInPlay; }    // whether this object and all its parents are switched on
    bool IsActiveSelf() const { return active; }  // the object's own flag
    void SetActive(bool value);                   // before it returns, OnEnable or OnDisable has run for the whole tree

    SceneObject* Parent() const { return parent; }
    void SetParent(SceneObject& parent, bool keepsWorldPlace = false);
    void SetSiblingIndex(int index);
    const std::vector<SceneObject*>& Children() const { return children; }  // do not store these pointers
    SceneObject* Child(int index) const { return index >= 0 && index < int(children.size()) ? children[size_t(index)] : nullptr; }
    void ShowOnly(int index);  // switches this child on and all others off
    // Finds an object below this one by a path such as "Content/Yes", or by its name alone. Null if there is none.
    SceneObject* Find(std::string_view path) const;

    const std::vector<Component*>& Components() const { return components; }
    template <class T> T* Get() const {
        for (Component* each : components)
            if (T* found = each->As<T>()) return found;
        return nullptr;
    }
    enum Which { ActiveOnly, InactiveToo };
    template <class T> T* GetInChildren(Which which = InactiveToo) const {  // searches this object and its children, depth first
        if (which == ActiveOnly && !isInPlay) return nullptr;
        if (T* found = Get<T>()) return found;
        for (SceneObject* child : children)
            if (T* found = child->GetInChildren<T>(which)) return found;
        return nullptr;
    }
    template <class T> T* GetInParents() const {  // searches this object and its parents
        for (const SceneObject* at = this; at; at = at->parent)
            if (T* found = at->Get<T>()) return found;
        return nullptr;
    }
    template <class T> Refs<T> GetAllInChildren(Which which = InactiveToo) const {
        Refs<T> found;
        ForAll([&](const SceneObject& each) {
            if (which == ActiveOnly && !each.isInPlay) return;
            for (Component* component : each.components)
                if (T* one = component->As<T>()) found.Add(*one);
        });
        return found;
    }
    template <class T> T& Add() { return static_cast<T&>(Add(ClassOf<T>())); }
    template <class T> T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    Component& Add(ComponentClass& type);

    // Position, rotation and scale. "Local" values are relative to the parent, others to the world.
    Vector2 LocalPosition() const { return position; }
    void SetLocalPosition(Vector2 value) {
        position = value;
        Moved();
    }
    Vector2 Position() const { return World().origin; }
    void SetPosition(Vector2 world);
    float LocalRotation() const { return rotation; }  // degrees
    void SetLocalRotation(float degrees) {
        rotation = degrees;
        Moved();
    }
    float Rotation() const { return World().Degrees(); }
    void SetRotation(float worldDegrees);
    Vector2 LocalScale() const { return scale; }
    void SetLocalScale(Vector2 value) {
        scale = value;  // a negative x mirrors the object
        Moved();
    }
    const Transform& World() const { return isWorldKnown ? world : FindWorld(); }

private:
    friend class Component;
    friend class Templates;
    friend class TemplateBuilder;
    friend class World;
    SceneObject() = default;
    ~SceneObject();
    template <class F> void ForAll(F&& visit) const {
        visit(*this);
        for (size_t i = 0; i < children.size(); i++) children[i]->ForAll(visit);
    }
    bool IsInScene() const;
    void SetInPlay();
    void CreateComponents(bool ofInactiveToo);
    void RefreshComponents();
    void Refresh();
    void DestroyComponents();
    void Moved();
    const Transform& FindWorld() const;

    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;
    mutable Transform world;
    mutable bool isWorldKnown = false;  // whether `world` is up to date; if so, it also is for all parents
    bool isInPlay = false, isEnding = false;
};

template <class T> T* Component::Get() const { return object->Get<T>(); }
