// A small HTTP server that only this machine can reach. It answers between two ticks, on the main thread: what it calls may
// use everything the game uses.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Action.hpp"

struct HttpRequest {
    std::string method, path;                        // "GET", "get-time"
    std::map<std::string, std::string> headers;      // names in lower case
    std::map<std::string, std::string> query, form;  // request.form["code"] is empty when it was not sent
    std::string body;
};

struct HttpAnswer {
    int status = 200;
    std::string text = {};
    std::string type = "application/json";
};

class HttpServer {
public:
    explicit HttpServer(Action<HttpRequest&, HttpAnswer&> answer);
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    const std::string& Url() const { return url; }  // "http://127.0.0.1:40123/"; empty when the system gave no port
    static void ServeAll();

private:
    struct Connection;
    void Serve();
    bool Serve(Connection& connection);
    Action<HttpRequest&, HttpAnswer&> answer;
    std::vector<Connection> connections;
    std::string url;
    int socket;
    static const bool isServing;
};
