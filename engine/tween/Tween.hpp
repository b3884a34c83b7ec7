// Animates values over time:
//     Tween::To(*label, &Label::color, gold, 0.3f);
//     Tween::Move(content, {0, 40}, 0.5f).Ease(EaseType::OutBack).RealTime().Then({this, &PanelShop::Rise});
// A tween ends when its object is destroyed, or when another tween starts for the same value.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/tween/Ease.hpp"

class Tween {
public:
    Tween() = default;
    // Animates a member of type float, Vector2 or Color.
    template <class Owner, class Base, class T>
    static Tween To(Owner& owner, T Base::* member, std::type_identity_t<T> end, float duration) {
        static_assert(std::is_base_of_v<Base, Owner> && sizeof(T) % sizeof(float) == 0 && sizeof(T) <= sizeof(Values));
        Base& base = owner;
        Value value{base, [](Living& living, const Value& value) -> float* {
                        T Base::* member;
                        std::memcpy(&member, value.member, sizeof member);
                        return reinterpret_cast<float*>(&(static_cast<Base&>(living).*member));
                    }};
        static_assert(sizeof member <= sizeof value.member);
        std::memcpy(value.member, &member, sizeof member);
        value.count = sizeof(T) / sizeof(float);
        return Begin(value, reinterpret_cast<const float*>(&end), duration);
    }
    // Animates the position of an object, relative to its parent.
    static Tween Move(SceneObject& object, Vector2 end, float duration);
    static Tween Scale(SceneObject& object, Vector2 end, float duration);
    static Tween Turn(SceneObject& object, float degrees, float duration);

    Tween& Ease(EaseType type);   // the default is OutQuad
    Tween& RealTime();            // continues while the game is paused
    Tween& After(float seconds);  // delays the start
    Tween& Then(Action<> call);   // called when the end is reached

    void Kill(bool atEnd = false);  // stops it; atEnd: sets the end value and calls the callback
    bool IsRunning() const;

private:
    using Values = float[4];
    enum Kind : char { Member, Position, Size, Rotation };
    struct Value {
        Ref<Living> target;
        float* (*find)(Living&, const Value&) = nullptr;  // finds the animated member
        alignas(8) unsigned char member[8] = {};
        int count = 1;
        Kind kind = Member;
        bool operator==(const Value& other) const {
            return target == other.target && kind == other.kind && find == other.find &&
                !std::memcmp(member, other.member, sizeof member);
        }
        void Read(Values& values) const;
        void Write(const Values& values) const;
    };
    struct Running;
    static std::vector<Running> all;  // running tweens, sorted by id
    static Tween Begin(const Value& value, const float* end, float duration);
    static void Step();
    static bool isListed;
    Running* Find() const;
    uint64_t id = 0;
};
