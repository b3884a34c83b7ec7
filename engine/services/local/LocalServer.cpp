/*
 * Keeps a table of routes and starts one HTTP server, which looks up the path of each request
 * there and answers 404 if there is none.
 */
#include "engine/services/local/LocalServer.hpp"

#include "engine/services/RandomId.hpp"

static std::map<std::string, LocalServer::Route>& Routes() {
    // Created on first use, so that routes can register before this file's own variables are
    // initialized.
    static std::map<std::string, LocalServer::Route> all;
    return all;
}

bool LocalServer::Add(std::string path, Route route) {
    Routes()[std::move(path)] = route;
    return true;
}

const std::string& LocalServer::Start() {
    auto dispatch = [](HttpRequest& request, HttpAnswer& answer) {
        auto route = Routes().find(request.path);
        answer = route != Routes().end() ? route->second(request) : HttpAnswer{404};
    };
    static HttpServer server(dispatch, RandomId() + "/");
    return server.Url();
}
