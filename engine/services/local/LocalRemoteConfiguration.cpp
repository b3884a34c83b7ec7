// A route of the local server that serves remote configuration from a content file.
#include "engine/core/AtStart.hpp"
#include "engine/core/Data.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/local/LocalServer.hpp"

static HttpAnswer GetRemoteConfiguration(HttpRequest&) {
    std::map<std::string, std::string> texts;
    FromContent("Data/RemoteConfiguration.txt", texts);
    if (RemoteConfiguration::amendLocal) RemoteConfiguration::amendLocal(texts);
    return HttpAnswer{200, ToJson(texts)};
}

AT_START(LocalServer::Add("remote-configuration", GetRemoteConfiguration));
