#pragma once

// A bool for lists in records, since std::vector<bool> has no references to its elements.
struct Flag {
    using Stored = bool;
    bool isSet = false;
    Flag(bool isSet = false) : isSet(isSet) {}
    operator bool() const { return isSet; }
};
