#include "engine/services/local/LocalServer.hpp"

#include <fmt/format.h>

#include <random>

static std::map<std::string, LocalServer::Route>& Routes() {
    static std::map<std::string, LocalServer::Route> all;
    return all;
}

bool LocalServer::Add(std::string path, Route route) {
    Routes()[std::move(path)] = route;
    return true;
}

static std::string MakeSecretRoot() {
    std::random_device random;  // of the system; the game's own generator can be predicted
    return fmt::format("{:08x}{:08x}{:08x}{:08x}/", random(), random(), random(), random());
}

const std::string& LocalServer::Start() {
    auto dispatch = [](HttpRequest& request, HttpAnswer& answer) {
        auto route = Routes().find(request.path);
        answer = route != Routes().end() ? route->second(request) : HttpAnswer{404};
    };
    static HttpServer server(dispatch, MakeSecretRoot());
    return server.Url();
}
