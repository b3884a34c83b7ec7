// The callback of a request that takes time, such as one to a server. Callers pass it like an Action:
//     void GetSeason(Answer<const Season&> answer);
//     service.GetSeason({this, &PanelArena::ShowSeason});
// The callback is dropped when the caller's object is switched off, even if that object is switched on again later and repeats
// its request. If a callback must always run, let a service own it.
#pragma once
#include "engine/core/SceneObject.hpp"

// Converts to true until the component's object is switched off.
class Showing : Link {
public:
    explicit Showing(const Component& component) : Link(component.Object()), switchOffs(Slot().switchOffs) {}
    explicit operator bool() const { return Slot().switchOffs == switchOffs; }
    bool operator==(const Showing&) const = default;

private:
    uint32_t switchOffs;
};

template <class... Args> class Answer : public Action<Args...> {
public:
    Answer() = default;
    template <class Owner, class Method, class... Kept>
        requires std::is_base_of_v<Living, Owner>
    Answer(Owner* self, Method method, Kept... kept)
        : Action<Args...>(Guard(self, Action<Args...>(self, method, std::move(kept)...))) {}
    template <class Owner, class Method, class... Kept>
        requires std::is_base_of_v<Living, Owner>
    Answer(Owner& self, Method method, Kept... kept) : Answer(std::addressof(self), method, std::move(kept)...) {}
    template <class F>
        requires(std::is_convertible_v<F, void (*)(Args...)>)
    Answer(F function) : Action<Args...>(function) {}
    // Makes an answer for a caller that is no component: the callback is dropped when `place` is switched off.
    static Answer At(Component& place, Action<Args...> call) {
        auto answer = [](Component&, const Action<Args...>& call, Args... arguments) { call(arguments...); };
        return {place, answer, std::move(call)};
    }

private:
    template <class Owner> static Action<Args...> Guard(Owner* self, Action<Args...> call) {
        if constexpr (std::is_base_of_v<Component, Owner>) {
            auto answer = [](Owner&, const Showing& showing, const Action<Args...>& call, Args... arguments) {
                if (showing) call(arguments...);
            };
            return {self, answer, Showing(*self), std::move(call)};
        } else {
            return call;
        }
    }
};
