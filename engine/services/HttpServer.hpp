// A small HTTP server that only this machine can reach. It answers between two ticks, on the main thread: what it calls may
// use everything the game uses. Any local process can connect, so connections, sizes and the work of one tick are bounded.
#pragma once
#include <chrono>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Action.hpp"

struct HttpRequest {
    using Fields = std::map<std::string, std::string>;
    std::string method, path;  // "GET", "get-time"
    Fields headers;            // names in lower case
    Fields query;
    std::string body;

    Fields Form() const;  // parses the body; empty when that is no form, or too long for one
};

struct HttpAnswer {
    int status = 200;
    std::string text = {};
    std::string type = "application/json";
    // If set, the answer is held back until this returns true. It may change the answer.
    std::function<bool(HttpAnswer&)> isReady = {};
};

class HttpServer {
public:
    static constexpr size_t mostConnections = 64;
    static inline std::chrono::seconds longestConnection{30};  // of real time, from its first byte to the end of the answer

    // All paths begin with root, such as "secret/". A request for another one is refused before its body is read.
    explicit HttpServer(Action<HttpRequest&, HttpAnswer&> answer, std::string root = {});
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    const std::string& Url() const { return url; }  // "http://127.0.0.1:40123/" + root; empty when the system gave no port
    static void ServeAll();

private:
    struct Connection;
    void Accept();
    bool MakeRoom();
    void Serve();
    bool Serve(Connection& connection);  // false when it is over
    bool Receive(Connection& connection);

    Action<HttpRequest&, HttpAnswer&> answer;
    std::vector<Connection> connections;  // the oldest first
    std::string root, url;
    int socket;
    static const bool isServing;
};
