/*
 * Keeps the tree of objects and takes their components through creation, switching on and off, and
 * destruction. A change to a flag or a parent ends in SceneObject::Refresh, which works out what
 * is in play and then lets each component compare its wanted state with its present one and run
 * the hooks for the difference. Hooks may change the tree while it is being walked, so changes to
 * the lists raise a shared version that makes running walks start over. World transforms are
 * cached and recomputed on demand.
 */
#include "engine/core/SceneObject.hpp"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "engine/core/World.hpp"

// ---- classes

static std::map<std::string_view, ComponentClass*>& Classes() {
    // Built on first use, so classes can register while other static variables are still being
    // initialised. The keys refer to the names without copying them, so the names must stay in
    // place.
    static std::map<std::string_view, ComponentClass*> classes;
    return classes;
}
ComponentClass* ComponentClass::Find(std::string_view name) {
    auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second;
}
std::vector<std::string_view> ComponentClass::Names() {
    std::vector<std::string_view> names;
    for (auto& [name, type] : Classes()) names.push_back(name);
    return names;
}
void ComponentClass::Register(const char* as) { Classes()[name = as] = this; }

// Plans how components of this class are copied: adjacent plain members as one block, members that own memory or refer to
// objects one by one.
const ComponentClass::Plan& ComponentClass::MakePlan() {
    plan = std::make_unique<Plan>();
    for (Hook::Kind hook : {Hook::Start, Hook::PhysicsStep, Hook::Update, Hook::Animate, Hook::Follow, Hook::LateUpdate,
                            Hook::Draw, Hook::Pause, Hook::Resume})
        if (!hooks[hook].empty()) plan->listedHooks |= uint16_t(1 << hook);
    for (const Field& field : fields()) {
        if (field.wiring != Wiring::None) plan->wired.push_back(&field);
        bool isPlain = field.type->kind <= DataType::Double || field.type->kind == DataType::Enum;
        CopyStep* last = plan->copySteps.empty() ? nullptr : &plan->copySteps.back();
        // A plain field that starts where the previous block ends extends that block: 4 bytes at
        // offset 8 and 4 at offset 12 become 8 bytes at offset 8. Padding or a field with a copy
        // type of its own starts a new step; a null type marks a raw block.
        if (isPlain && last && !last->type && last->offset + last->size == field.offset) last->size += field.type->size;
        else plan->copySteps.push_back({field.offset, field.type->size, isPlain ? nullptr : field.type});
    }
    return *plan;
}

static long treeVersion = 0;  // incremented when objects or components are added, moved or destroyed

// Calls `run` for each item of a list that `run` itself may change. It may be called twice for the same item.
template <class List, class F> static void ForEachStable(const List& list, F run) {
    // Repeats whole passes until one leaves the version unchanged, as an item erased during a pass
    // can make the loop skip its neighbour. `run` must therefore do nothing the second time, which
    // is why the functions called here check flags such as isCreated and isOn first. The index
    // survives a reallocation of the list, where an iterator would not.
    for (long version = -1; version != treeVersion;) {
        version = treeVersion;
        for (size_t i = 0; i < list.size(); i++) run(*list[i]);
    }
}

// ---- the tree

SceneObject& SceneObject::Root() {
    static SceneObject& root = *[] {
        auto* made = new SceneObject;  // never freed, since other objects may refer to the root while the program ends
        made->name = "World";
        made->isInPlay = true;
        return made;
    }();
    return root;
}

// The parent's list owns the new object. If that parent is being destroyed, the object returned
// here is already ending.
SceneObject& SceneObject::Make(std::string name, SceneObject& parent) {
    SceneObject& object = *new SceneObject;
    object.name = std::move(name);
    object.SetParent(parent);
    return object;
}

// Only frees memory and runs no hooks; Destroy has to run them earlier, while the tree is still
// whole.
SceneObject::~SceneObject() {
    for (Component* component : components) delete component;
    for (SceneObject* child : children) delete child;
}

bool SceneObject::IsInScene() const {
    const SceneObject* at = this;
    while (at->parent) at = at->parent;
    return at == &Root();
}

// Running calls of Refresh. Their hooks often switch on a part that is on already but not enabled yet, and use it at once.
static int refreshes = 0;

void SceneObject::SetActive(bool value) {
    if (value == active && refreshes == 0) return;
    active = value;
    // Without a parent only the flag is stored; SetParent calls Refresh later and applies it.
    if (parent) Refresh();
}

void SceneObject::ShowOnly(int index) {
    for (int i = 0; SceneObject* child = Child(i); i++) child->SetActive(i == index);
}

