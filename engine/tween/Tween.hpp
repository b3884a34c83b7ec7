// Values that change by themselves:
//     Tween::To(*label, &Label::color, gold, 0.3f);
//     Tween::Move(content, {0, 40}, 0.5f).Ease(EaseType::OutBack).RealTime().Then({this, &PanelShop::Rise});
// A tween ends with its object, and with the next one of the same value.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "engine/tween/Ease.hpp"

class Tween {
public:
    Tween() = default;
    // Any float, Vector2 or Color that is a plain member.
    template <class Owner, class Base, class T>
    static Tween To(Owner& owner, T Base::*member, std::type_identity_t<T> end, float duration) {
        static_assert(std::is_base_of_v<Base, Owner> && sizeof(T) % sizeof(float) == 0 && sizeof(T) <= sizeof(Values));
        Base& base = owner;
        Value value{base, [](Living& living, const Value& value) -> float* {
                        T Base::*member;
                        std::memcpy(&member, value.member, sizeof member);
                        return reinterpret_cast<float*>(&(static_cast<Base&>(living).*member));
                    }};
        static_assert(sizeof member <= sizeof value.member);
        std::memcpy(value.member, &member, sizeof member);
        value.count = sizeof(T) / sizeof(float);
        return Begin(value, reinterpret_cast<const float*>(&end), duration);
    }
    // The place of an object, as seen from its parent.
    static Tween Move(SceneObject& object, Vector2 end, float duration);
    static Tween Scale(SceneObject& object, Vector2 end, float duration);
    static Tween Turn(SceneObject& object, float degrees, float duration);

    Tween& Ease(EaseType type);  // usually OutQuad
    Tween& RealTime();           // goes on in a paused game
    Tween& After(float seconds);
    Tween& Then(Action<> call);  // when it has reached its end

    void Kill(bool atEnd = false);  // where it is, or with all that its end brings
    bool IsRunning() const;

private:
    using Values = float[4];
    enum Kind : char { Member, Position, Size, Rotation };
    struct Value {
        Ref<Living> target;
        float* (*find)(Living&, const Value&) = nullptr;  // of a member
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
    static std::vector<Running> all;  // in order of their numbers
    static Tween Begin(const Value& value, const float* end, float duration);
    static void Step();
    static bool isListed;
    Running* Find() const;
    uint64_t id = 0;
};
