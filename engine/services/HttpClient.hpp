// Calls to servers. They run beside the game; each is answered once, between two ticks, unless its owner is gone by then:
//     HttpClient::Send({.url = server + "get-time"}, {this, &TimeCheck::HandleTime});
//     void HandleTime(const HttpReply& reply);
#pragma once
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

using HttpFields = std::vector<std::pair<std::string, std::string>>;

struct HttpCall {
    std::string url;
    HttpFields headers = {};
    bool isPost = false;
    std::optional<std::string> body = {};      // of a POST: sent as it is
    HttpFields form = {};                      // of a POST without a body: sent as form fields
    double connectTimeOut = 10, timeOut = 10;  // seconds
    size_t mostText = 4 << 20;                 // a longer answer fails
};

ENUM(HttpEnd, Answered, Failed, ConnectionTimedOut, TimedOut)

struct HttpReply {
    HttpEnd end = HttpEnd::Answered;
    int status = 0;  // of HTTP; 0 when no answer came
    std::string text = {};
    std::string error = {};  // why no answer came
    double retryAfter = 0;   // seconds for which the server asks to be left alone
};

class HttpClient {
public:
    static void Send(HttpCall call, Action<const HttpReply&> answer);
    static std::string Escape(std::string_view text);  // for an address or a form

    // Where ticks run faster than time, as in tests, a tick waits for the answers to all calls, so that the game does not
    // outrun its servers.
    static inline bool isAwaited = false;

private:
    static void Answer();
    static const bool isAnswering;
};
