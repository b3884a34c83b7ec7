// A server on this machine that starts with the game. Routes register themselves:
//     static HttpAnswer GetTime(HttpRequest& request) { ... }
//     AT_START(LocalServer::Add("get-time", GetTime));
#pragma once
#include "engine/services/HttpServer.hpp"

class LocalServer {
public:
    using Route = HttpAnswer (*)(HttpRequest& request);
    static bool Add(std::string path, Route route);
    // The server's address, to which a route is appended. It ends with a secret that is new in each run, because any local
    // process can reach the port.
    static const std::string& Start();
};
