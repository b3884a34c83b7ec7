// The game server built into the game. It checks a request's headers, calls its route, stores the changes, and answers
// once they are on the disk. Routes register themselves:
//     static RouteReply GetHistory(RouteCall& call) { return RouteReply::Success(call.player.history); }
//     AT_START(LocalGameServer::Add({{"arena-get-history", GetHistory}}));
#pragma once
#include "engine/core/AtStart.hpp"
#include "engine/core/Data.hpp"
#include "engine/services/HttpServer.hpp"
#include "engine/services/TextStore.hpp"
#include "game/server/GameClientCode.hpp"
#include "game/server/local/ServerState.hpp"

struct RouteCall {
    HttpRequest& request;
    HttpRequest::Fields form;
    ServerState& state;
    ServerAccount& player;          // the caller's account
    TextStore::Texts changes = {};  // texts to store before the call is answered

    std::optional<int64_t> PlayerId();                   // the form field "player_id"
    std::optional<int> Count(const std::string& field);  // the form field as a number from 0 to a billion, or else empty

    // Backups are large, so they are stored as Base64 text apart from the state. Each account has a newest and an older one.
    const std::string& GetBackup(const ServerAccount& account, bool isOlder = false) const;  // empty when there is none
    void SetBackup(const ServerAccount& account, std::string data, bool isOlder = false);
};

struct StoredBackup {  // a backup in requests and replies, with the save as Base64 text
    KEYED("auth_token", std::string, authToken);
    KEYED("head", std::shared_ptr<BackupHead>, head);
    KEYED("data", std::string, data);
};

struct RouteReply {
    GameClientCode code;
    std::string data;  // the reply as JSON; empty when the request is refused

    RouteReply(GameClientCode code) : code(code) {}
    template <class T> static RouteReply Success(const T& data) {
        RouteReply reply(GameClientCode::SUCCESS);
        reply.data = ToJson(data);
        return reply;
    }
};

class LocalGameServer {
public:
    using Route = RouteReply (*)(RouteCall& call);
    static bool Add(std::initializer_list<std::pair<const char*, Route>> routes);  // routes named "op-..." are for operators

    static void Open(const std::string& folder);  // stores the state in the folder; before this, it is only kept in memory
    static void Close();                          // forgets the state in memory
};
