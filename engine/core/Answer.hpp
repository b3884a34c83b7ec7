// The answer to a question that takes its time, as one to a server. Who asks gives it like an Action:
//     void GetSeason(Answer<const Season&> answer);
//     service.GetSeason({this, &PanelArena::ShowSeason});
// It belongs to what the asking component showed. Once its object has been switched off, it is called no more, even if the
// object is on again: then it has asked again. What must be settled in any case is given to an object that is never off.
#pragma once
#include "engine/core/SceneObject.hpp"

// True until the component's object is switched off.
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
    requires std::is_base_of_v<Living, Owner> Answer(Owner* self, Method method, Kept... kept)
        : Action<Args...>(Guard(self, Action<Args...>(self, method, std::move(kept)...))) {}
    template <class Owner, class Method, class... Kept>
    requires std::is_base_of_v<Living, Owner> Answer(Owner& self, Method method, Kept... kept)
        : Answer(std::addressof(self), method, std::move(kept)...) {}
    template <class F>
    requires(std::is_convertible_v<F, void (*)(Args...)>) Answer(F function) : Action<Args...>(function) {}
    // For one who is no component: the answer belongs to what that component shows.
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
