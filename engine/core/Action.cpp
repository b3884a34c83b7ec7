/*
 * Keeps and calls the listeners of an action, whatever their argument types. Adding and removing
 * edit the list, while Raise walks a copy, skips dead listeners and passes exceptions to
 * ReportCaught. One depth counter serves all actions, so endless recursion ends in logged faults.
 */
#include "engine/core/Action.hpp"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>
#include <stdexcept>

#include "engine/core/Log.hpp"

std::string ReadableName(const std::type_info& type) {
    // The demangler allocates with malloc, hence std::free; on failure it returns null and the raw
    // name is used.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : type.name();
}

void ReportCaught(const Living* by, const char* where) {
    std::string who = by ? ReadableName(typeid(*by)) : "a function";
    try {
        // Rethrows the current exception to learn its type, so this must run inside a catch block.
        throw;
    } catch (const std::exception& fault) {
        Log::Error("{}, in {}: {}", who, where, fault.what());
    } catch (...) {
        Log::Error("{}, in {}: an unknown fault", who, where);
    }
}

static int callDepth = 0;
static bool isTooDeep = false;
CallDepth::CallDepth() {
    // With 300 calls running, the next one sets the flag, which also refuses new calls while the
    // stack unwinds.
    isTooDeep |= callDepth >= 300;
    if (isTooDeep) throw std::logic_error("calls that call each other without end");
    // Counted after the throw, because a constructor that throws gets no matching destructor call.
    callDepth++;
}
CallDepth::~CallDepth() {
    if (--callDepth == 0) isTooDeep = false;
}

bool AnyAction::Call::operator==(const Call& other) const {
    if (run != other.run || isFree != other.isFree || (!isFree && owner != other.owner)) return false;
    if (std::memcmp(method, other.method, sizeof method) != 0) return false;
    // Equals casts without checking; the comparison of `run` above ensures the same class.
    return values == other.values || (values && other.values && values->Equals(*other.values));
}

AnyAction::operator bool() const {
    return std::any_of(calls.Items().begin(), calls.Items().end(), [](const Call& call) { return call.IsAlive(); });
}

bool AnyAction::operator==(const AnyAction& other) const { return calls.Items() == other.calls.Items(); }

void AnyAction::Add(const AnyAction& other) {
    SharedList<Call> added = other.calls;  // a copy, since `other` may be this action
    if (added.Items().empty()) return;
    std::vector<Call>& list = calls.Change();
    // Also drops dead listeners, so they do not pile up in an action that keeps gaining new ones.
    std::erase_if(list, [&](const Call& call) {
        return !call.IsAlive() || std::find(added.Items().begin(), added.Items().end(), call) != added.Items().end();
    });
    list.insert(list.end(), added.Items().begin(), added.Items().end());
}

void AnyAction::Remove(const AnyAction& other) {
    SharedList<Call> removed = other.calls;
    auto isRemoved = [&](const Call& call) {
        return std::find(removed.Items().begin(), removed.Items().end(), call) != removed.Items().end();
    };
    if (std::any_of(calls.Items().begin(), calls.Items().end(), isRemoved)) std::erase_if(calls.Change(), isRemoved);
}

void AnyAction::Remove(const Living& owner) {
    auto isOwned = [&](const Call& call) { return !call.isFree && call.owner == &owner; };
    if (std::any_of(calls.Items().begin(), calls.Items().end(), isOwned)) std::erase_if(calls.Change(), isOwned);
}

void AnyAction::Raise(void* const* arguments) const {
    if (calls.Items().empty()) return;
    SharedList<Call> now = calls;  // a copy, since a callback may add or remove listeners, or replace the action
    for (const Call& call : now.Items()) {
        // Checked just before each call, since an earlier listener may have destroyed this owner.
        if (!call.IsAlive()) continue;
        try {
            // Inside the try, so a refused call is logged and the loop goes on.
            CallDepth deeper;
            call.run(call, arguments);
        } catch (...) {
            ReportCaught(call.owner.Target(), "a call");
        }
    }
}
