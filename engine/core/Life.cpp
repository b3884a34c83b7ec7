#include "engine/core/Life.hpp"

#include <stdexcept>
#include <string>

// Reserves room for more objects than the game has. The system provides it only as it is used, whereas a growing vector would
// copy all slots in the tick that needs one more.
template <class T> static std::vector<T> Reserved(size_t size) {
    std::vector<T> slots;
    slots.reserve(1 << 20);
    slots.resize(size);
    return slots;
}
static std::vector<LifeSlot>& Slots() {
    static std::vector<LifeSlot> slots = Reserved<LifeSlot>(1);
    return slots;
}
static std::vector<uint32_t>& FreeSlots() {
    static std::vector<uint32_t> slots = Reserved<uint32_t>(0);
    return slots;
}
LifeSlot* lifeSlots = Slots().data();

Living::Living() {
    if (FreeSlots().empty()) {
        FreeSlots().push_back(uint32_t(Slots().size()));
        Slots().emplace_back();
        lifeSlots = Slots().data();
    }
    slot = FreeSlots().back();
    FreeSlots().pop_back();
    Slot().target = this;
    Slot().exists = true;
}

Living::~Living() {
    Slot().target = nullptr;
    Slot().exists = false;
    Slot().life++;
    Slot().switchOffs++;
    FreeSlots().push_back(slot);
}

void ThrowMissing(bool existed, const char* function) {
    std::string name = function;  // such as "T& Ref<T>::operator*() const [with T = Goblin]"
    if (size_t at = name.rfind("T = "); at != std::string::npos) name = name.substr(at + 4, name.size() - at - 5);
    throw std::logic_error("used a " + name + (existed ? " that no longer exists" : " that was never set"));
}
