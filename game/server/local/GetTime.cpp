/*
 * Answers "get-time" with the system clock's seconds and the device's language inside a success
 * envelope.
 */
#include <ctime>

#include "engine/core/AtStart.hpp"
#include "engine/core/Data.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/local/LocalServer.hpp"

namespace {
struct TimeReply {
    KEYED("time_seconds", int64_t, timeSeconds, std::time(nullptr));
    KEYED("language_code", std::string, languageCode, Device::LanguageCode());
};
struct Envelope {
    FIELD(int, code, 1);  // success
    FIELD(TimeReply, data);
};
}  // namespace

// A new Envelope per request takes the time anew from its fields' defaults.
AT_START(LocalServer::Add("get-time", [](HttpRequest&) { return HttpAnswer{200, ToJson(Envelope())}; }));
