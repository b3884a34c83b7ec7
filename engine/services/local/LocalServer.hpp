// The game server of the local build: it starts with the game and answers on this machine. Each of its routes is a file of
// its own:
//     static HttpAnswer GetTime(HttpRequest& request) { ... }
//     AT_START(LocalServer::Add("get-time", GetTime));
#pragma once
#include "engine/services/HttpServer.hpp"

class LocalServer {
public:
    using Route = HttpAnswer (*)(HttpRequest& request);
    static bool Add(std::string path, Route route);
    static const std::string& Start();  // its address, to which a route is appended: "http://127.0.0.1:40123/"
};
