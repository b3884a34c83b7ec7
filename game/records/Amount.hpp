#pragma once
#include "game/core/EventDispatcher.hpp"

// A number that the screens show: it reads and writes like an int, and posts an event with the new value when it is written.
//     wallet.gem -= price;
class Amount {
public:
    using Stored = int;  // what files hold of it
    explicit Amount(EventID change = EventID::ChangeCurrency) : change(change) {}
    Amount(const Amount&) = default;

    operator int() const { return value; }
    Amount& operator=(int next) {
        value = next;
        if (change != EventID()) PostEvent(nullptr, change, next);
        return *this;
    }
    Amount& operator=(const Amount& other) { return *this = int(other); }
    Amount& operator+=(int more) { return *this = value + more; }
    Amount& operator-=(int less) { return *this = value - less; }

private:
    int value = 0;
    EventID change;  // none: nobody shows it
};
