// Safe references to objects that may be destroyed. Store objects beyond the current call as Ref (one object) or Refs (a list),
// callbacks as Action, and coroutines as Routine: each knows whether its object still exists.
#pragma once
#include <cstdint>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

class Living;

// What a reference must know about its target. A slot is never freed, so it can still be read when the target is gone.
struct LifeSlot {
    Living* target = nullptr;
    uint32_t life = 0;        // incremented when the target's memory is freed
    uint32_t switchOffs = 0;  // for scene objects: how often the object was switched off
    bool exists = false;      // false once destroyed; the memory is kept until the end of the tick
};
extern LifeSlot* lifeSlots;

// Base of everything that Ref and Action can refer to.
class Living {
public:
    Living();
    virtual ~Living();
    Living(const Living&) = delete;
    void operator=(const Living&) = delete;
    bool Exists() const { return lifeSlots[slot].exists; }

protected:
    LifeSlot& Slot() const { return lifeSlots[slot]; }

private:
    friend struct Link;
    friend class Templates;
    uint32_t slot;
    uint32_t order = 0;  // index of the object or component within its template
};

// A reference without the type of its target.
struct Link {
    uint32_t slot = 0, life = 0;  // slot 0 means null
    Link() = default;
    explicit Link(const Living& target) : slot(target.slot), life(lifeSlots[slot].life) {}
    const LifeSlot& Slot() const { return lifeSlots[slot]; }
    // Returns the target, even if it was destroyed in this tick.
    Living* Target() const { return lifeSlots[slot].life == life ? lifeSlots[slot].target : nullptr; }
    bool operator==(const Link&) const = default;
};

[[noreturn]] void ThrowMissing(bool existed, const char* function);

// A reference to a scene object or component, which is false as soon as the object is destroyed. Calls still reach the object
// until the end of that tick, so that the callback in which it was destroyed can finish. Later calls end the running hook, event
// or routine with an error in the log, and the game continues. Ref<const T> refers to a template, to read from and to copy.
template <class T> class Ref : public Link {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& target) : Ref(std::addressof(target)) {}
    Ref(T* target) : Link(target ? Link(*target) : Link()) {}
    template <class D>
        requires(!std::is_same_v<D, T> && std::is_convertible_v<D*, T*>)
    Ref(const Ref<D>& other) : Link(other) {}

    explicit operator bool() const { return lifeSlots[slot].life == life && lifeSlots[slot].exists; }
    T* Get() const { return *this ? static_cast<T*>(lifeSlots[slot].target) : nullptr; }  // do not store the pointer
    T& operator*() const {
        if (Living* target = Target()) return static_cast<T&>(*target);
        ThrowMissing(slot != 0, __PRETTY_FUNCTION__);
    }
    T* operator->() const { return std::addressof(**this); }
    template <class D> D* As() const { return dynamic_cast<D*>(Get()); }  // null if the object has another class
    bool operator==(const Ref&) const = default;
    bool operator==(const T* other) const { return other ? Link::operator==(Link(*other)) : !*this; }
    bool operator==(std::nullptr_t) const { return !*this; }
};

// A list that can be changed during iteration: iterating over a copy visits the items that existed at the start. Copies share
// their items until one of the copies is changed.
template <class Item> class SharedList {
public:
    const std::vector<Item>& Items() const {
        static const std::vector<Item> none;
        return body ? *body : none;
    }
    std::vector<Item>& Change() {
        if (!body) body = std::make_shared<std::vector<Item>>();
        else if (body.use_count() > 1) body = std::make_shared<std::vector<Item>>(*body);
        return *body;
    }

private:
    std::shared_ptr<std::vector<Item>> body;
};

// A list of objects that may be added, removed or destroyed during iteration: for (IUnit& unit : units) unit.Die();
template <class T> class Refs {
public:
    void Add(T& object) { list.Change().push_back(object); }
    void Remove(const T& object) {
        std::erase_if(list.Change(), [&](const Ref<T>& each) { return !each || each == &object; });
    }
    void Clear() { list = {}; }
    bool Contains(const T& object) const {
        for (const Ref<T>& each : list.Items())
            if (each == &object) return true;
        return false;
    }
    int Count() const {
        int count = 0;
        for (const Ref<T>& each : list.Items()) count += bool(each);
        return count;
    }
    bool IsEmpty() const { return Count() == 0; }
    T& operator[](int index) const {
        for (const Ref<T>& each : list.Items())
            if (each && index-- == 0) return *each;
        return *Ref<T>();
    }

    class Walk {
    public:
        explicit Walk(SharedList<Ref<T>> all) : all(std::move(all)) { Skip(); }
        T& operator*() const { return *all.Items()[at]; }
        void operator++() {
            at++;
            Skip();
        }
        bool operator!=(std::nullptr_t) const { return at < all.Items().size(); }

    private:
        void Skip() {
            while (at < all.Items().size() && !all.Items()[at]) at++;
        }
        SharedList<Ref<T>> all;
        size_t at = 0;
    };
    Walk begin() const { return Walk(list); }
    std::nullptr_t end() const { return nullptr; }

private:
    SharedList<Ref<T>> list;
};
