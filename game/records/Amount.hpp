#pragma once
#include "game/core/events/EventDispatcher.hpp"

// An int that posts an event when it is written, so that screens showing it stay up to date. The event carries the new value,
// unless tellsValue is false.
//     wallet.gem -= price;
class Amount {
public:
    using Stored = int;  // the type in saved files
    explicit Amount(EventID change = EventID::ChangeCurrency, bool tellsValue = true) : change(change), tellsValue(tellsValue) {}
    Amount(const Amount&) = default;

    operator int() const { return value; }
    Amount& operator=(int next) {
        value = next;
        if (change != EventID()) PostEvent(nullptr, change, tellsValue ? std::any(next) : std::any());
        return *this;
    }
    Amount& operator=(const Amount& other) { return *this = int(other); }
    Amount& operator+=(int more) { return *this = value + more; }
    Amount& operator-=(int less) { return *this = value - less; }

private:
    int value = 0;
    EventID change;  // None: no event is posted
    bool tellsValue;
};
