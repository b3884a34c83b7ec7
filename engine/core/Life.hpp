// Life times. Whatever is kept beyond the current call is kept as a Ref (an object), Refs (a list of them), an Action
// (a callback) or a Routine: each knows whether its object still lives.
#pragma once
#include <cstdint>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

class Living;

struct LifeSlot {
    Living* target = nullptr;
    uint32_t life = 0;        // grows when the target's memory is freed
    uint32_t switchOffs = 0;  // of a scene object: how often it went out of play
    bool exists = false;      // false from its destruction on; the memory stays until the end of the tick
};
extern LifeSlot* lifeSlots;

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
    uint32_t order = 0;  // within its template
};

struct Link {
    uint32_t slot = 0, life = 0;  // slot 0 belongs to nobody
    Link() = default;
    explicit Link(const Living& target) : slot(target.slot), life(lifeSlots[slot].life) {}
    const LifeSlot& Slot() const { return lifeSlots[slot]; }
    Living* Target() const { return lifeSlots[slot].life == life ? lifeSlots[slot].target : nullptr; }  // also one just destroyed
    bool operator==(const Link&) const = default;
};

[[noreturn]] void ThrowMissing(bool existed, const char* function);

// As a bool it tells whether the object still exists. A call to one that is gone ends the running hook, event or routine
// with an error in the log, and the game goes on. Until the end of the tick in which an object was destroyed, calls still
// reach it, so that the callback in which it died can finish. Ref<const T> is a template: to read from and to copy.
template <class T> class Ref : public Link {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& target) : Ref(std::addressof(target)) {}
    Ref(T* target) : Link(target ? Link(*target) : Link()) {}
    template <class D>
    requires(!std::is_same_v<D, T> && std::is_convertible_v<D*, T*>) Ref(const Ref<D>& other) : Link(other) {}

    explicit operator bool() const { return lifeSlots[slot].life == life && lifeSlots[slot].exists; }
    T* Get() const { return *this ? static_cast<T*>(lifeSlots[slot].target) : nullptr; }  // for this call only
    T& operator*() const {
        if (Living* target = Target()) return static_cast<T&>(*target);
        ThrowMissing(slot != 0, __PRETTY_FUNCTION__);
    }
    T* operator->() const { return std::addressof(**this); }
    template <class D> D* As() const { return dynamic_cast<D*>(Get()); }  // none when it is of another class
    bool operator==(const Ref&) const = default;
    bool operator==(const T* other) const { return other ? Link::operator==(Link(*other)) : !*this; }
    bool operator==(std::nullptr_t) const { return !*this; }
};

// A list that can be changed while it is walked: who walks a copy sees the items that were there when it began. Copies
// share their items until one of them changes.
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

// Objects that may come, go and die while the list is walked: for (IUnit& unit : units) unit.Die();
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
