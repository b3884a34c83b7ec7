// Templates are text files in the content folders; "Units/Goblin" is the file Units/Goblin.txt:
//     Goblin layer=12 tag=Enemy + Goblin maxHealth=80 stunEffect=Effect/StunEffect
//       Body position=[0 1] + SkeletonAnimation skeleton=Units/goblin
//       Skill0 use=Skills/Bite + GoblinSkill0 cooldown=4
// "use" starts from another template, and changes or extends it. A reference to an object in the same tree is written as a name
// or path, a reference to another template as its file.
#pragma once
#include "engine/core/SceneObject.hpp"

class Templates {
public:
    // The template itself, for reading settings; null if there is no such file. It is never part of the scene.
    static const SceneObject* Load(const std::string& path);
    template <class T> static const T* Load(const std::string& path) {
        const SceneObject* found = Load(path);
        return found ? found->Get<T>() : nullptr;
    }

    // The copy has the template's name. References within the template point to the copy's own objects.
    static SceneObject& Copy(const SceneObject& from, SceneObject& parent = SceneObject::Root());
    template <class T> static T& Copy(const T& from, SceneObject& parent = SceneObject::Root()) {
        return *Copy(from.Object(), parent).template Get<T>();
    }
    // Makes a copy that is created, but switched off: place it, set its data, then activate it.
    static SceneObject& Spawn(const SceneObject& from, SceneObject& parent = SceneObject::Root());
    template <class T> static T& Spawn(const T& from, SceneObject& parent = SceneObject::Root()) {
        return *Spawn(from.Object(), parent).template Get<T>();
    }

    static void Forget();  // frees all templates; no references to them may remain

    // Lets the component's fields stand on the object's own line: "Title top=24" then means "Title + Widget top=24".
    template <class T> static bool AllowOnLine() { return AllowOnLine(ClassOf<T>()); }

private:
    friend class TemplateBuilder;
    static bool AllowOnLine(ComponentClass& type);
    static SceneObject& CopyDetached(const SceneObject& from);
    static SceneObject& CopyTree(const SceneObject& from, std::vector<Living*>& parts);
    static void CopyFields(const SceneObject& from, SceneObject& to, const std::vector<Living*>& parts);
};
