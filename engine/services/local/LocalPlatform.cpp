/*
 * Takes the account from the device and answers sign-ins through CallLater, after SignIn has
 * returned; `isRefused` counts as it is at that later moment.
 */
#include "engine/services/local/LocalPlatform.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/Later.hpp"

void LocalPlatform::SignIn(Action<bool> answer) { CallLater(0, {this, &LocalPlatform::HandleSignedIn, std::move(answer)}); }
void LocalPlatform::HandleSignedIn(Action<bool> answer) {
    isSignedIn = !isRefused;
    answer(isSignedIn);
}
std::string LocalPlatform::UserId() const { return Device::Secret(); }
std::string LocalPlatform::UserName() const { return Device::Name(); }
