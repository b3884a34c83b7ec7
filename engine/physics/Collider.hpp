// A collision shape. It moves with the nearest Body on its object or above; without one it stands where its object is.
// All settings can be changed at any time. Its layer is that of its object.
#pragma once
#include "engine/physics/Touchable.hpp"

class b2Body;
class b2Fixture;
class b2Shape;
struct Body;
struct Touch;

struct COMPONENT_BASE(Collider, Touchable) {
    FIELD(bool, isTrigger);  // tells who comes and goes, and stops nobody
    FIELD(Vector2, offset);
    FIELD(float, friction, 0.4f);
    FIELD(float, bounce);

    bool Contains(Vector2 point) const;  // in the world

    void OnEnable(Hook) override;
    void OnDisable(Hook) override;

protected:
    // The form seen from the body that carries it; none when it has no extent.
    virtual std::unique_ptr<b2Shape> MakeShape(const Transform& place) const = 0;
    virtual Vector2 Measure() const = 0;            // changes whenever the form does
    virtual bool IsEmpty() const { return false; }  // has no form for now
    void StartAnew();                               // all touches end, and those that last are told again

private:
    friend struct Body;
    friend struct PhysicsWorld;
    friend struct Touch;
    struct Form {
        Transform place;  // seen from the body
        Vector2 offset, measure;
        float friction = 0, bounce = 0;
        bool isTrigger = false;
        bool IsNear(const Form& other) const;
    };
    void Refresh();  // brings the physical world in line with the settings
    void Attach();
    void Detach();
    void Build(const Form& form);
    void EndTouches();

    b2Body* body = nullptr;  // the one that carries the form
    b2Fixture* fixture = nullptr;
    Ref<Body> carrier;
    bool isCarried = false;  // else the body is the collider's own
    Transform seen;
    Form built;
    SceneObject* parent = nullptr;
    std::vector<std::shared_ptr<Touch>> touches;
};
