// A callback, or an event with several listeners; both have the same type.
//     Action<IUnit&, float&> OnTakeDamage;
//     unit.OnTakeDamage += {this, &Shield::HandleOnTakeDamage};                  // the method may also leave out all parameters
//     button->OnClick += {this, &PanelShop::Buy, offerId};                       // passes offerId before the event's arguments
//     Action<> later{this, [](PanelShop& self, int id) { self.Buy(id); }, id};   // lambdas cannot capture
// Listeners are called in the order in which they were added. A call reaches those that existed when it began, except destroyed
// ones. Adding the same method of the same object with the same values again only moves it to the end.
#pragma once
#include <cstring>
#include <string>
#include <tuple>
#include <typeinfo>

#include "engine/core/Life.hpp"

std::string ReadableName(const std::type_info& type);    // such as "PanelShop"
void ReportCaught(const Living* by, const char* where);  // logs the exception that is being handled

// Limits recursion: two units that answer each other's hits would otherwise call each other until the stack overflows. Beyond a
// depth that correct code never reaches, all calls are refused until the outermost one has returned.
class CallDepth {
public:
    CallDepth();
    ~CallDepth();
};

template <class T> constexpr bool isKeepable = !std::is_pointer_v<T> && !std::is_same_v<T, std::string_view>;
template <class T> struct KeptAs {
    using Type = T;
};
template <> struct KeptAs<const char*> {
    using Type = std::string;
};

// The part of Action that is the same for all types of arguments.
class AnyAction {
public:
    explicit operator bool() const;  // whether any living listener exists
    void Clear() { calls = {}; }
    void Remove(const Living& owner);  // removes all callbacks of this object
    bool operator==(const AnyAction& other) const;

protected:
    struct Values {
        virtual ~Values() = default;
        virtual bool Equals(const Values& other) const = 0;  // `other` has the same class
    };
    struct Call {
        void (*run)(const Call& call, void* const* arguments) = nullptr;
        alignas(8) unsigned char method[16] = {};
        std::shared_ptr<Values> values;
        Ref<Living> owner;
        bool isFree = false;  // true for a function that belongs to no object
        bool IsAlive() const { return isFree || owner; }
        bool operator==(const Call& other) const;
    };
    void Raise(void* const* arguments) const;
    void Add(const AnyAction& other);
    void Remove(const AnyAction& other);
    SharedList<Call> calls;
};

template <class... Args> class Action : public AnyAction {
public:
    Action() = default;
    Action(std::nullptr_t) {}
    template <class Owner, class Method, class... Kept>
        requires std::is_base_of_v<Living, Owner>
    Action(Owner* self, Method method, Kept... kept) {
        static_assert(std::is_member_function_pointer_v<Method> || std::is_empty_v<Method>,
                      "a callback cannot capture: pass the values after the function");
        static_assert((isKeepable<typename KeptAs<Kept>::Type> && ...), "keep objects as Ref and texts as std::string");
        using Made = Bound<Owner, Method, typename KeptAs<Kept>::Type...>;
        Call& call = calls.Change().emplace_back();
        call.owner = self;
        call.run = &Made::Run;
        if constexpr (!std::is_empty_v<Method>) std::memcpy(call.method, &method, sizeof method);
        if constexpr (sizeof...(Kept) > 0) call.values = std::make_shared<Made>(std::move(kept)...);
    }
    template <class Owner, class Method, class... Kept>
        requires std::is_base_of_v<Living, Owner>
    Action(Owner& self, Method method, Kept... kept) : Action(std::addressof(self), method, std::move(kept)...) {}
    // Makes an action from a lambda without captures, or from a plain function.
    template <class F>
        requires(std::is_convertible_v<F, void (*)(Args...)>)
    Action(F function) {
        void (*plain)(Args...) = function;
        Call& call = calls.Change().emplace_back();
        call.isFree = true;
        call.run = [](const Call& call, void* const* arguments) {
            void (*plain)(Args...);
            std::memcpy(&plain, call.method, sizeof plain);
            Unpack(arguments, [&](auto&... each) { plain(static_cast<Args>(each)...); });
        };
        std::memcpy(call.method, &plain, sizeof plain);
    }

    void operator+=(const Action& other) { Add(other); }
    void operator-=(const Action& other) { AnyAction::Remove(other); }
    // An exception in one listener does not stop the others.
    void operator()(Args... arguments) const {
        void* pack[] = {const_cast<void*>(static_cast<const volatile void*>(std::addressof(arguments)))..., nullptr};
        Raise(pack);
    }

private:
    template <class F> static void Unpack(void* const* arguments, F run) {
        [&]<size_t... i>(std::index_sequence<i...>) {
            run(*static_cast<std::remove_reference_t<Args>*>(arguments[i])...);
        }(std::index_sequence_for<Args...>());
    }
    template <class Owner, class Method, class... Kept> struct Bound : Values {
        explicit Bound(Kept... kept) : kept(std::move(kept)...) {}
        bool Equals(const Values& other) const override {
            if constexpr ((std::equality_comparable<Kept> && ...)) return kept == static_cast<const Bound&>(other).kept;
            else return this == &other;
        }
        std::tuple<Kept...> kept;

        static void Run(const Call& call, void* const* arguments) {
            Owner& self = static_cast<Owner&>(*call.owner);
            auto invoke = [&](auto&... all) {
                if constexpr (std::is_empty_v<Method>) Method()(self, all...);
                else {
                    Method method;
                    std::memcpy(&method, call.method, sizeof method);
                    (self.*method)(all...);
                }
            };
            auto withKept = [&](auto&... kept) {
                if constexpr (std::is_invocable_v<Method, Owner&, Kept&..., std::remove_reference_t<Args>&...>)
                    Unpack(arguments, [&](auto&... each) { invoke(kept..., each...); });
                else {
                    static_assert(std::is_invocable_v<Method, Owner&, Kept&...>,
                                  "the method fits neither the parameters nor none");
                    invoke(kept...);
                }
            };
            if constexpr (sizeof...(Kept) == 0) withKept();
            else std::apply(withKept, static_cast<Bound&>(*call.values).kept);
        }
    };
};
