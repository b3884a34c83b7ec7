// Components of Scenes/FloatingTextDemo: clicking a solid object spawns a text that drifts away.
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/text/TextRenderer.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"

// A press on a solid object copies the selected template to the pressed point, gives its text a
// random number and schedules its removal; from then on the copy drifts by itself. Spawner holds
// the selection, which its buttons change by index. Floating does the movement, while FloatingText
// looks after color, rotation and its own lifetime. CameraRotation works apart from them and just
// turns its object at a steady rate.
struct COMPONENT(CameraRotation, Component) {
    FIELD(float, Speed, 5);  // rotation in degrees per second

    void OnUpdate(Hook) override { Object().SetLocalRotation(Object().LocalRotation() + Speed * Clock::delta); }
};

struct COMPONENT(Floating, Component) {
    FIELD(Vector2, PositionMult);       // acceleration
    FIELD(Vector2, PositionDirection);  // velocity

    void OnStart(Hook) override { positionTemp = Position(); }
    void OnUpdate(Hook) override {
        positionTemp += PositionDirection * Clock::delta;
        PositionDirection += PositionMult * Clock::delta;
        // The object moves half of the remaining way to the simulated point in each update, so it
        // trails that point. With the object at 0 and the point resting at 1, it goes to 0.5, then
        // to 0.75.
        SetPosition((Position() + positionTemp) * 0.5f);
    }

private:
    Vector2 positionTemp;
};

struct COMPONENT(FloatingText, Component) {
    FIELD(float, LifeTime, 1);
    FIELD(bool, FadeEnd);  // fades during its last second
    FIELD(Color, TextColor, 1, 1, 1, 1);

    void SetText(const std::string& text) {
        if (textMesh) textMesh->SetText(text);
    }

    void OnCreate(Hook) override { textMesh = Get<TextRenderer>(); }
    void OnStart(Hook) override {
        timeTemp = Clock::now;
        Delay(LifeTime, {Object(), &SceneObject::Destroy});
    }
    void OnUpdate(Hook) override {
        // The alpha is the remaining time in seconds, cut off at 1. With a LifeTime of 3 it stays
        // 1 for two seconds and is 0.5 after two and a half.
        float alpha = FadeEnd ? Clamp(float(timeTemp + LifeTime - Clock::now), 0, 1) : 1;
        if (textMesh) textMesh->color = {TextColor.r, TextColor.g, TextColor.b, alpha};
        Object().SetLocalScale({1, 1});
        Object().SetRotation(Camera::view.roll);  // stays upright when the camera turns
    }

private:
    Ref<TextRenderer> textMesh;
    double timeTemp = 0;
};

struct COMPONENT(Spawner, Component) {
    FIELD(std::vector<Ref<const Floating>>, TextFloat);
    FIELD(int, index);
    FIELD(float, LifeTime, 5);
    CHILD(Label, textSelected);
    CHILD(SceneObject, buttons);  // a button for each template

    void OnStart(Hook) override {
        // The loop ends at the first missing child. The position of a button is the index it
        // selects, so the buttons must be in the same order as TextFloat.
        for (int id = 0; buttons->Child(id); id++) buttons->Child(id)->Get<Button>()->OnClick += {this, &Spawner::Select, id};
        Input::OnPointer += {this, &Spawner::HandleOnPointer};
        Select(index);
    }

private:
    // A negative index turns into a huge size_t, so one comparison rejects both ends of the range,
    // and an empty list gives null.
    const Floating* Selected() const { return size_t(index) < TextFloat.size() ? TextFloat[size_t(index)].Get() : nullptr; }

    void Select(int id) {
        index = id;
        textSelected->SetText("Floating Text : " + (Selected() ? Selected()->Name() : std::string()));
    }

    void HandleOnPointer(const PointerEvent& event) {
        if (event.kind != PointerEvent::Press || !Selected()) return;
        Vector2 point = Camera::ToWorld(event.position);
        if (Physics::Overlap(point, 0.01f, ~0).IsEmpty()) return;
        SceneObject& copy = Templates::Copy(Selected()->Object());
        copy.SetPosition(point);
        // A copy with a FloatingText also runs that component's own timer, so the shorter of the
        // two lifetimes decides.
        Delay(LifeTime, {copy, &SceneObject::Destroy});
        if (auto* text = copy.GetInChildren<FloatingText>()) text->SetText(fmt::format("+{}", 5 + Random::Below(95)));
    }
};
