// Templates are text files under the content folders, "Units/Goblin" stands in Units/Goblin.txt:
//     Goblin layer=12 tag=Enemy + Goblin maxHealth=80 stunEffect=Effect/StunEffect
//       Body position=[0 1] + SkeletonAnimation skeleton=Units/goblin
//       Skill0 use=Skills/Bite + GoblinSkill0 cooldown=4
// "use" starts from another template: what it has already is changed, the rest is added. A reference to an object of the
// same tree is its name or path, one to another template its file.
#pragma once
#include "engine/core/SceneObject.hpp"

class Templates {
public:
    // The template itself, to read settings from; null when there is no such file. It never lives in the scene.
    static const SceneObject* Load(const std::string& path);
    template <class T> static const T* Load(const std::string& path) {
        const SceneObject* found = Load(path);
        return found ? found->Get<T>() : nullptr;
    }

    // A copy bears its template's name, and its references stay inside its own tree.
    static SceneObject& Copy(const SceneObject& from, SceneObject& parent = SceneObject::Root());
    template <class T> static T& Copy(const T& from, SceneObject& parent = SceneObject::Root()) {
        return *Copy(from.Object(), parent).template Get<T>();
    }
    // A copy that has been created, but is switched off: place it, give it its data, then activate it.
    static SceneObject& Spawn(const SceneObject& from, SceneObject& parent = SceneObject::Root());
    template <class T> static T& Spawn(const T& from, SceneObject& parent = SceneObject::Root()) {
        return *Spawn(from.Object(), parent).template Get<T>();
    }

    static void Forget();  // frees all templates; nothing may still refer to them

    // Fields of this component may stand on an object's own line: "Title top=24" is "Title + Widget top=24".
    template <class T> static bool AllowOnLine() { return AllowOnLine(ClassOf<T>()); }

private:
    friend class TemplateBuilder;
    static bool AllowOnLine(ComponentClass& type);
    static SceneObject& CopyDetached(const SceneObject& from);
    static SceneObject& CopyTree(const SceneObject& from, std::vector<Living*>& parts);
    static void CopyFields(const SceneObject& from, SceneObject& to, const std::vector<Living*>& parts);
};