// The order matters: first the flags of the whole subtree, then creation, then enabling. OnEnable
// can thus rely on components elsewhere in the subtree being created, unless a hook itself adds or
// enables a part.
void SceneObject::Refresh() {
    refreshes++;
    SetInPlay();
    if (isInPlay) CreateComponents(false);
    RefreshComponents();
    refreshes--;
}

// Updates isInPlay, and counts how often the object was switched off, which tells routines when to end.
void SceneObject::SetInPlay() {
    bool wanted = active && !isEnding && (parent ? parent->isInPlay : this == &Root());
    // Children depend on their parent only through isInPlay, so the walk can end here if it stays
    // the same.
    if (wanted == isInPlay) return;
    isInPlay = wanted;
    if (!wanted) Slot().switchOffs++;
    for (SceneObject* child : children) child->SetInPlay();
}

void SceneObject::CreateComponents(bool ofInactiveToo) {
    if (!ofInactiveToo && !isInPlay) return;
    ForEachStable(components, [](Component& each) { each.Create(); });
    ForEachStable(children, [&](SceneObject& each) {
        // A child that is switched off itself is skipped even with `ofInactiveToo`; its components
        // are created once it comes into play.
        if (each.active) each.CreateComponents(ofInactiveToo);
    });
}

void SceneObject::RefreshComponents() {
    ForEachStable(components, [](Component& each) { each.Refresh(); });
    ForEachStable(children, [](SceneObject& each) { each.RefreshComponents(); });
}

// If the new parent is being destroyed, this object is destroyed, too.
void SceneObject::SetParent(SceneObject& to, bool keepsWorldPlace) {
    if (isEnding) return;
    for (SceneObject* at = &to; at; at = at->parent)
        if (at == this) throw std::logic_error("'" + name + "' cannot stand below itself");
    // Must be computed before the parent changes, because World() still needs the old one. Under
    // an unrotated, unscaled parent at x = 5, an object at world x = 7 gets the local x = 2.
    Transform place = keepsWorldPlace ? to.World().Inverse() * World() : Transform();
    treeVersion++;
    if (parent) std::erase(parent->children, this);
    parent = &to;
    parent->children.push_back(this);
    if (keepsWorldPlace) {
        position = place.origin;
        rotation = place.Degrees();
        // Lengths lose their sign, so mirroring is always put on y. An object with scale (-1, 1)
        // comes back with rotation 180 and scale (1, -1), which looks the same. Shear from an
        // unevenly scaled, rotated parent cannot be expressed and is lost.
        scale = {std::hypot(place.xx, place.xy), std::hypot(place.yx, place.yy) * (place.IsMirrored() ? -1.f : 1.f)};
    }
    Moved();
    for (SceneObject* at = parent; at; at = at->parent)
        if (at->isEnding) return Destroy();
    Refresh();
}

void SceneObject::SetSiblingIndex(int index) {
    if (!parent) return;
    treeVersion++;
    auto& siblings = parent->children;
    std::erase(siblings, this);
    // The index counts without the object itself: among 4 children, index 9 is clamped to 3, the
    // end of the remaining list.
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
}

Component& SceneObject::Add(ComponentClass& type) {
    Component* component = type.make();
    component->object = this;
    component->type = &type;
    components.push_back(component);
    treeVersion++;
    // The component is already listed, so its hooks can find it through the object. Creation comes
    // before Refresh, which leaves a component off until it is created.
    if (isInPlay) component->Create();
    component->Refresh();
    return *component;
}

void SceneObject::DestroyComponents() {
    ForEachStable(components, [](Component& each) {
        each.isEnding = true;
        // Clearing the flag before the hook runs makes OnDestroy run once, even if the walk
        // repeats. Components that were never created get no OnDestroy.
        if (std::exchange(each.isCreated, false)) each.Run(Hook::Destroy);
    });
    ForEachStable(children, [](SceneObject& each) { each.DestroyComponents(); });
}

void SceneObject::Destroy() {
    if (isEnding) return;
    if (this == &Root()) throw std::logic_error("the root cannot be destroyed");
    isEnding = true;
    // With isEnding set, this takes the subtree out of play, so OnDisable runs before OnDestroy.
    // References are cut only after both, so that these hooks can still use them.
    Refresh();
    DestroyComponents();
    ForAll([](const SceneObject& each) {
        for (Component* component : each.components) component->Slot().exists = false;
        each.Slot().exists = false;
    });
    treeVersion++;
    if (parent) std::erase(parent->children, this);
    World::Bury(*this);
}

