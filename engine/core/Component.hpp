// Base of all components, which give scene objects their behaviour.
#pragma once
#include <array>

#include "engine/core/Action.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Routine.hpp"
#include "engine/core/Type.hpp"

class SceneObject;
class Component;

// Hooks are inherited like constructors: each class adds its own part, and the base's part runs first, automatically. Only the
// engine can create their parameter, a Hook, so hooks cannot be called by hand or twice.
//   SetReference    once, on a template that has been read: to add objects or set references that its file leaves out
//   Create          once, before it is first enabled or returned to a caller; runs for a whole tree before any of it is enabled
//   Enable, Disable whenever it is switched on or off, by itself or with a parent
//   Start           once, before its first Update
//   PhysicsStep     in each tick of a running game, before the bodies move
//   Update          in each tick; then routines and delayed calls
//   Animate         skeletons move and send their events; Follow: attached objects move to their bones
//   LateUpdate      after all movement
//   Draw            after each tick that is shown
//   Pause, Resume   the application goes to the background and returns
//   Destroy         once, last
// The other hooks, SetData to Revoke, only run when the game calls RunHook: for units, skills, effects, bullets and screens.
// clang-format off
#define ENGINE_HOOKS(X) X(SetReference) X(Create) X(Enable) X(Start) X(PhysicsStep) X(Update) X(Animate) X(Follow) \
    X(LateUpdate) X(Draw) X(Pause) X(Resume) X(Disable) X(Destroy) \
    X(SetData) X(Init) X(Apply) X(Cancel) X(Revoke)
// clang-format on

class Hook {
public:
#define X(name) name,
    enum Kind : uint8_t { ENGINE_HOOKS(X) Count };
#undef X
private:
    friend class Component;
    Hook() = default;
};

// Describes a class of components: how to create and copy them, their fields and their hooks.
class ComponentClass {
public:
    ComponentClass(std::string_view name, Component* (*make)(), const FieldList& (*fields)())
        : name(name), make(make), fields(fields) {}

    struct CopyStep {
        unsigned offset, size;
        const DataType* type;  // null: the bytes are copied as they are
    };
    std::string_view name;
    Component* (*make)();
    const FieldList& (*fields)();
    std::vector<const void*> marks;  // ClassMark of Component, of each class between, and of this class
    std::array<std::vector<void (*)(Component&, Hook)>, Hook::Count> hooks = {};

    struct Plan {  // how to create and copy instances; made when first needed
        uint16_t listedHooks = 0;
        std::vector<const Field*> wired;
        std::vector<CopyStep> copySteps;
    };
    const Plan& GetPlan() { return plan ? *plan : MakePlan(); }

    static ComponentClass* Find(std::string_view name);
    static std::vector<std::string_view> Names();
    void Register(const char* as);

private:
    const Plan& MakePlan();
    std::unique_ptr<Plan> plan;
};
template <class T> ComponentClass& ClassOf();

class Component : public Living {
public:
    SceneObject& Object() const { return *object; }
    const ComponentClass& Class() const { return *type; }
    const std::string& Name() const;  // the object's name
    Vector2 Position() const;         // the object's position in the world
    void SetPosition(Vector2 position) const;
    bool IsActive() const { return isOn; }  // whether this component, its object and all parents are switched on
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool enabled);
    void SetActive(bool active) const;  // switches the whole object on or off
    void Destroy();                     // destroys only this component
    template <class T> T* Get() const;  // finds another component of the same object
    template <class T> T* As();         // null if this component has another class; much faster than dynamic_cast

    // Calls a method after some game time, even if the component is switched off by then; 0 calls it at once. Only
    // CancelInvoke, or the end of the component, cancels the call.
    template <class C> void Invoke(void (C::*method)(), double time) { AddCall({static_cast<C*>(this), method}, time, 0); }
    template <class C> void InvokeRepeating(void (C::*method)(), double time, double every) {
        AddCall({static_cast<C*>(this), method}, time, every);
    }
    template <class C> void CancelInvoke(void (C::*method)()) { CancelCalls({static_cast<C*>(this), method}); }
    void CancelInvoke();
    // Calls back after some game time, unless the object is switched off first. Does nothing if it is off or the time negative.
    Routine Delay(double time, Action<> call);

