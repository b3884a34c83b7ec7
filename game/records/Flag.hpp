#pragma once

// A bool that can stand in a list of a record.
struct Flag {
    using Stored = bool;
    bool isSet = false;
    Flag(bool isSet = false) : isSet(isSet) {}
    operator bool() const { return isSet; }
};
