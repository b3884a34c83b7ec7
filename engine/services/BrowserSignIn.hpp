// Signs the player in with OAuth 2.0. The browser shows the provider's page, which then redirects to a server on this machine
// with a code. Only this program can exchange that code for a token.
#pragma once
#include <memory>

#include "engine/services/HttpClient.hpp"
#include "engine/services/HttpServer.hpp"
#include "engine/services/WebSignIn.hpp"

class BrowserSignIn : public WebSignIn {
public:
    struct Provider {
        FIELD(std::string, signInUrl);  // address that the browser opens
        FIELD(std::string, tokenUrl);
        FIELD(std::string, accountUrl);
    };
    explicit BrowserSignIn(Provider provider) : provider(std::move(provider)) {}
    void SignIn(const std::string& clientId, Action<const std::string&, const WebAccount&> answer) override;

private:
    void HandleReturn(HttpRequest& request, HttpAnswer& answer);
    void HandleToken(std::string ofState, const HttpReply& reply);
    void HandleAccount(std::string ofState, const HttpReply& reply);
    void HandleTimeOut(std::string ofState) { End(ofState, "nobody signed in"); }
    void End(const std::string& ofState, const std::string& error, const WebAccount& account = {});

    Provider provider;
    std::unique_ptr<HttpServer> server;     // receives the redirect
    std::string clientId, state, verifier;  // state is empty when no sign-in is running
    Action<const std::string&, const WebAccount&> answer;
};
