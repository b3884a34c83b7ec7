// The server that starts with the game and answers on this machine. Routes register themselves:
//     static HttpAnswer GetTime(HttpRequest& request) { ... }
//     AT_START(LocalServer::Add("get-time", GetTime));
#pragma once
#include "engine/services/HttpServer.hpp"

class LocalServer {
public:
    using Route = HttpAnswer (*)(HttpRequest& request);
    static bool Add(std::string path, Route route);
    // Its address, to which a route is appended. Any local process can reach the port, so it ends with a secret of this run.
    static const std::string& Start();
};
