/*
 * Answers after SignIn has returned, with an account made from the device's secret and name. If
 * `error` is set by then, it is passed on with an empty account instead.
 */
#include "engine/services/local/LocalWebSignIn.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/Later.hpp"

void LocalWebSignIn::SignIn(const std::string&, Action<const std::string&, const WebAccount&> answer) {
    CallLater(0, {this, &LocalWebSignIn::HandleSignedIn, std::move(answer)});
}
void LocalWebSignIn::HandleSignedIn(Action<const std::string&, const WebAccount&> answer) {
    WebAccount account;
    if (error.empty()) {
        account.subject = Device::Secret();
        account.name = Device::Name();
        account.email = "player@localhost";
    }
    answer(error, account);
}