#define X(name) \
    virtual void On##name(Hook) {}
    ENGINE_HOOKS(X)
#undef X

protected:
    void RunHook(Hook::Kind kind) { Run(kind); }

private:
    friend class SceneObject;
    friend class Templates;
    friend class TemplateBuilder;
    friend class World;
    void Create();
    void Refresh();
    void Run(Hook::Kind kind);
    std::string Wire();  // sets the references declared with CHILD, PART and OWNER; returns the name of a missing child
    void AddCall(Action<> call, double time, double every);
    void CancelCalls(const Action<>& call);

    SceneObject* object = nullptr;
    ComponentClass* type = nullptr;
    uint16_t listed = 0;  // hooks for which the world's lists contain this component
    bool enabled = true, isOn = false, isCreated = false, isStarted = false, isEnding = false;
};

// In a source file, this declares a class that templates (content files such as Enemy/1000_Goblin.txt) can name:
//     struct COMPONENT(Goblin, BaseEnemy) { ... };
// In a header, this declares a component. If templates name it, its source file says REGISTER(BaseEnemy);
//     struct COMPONENT_BASE(BaseEnemy, DynamicUnit) { ... };
// Further base classes follow the component: COMPONENT_BASE(IUnit, Component, IPoolItem).
template <class T> struct ClassTag {};
template <class... Bases> using FirstBase = std::tuple_element_t<0, std::tuple<Bases...>>;
#define COMPONENT_BASE(Name, ...)                                                              \
    Name;                                                                                      \
    [[maybe_unused]] inline FirstBase<__VA_ARGS__>* BaseOf(ClassTag<Name>) { return nullptr; } \
    struct Name : __VA_ARGS__
#define REGISTER(Name) static const Registration<Name> registrationOf##Name(#Name)
#define COMPONENT(Name, ...) \
    Name;                    \
    REGISTER(Name);          \
    struct COMPONENT_BASE(Name, __VA_ARGS__)

template <class T> using BaseComponent = std::remove_pointer_t<decltype(BaseOf(ClassTag<T>()))>;
template <class T> inline char ClassMark = 0;  // its address identifies the class; not const, since equal constants may share one
template <class T> constexpr size_t ClassDepth = 1 + ClassDepth<BaseComponent<T>>;
template <> inline constexpr size_t ClassDepth<Component> = 0;

template <class T> T* Component::As() {
    if constexpr (std::is_base_of_v<Component, T>) {
        const auto& marks = type->marks;
        return marks.size() > ClassDepth<T> && marks[ClassDepth<T>] == &ClassMark<T> ? static_cast<T*>(this) : nullptr;
    } else return dynamic_cast<T*>(this);
}

template <class T> void CollectHooks(ComponentClass& to) {
    if constexpr (!std::is_same_v<T, Component>) {
        using Base = BaseComponent<T>;
        static_assert(std::is_base_of_v<Base, T>);
        CollectHooks<Base>(to);
#define X(name)                                                              \
    if constexpr (std::is_same_v<decltype(&T::On##name), void (T::*)(Hook)>) \
        to.hooks[Hook::name].push_back([](Component& self, Hook hook) { static_cast<T&>(self).T::On##name(hook); });
        ENGINE_HOOKS(X)
#undef X
    }
    to.marks.push_back(&ClassMark<T>);
}
template <class T> ComponentClass& ClassOf() {
    static ComponentClass& type = *[] {
        auto* made = new ComponentClass(ClassName<T>(), []() -> Component* { return new T; }, FieldsOf<T>);
        CollectHooks<T>(*made);
        return made;
    }();
    return type;
}
template <class T> struct Registration {
    explicit Registration(const char* name) { ClassOf<T>().Register(name); }
};
