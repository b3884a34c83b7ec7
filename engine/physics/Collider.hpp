// Base of all collision shapes. A collider moves with the nearest Body on its object or above; without one it stays at its
// object's position. All settings can be changed at any time. Its physics layer is that of its object.
#pragma once
#include "engine/physics/Touchable.hpp"

class b2Body;
class b2Fixture;
class b2Shape;
struct Body;
struct Touch;

struct COMPONENT_BASE(Collider, Touchable) {
    FIELD(bool, isTrigger);  // reports contacts, but does not block
    FIELD(Vector2, offset);
    FIELD(float, friction, 0.4f);
    FIELD(float, bounce);

    bool Contains(Vector2 point) const;  // point in world coordinates

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

protected:
    // The shape relative to its body; null if it has no extent.
    virtual std::unique_ptr<b2Shape> MakeShape(const Transform& place) const = 0;
    virtual Vector2 Measure() const = 0;            // a value that changes whenever the shape does
    virtual bool IsEmpty() const { return false; }  // true while the collider has no shape
    void StartAnew();                               // ends all contacts; those that still exist are reported again

private:
    friend struct Body;
    friend struct PhysicsWorld;
    friend struct Touch;
    struct Form {
        Transform place;  // position relative to the body
        Vector2 offset, measure;
        float friction = 0, bounce = 0;
        bool isTrigger = false;
        bool IsNear(const Form& other) const;
    };
    void Refresh();  // copies the settings to the physics world
    void Attach();
    void Detach();
    void Build(const Form& form);
    void EndTouches();

    b2Body* body = nullptr;  // the body that has the shape
    b2Fixture* fixture = nullptr;
    Ref<Body> carrier;
    bool isCarried = false;  // belongs to a Body component; otherwise the collider has its own body
    Transform seen;
    Form built;
    SceneObject* parent = nullptr;
    std::vector<std::shared_ptr<Touch>> touches;
};
