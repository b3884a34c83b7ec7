/*
 * Runs a sign-in as a chain of callbacks: SignIn opens the browser, HandleReturn takes the code
 * from the redirect and asks for a token, HandleToken uses the token to ask for the account, and
 * HandleAccount reads it. The state string goes along with each step and marks the sign-in that it
 * belongs to. Success, errors and the time-out all finish in End, which calls the answer once.
 */
#include "engine/services/BrowserSignIn.hpp"

#include <random>

#include <fmt/core.h>

#include "engine/core/Data.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/Later.hpp"
#include "engine/services/Sha256.hpp"

// Keeps the low byte of 32 random numbers, which makes 256 bits.
static std::string MakeSecret() {
    std::random_device random;  // the system's generator; the game's own could be predicted
    std::string bytes;
    while (bytes.size() < 32) bytes += char(random());
    return Base64(bytes, true);
}

void BrowserSignIn::SignIn(const std::string& client, Action<const std::string&, const WebAccount&> next) {
    // Must come before the fields are overwritten, so that the caller of a running sign-in still
    // gets its answer. If none is running, state is empty and End does nothing.
    End(state, "another sign-in has begun");
    clientId = client;
    answer = std::move(next);
    state = MakeSecret();
    verifier = MakeSecret();
    if (!server) server = std::make_unique<HttpServer>(Action<HttpRequest&, HttpAnswer&>(this, &BrowserSignIn::HandleReturn));
    auto escape = HttpClient::Escape;
    std::string address = fmt::format(
        "{}?response_type=code&client_id={}&redirect_uri={}&scope=openid%20profile%20email&state={}&code_challenge={}"
        "&code_challenge_method=S256",
        provider.signInUrl, escape(clientId), escape(server->Url()), state, Base64(Sha256(verifier), true));
    // A timer that fires after its sign-in has ended carries an old state, so End ignores it.
    CallLater(300, {this, &BrowserSignIn::HandleTimeOut, state});
    if (!Device::OpenLink(address)) End(state, "no browser");
}

void BrowserSignIn::HandleReturn(HttpRequest& request, HttpAnswer& page) {
    page = {404};
    // Any web page could send requests to this port, so only a request with our secret state counts.
    if (!request.path.empty() || state.empty() || request.query["state"] != state) return;
    page = {200, "<!doctype html><meta charset=utf-8><p>You can close this page and return to the game.", "text/html"};
    if (request.query["code"].empty()) return End(state, request.query["error"].empty() ? "no code" : request.query["error"]);
    // The verifier proves that this program began the sign-in: the address opened in the browser
    // contained only its hash.
    HttpFields form = {{"grant_type", "authorization_code"},
                       {"code", request.query["code"]},
                       {"redirect_uri", server->Url()},
                       {"client_id", clientId},
                       {"code_verifier", verifier}};
    HttpClient::Send({.url = provider.tokenUrl, .isPost = true, .form = form}, {this, &BrowserSignIn::HandleToken, state});
}

void BrowserSignIn::HandleToken(std::string ofState, const HttpReply& reply) {
    struct Token {
        KEYED("access_token", std::string, text);
    } token;
    if (reply.status != 200 || !FromJson(reply.text, token) || token.text.empty()) return End(ofState, "no token");
    HttpClient::Send({.url = provider.accountUrl, .headers = {{"Authorization", "Bearer " + token.text}}},
                     {this, &BrowserSignIn::HandleAccount, ofState});
}

void BrowserSignIn::HandleAccount(std::string ofState, const HttpReply& reply) {
    WebAccount account;
    if (reply.status != 200 || !FromJson(reply.text, account) || account.subject.empty()) return End(ofState, "no account");
    End(ofState, "", account);
}

void BrowserSignIn::End(const std::string& ofState, const std::string& error, const WebAccount& account) {
    if (state.empty() || state != ofState) return;  // ignores an answer to an earlier sign-in
    // Both fields are emptied before the call, so the receiver can begin a new sign-in from within
    // its answer.
    state.clear();
    std::exchange(answer, {})(error, account);
}