SceneObject* SceneObject::Find(std::string_view path) const {
    size_t slash = path.find('/');
    // The first direct child with a fitting name decides; its later namesakes are not tried if the
    // rest of the path is not below it. Since the rest is looked up with Find again, "Content/Yes"
    // also matches a "Yes" deeper inside "Content".
    for (SceneObject* child : children)
        if (child->name == path.substr(0, slash)) return slash == path.npos ? child : child->Find(path.substr(slash + 1));
    for (SceneObject* child : children)
        if (SceneObject* found = child->Find(path)) return found;
    return nullptr;
}

// ---- position

void SceneObject::Moved() {
    // If this transform is outdated, those of all children are too, because computing a child's
    // transform first computes its parent's. Stopping here keeps repeated moves cheap.
    if (!isWorldKnown) return;
    isWorldKnown = false;
    for (SceneObject* child : children) child->Moved();
}

const Transform& SceneObject::FindWorld() const {
    Transform own = Transform::Of(position, rotation, scale);
    world = parent ? parent->World() * own : own;
    isWorldKnown = true;
    return world;
}

void SceneObject::SetPosition(Vector2 place) { SetLocalPosition(parent ? parent->World().Inverse() * place : place); }

void SceneObject::SetRotation(float worldDegrees) {
    float above = parent ? parent->Rotation() : 0;
    // A mirrored parent reverses the sense of rotation. To reach 50 degrees below a parent at 30,
    // the local value is 20, or -20 if the parent is mirrored.
    SetLocalRotation(parent && parent->World().IsMirrored() ? above - worldDegrees : worldDegrees - above);
}

// ---- components

const std::string& Component::Name() const { return object->name; }
Vector2 Component::Position() const { return object->Position(); }
void Component::SetPosition(Vector2 position) const { object->SetPosition(position); }
void Component::SetActive(bool active) const { object->SetActive(active); }

void Component::SetEnabled(bool value) {
    enabled = value;
    if (object->isInPlay) Create();
    Refresh();
}

void Component::Run(Hook::Kind kind) {
    for (auto hook : type->hooks[kind]) {
        // Each hook has its own try block, so one that throws does not keep the others from
        // running.
        try {
            CallDepth deeper;
            hook(*this, Hook());
        } catch (...) {
            ReportCaught(this, "a hook");
        }
    }
}

void Component::Create() {
    if (isCreated || isEnding || object->isEnding) return;
    // Set before wiring and the hook, so that a call coming back here from OnCreate returns at
    // once. A missing child is only logged, and the component is created all the same.
    isCreated = true;
    if (std::string missing = Wire(); !missing.empty())
        Log::Error("{} '{}' needs a fitting child '{}'", type->name, Name(), missing);
    Run(Hook::Create);
}

// Calls OnEnable or OnDisable if the component was switched on or off, by itself or with a parent. These hooks may switch it
// again.
void Component::Refresh() {
    bool wanted = enabled && isCreated && !isEnding && object->isInPlay;
    if (wanted == isOn) return;
    // Stored before the hook runs, so that a nested Refresh compares with the new state and does
    // not run the same hook again.
    isOn = wanted;
    if (wanted) World::Join(*this);
    Run(wanted ? Hook::Enable : Hook::Disable);
}

void Component::Destroy() {
    if (isEnding) return;
    isEnding = true;
    Refresh();
    if (std::exchange(isCreated, false)) Run(Hook::Destroy);
    Slot().exists = false;
    treeVersion++;
    std::erase(object->components, this);
    World::Bury(*this);
}

static bool ReferTo(const SceneObject& object, void* reference, const DataType& type) {
    if (type.refer(reference, const_cast<SceneObject*>(&object))) return true;
    return std::any_of(object.Components().begin(), object.Components().end(),
                       [&](Component* each) { return type.refer(reference, each); });
}

// Fills the references that are still null and leaves the others alone. Child looks up a path,
// Part takes the first match in this object or below, and the remaining case climbs from this
// object to the root. Only a failed Child lookup is reported, and of several the last one.
std::string Component::Wire() {
    std::string missing;
    for (const Field* wired : type->GetPlan().wired) {
        const Field& field = *wired;
        void* reference = reinterpret_cast<char*>(this) + field.offset;
        if (static_cast<Link*>(reference)->Target()) continue;
        if (field.wiring == Wiring::Child) {
            SceneObject* child = object->Find(field.key);
            if (!child || !ReferTo(*child, reference, *field.type)) missing = field.key;
        } else if (field.wiring == Wiring::Part) {
            bool isFound = false;
            object->ForAll([&](const SceneObject& each) { isFound = isFound || ReferTo(each, reference, *field.type); });
        } else {
            for (SceneObject* at = object; at && !ReferTo(*at, reference, *field.type); at = at->parent) {}
        }
    }
    return missing;
}
