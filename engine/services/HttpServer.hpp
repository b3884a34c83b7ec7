// A small HTTP server that is only reachable from this machine. It answers on the main thread, once in each tick, so callbacks
// can use the whole game. Any local process can connect, so the number of connections, their size and the work per tick are
// limited.
#pragma once
#include <chrono>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Action.hpp"

struct HttpRequest {
    using Fields = std::map<std::string, std::string>;
    std::string method, path;  // such as "GET" and "get-time"
    Fields headers;            // names are in lower case
    Fields query;
    std::string body;

    Fields Form() const;  // parses the body; empty if it is not a form, or too long
};

struct HttpAnswer {
    int status = 200;
    std::string text = {};
    std::string type = "application/json";
    // If set, the answer is held back until this returns true. The function may change the answer.
    std::function<bool(HttpAnswer&)> isReady = {};
};

class HttpServer {
public:
    static constexpr size_t mostConnections = 64;
    static inline std::chrono::seconds longestConnection{30};  // real time from connecting to the end of the answer

    // All paths begin with `root`, such as "secret/". Requests for other paths are refused before their body is read.
    explicit HttpServer(Action<HttpRequest&, HttpAnswer&> answer, std::string root = {});
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    const std::string& Url() const { return url; }  // "http://127.0.0.1:40123/" + root; empty if no port was available
    static void ServeAll();

private:
    struct Connection;
    void Accept();
    bool MakeRoom();
    void Serve();
    bool Serve(Connection& connection);  // returns false when the connection is finished
    bool Receive(Connection& connection);

    Action<HttpRequest&, HttpAnswer&> answer;
    std::vector<Connection> connections;  // open connections, oldest first
    std::string root, url;
    int socket;
    static const bool isServing;
};
