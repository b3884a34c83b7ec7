#include "game/server/GameClient.hpp"

#include "engine/core/Log.hpp"

void GameClient::Setup(std::string token, GameProviderType provider, std::string key) {
    canRequest = true;
    authToken = std::move(token);
    authProvider = provider;
    clientKey = std::move(key);
}

void GameClient::Get(const std::string& url, const HttpFields& param, Action<const HttpReply&> parse, bool canShowLoading) {
    if (!canRequest) return parse({.end = HttpEnd::Failed});
    if (canShowLoading) OnShowLoading();
    std::string query;
    for (const auto& [name, value] : param) query += (query.empty() ? "?" : "&") + name + "=" + HttpClient::Escape(value);
    Log::Info("[Get] Url={}", url);
    HttpFields headers = {
        {"auth-token", authToken}, {"auth-provider", std::to_string(int(authProvider))}, {"client-key", clientKey}};
    HttpClient::Send({.url = url + query, .headers = std::move(headers)},
                     {this, &GameClient::HandleReply, std::move(parse), canShowLoading});
}

void GameClient::HandleReply(Action<const HttpReply&> parse, bool hasShownLoading, const HttpReply& reply) {
    Log::Info("[Get][Response] Code={} {}", reply.status, reply.error);
    if (hasShownLoading) OnHideLoading();
    parse(reply);
}

// An answer is {"code": 1, "data": ...}; only with success are there data.
GameClientCode GameClient::Parse(const HttpReply& reply, const DataType& type, void* data) {
    if (reply.status == 0) return GameClientCode::SERVER_MAINTAIN;
    Document document = Document::Json(reply.text, "answer of the game server");
    if (!document.root || document.root->form != Node::Record) return GameClientCode::ERROR_PARAM;
    int code = 0;
    Place place{document, nullptr, {}, -1, false};
    if (const Node* node = document.root->Find("code")) ReadValue(TypeOf<int>(), &code, *node, place);
    if (code != int(GameClientCode::SUCCESS)) return GameClientCode(code);
    if (reply.status != 200) return GameClientCode::FAIL;
    if (const Node* node = document.root->Find("data")) ReadValue(type, data, *node, place);
    return GameClientCode::SUCCESS;
}
