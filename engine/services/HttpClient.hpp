// Sends requests to servers, in the background. Each is answered once, on the main thread, if the receiver still exists:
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
    std::optional<std::string> body = {};      // body of a POST, sent unchanged
    HttpFields form = {};                      // form fields of a POST without a body
    double connectTimeOut = 10, timeOut = 10;  // time limits in seconds: for connecting, and for the whole call
    size_t mostText = 4 << 20;                 // in bytes; longer answers count as failed
};

ENUM(HttpEnd, Answered, Failed, ConnectionTimedOut, TimedOut)

struct HttpReply {
    HttpEnd end = HttpEnd::Answered;
    int status = 0;  // HTTP status; 0 if there was no answer
    std::string text = {};
    std::string error = {};  // why there was no answer
    double retryAfter = 0;   // seconds that the server asks to wait
};

class HttpClient {
public:
    static void Send(HttpCall call, Action<const HttpReply&> answer);
    static std::string Escape(std::string_view text);  // encodes a text for use in an address or a form

    // Makes each tick wait for the answers to all requests. For tests, whose ticks run faster than real time: otherwise the game
    // would be far ahead of its servers.
    static inline bool isAwaited = false;

private:
    static void Answer();
    static const bool isAnswering;
};
