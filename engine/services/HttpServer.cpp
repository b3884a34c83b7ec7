/*
 * Answers HTTP requests from programs on this machine, without blocking the thread that calls it.
 * ServeAll lets the servers accept connections and take each one a step further: Receive collects
 * bytes until the headers and the body are complete, the callback fills in the reply, and Serve
 * sends it, over several ticks if needed. A connection carries one request and is then closed. Its
 * optional fields show how far it has got: bodyLength is set after the headers, reply after the
 * request.
 */
#include "engine/services/HttpServer.hpp"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <chrono>
#include <optional>

#include "engine/core/Enum.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/World.hpp"

namespace {
constexpr size_t mostHeaders = 8 << 10, mostForm = 64 << 10, mostBody = 16 << 20;
constexpr size_t mostBytesOfTick = 256 << 10;  // limit for what is read from one connection in a tick
using Time = std::chrono::steady_clock;
constexpr auto timeForHeaders = std::chrono::milliseconds(200);  // time limit for a client's headers while others wait

std::vector<HttpServer*>& Servers() {
    static std::vector<HttpServer*> all;
    return all;
}

std::string Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); i++) {
        unsigned char code = 0;
        // Both digits must be valid, so "%41" becomes "A", while "%4" or "%zz" stays as written.
        bool isCode =
            text[i] == '%' && i + 2 < text.size() && std::from_chars(&text[i + 1], &text[i] + 3, code, 16).ptr == &text[i] + 3;
        if (isCode) {
            plain += char(code);
            i += 2;
        } else plain += text[i] == '+' ? ' ' : text[i];
    }
    return plain;
}

// Parses "a=1&b=2", or header lines.
void ReadFields(std::string_view text, std::string_view separator, char sign, std::map<std::string, std::string>& fields) {
    // In "a=1&b=2" the first round takes "a=1" and removes four characters; the last finds no
    // separator and takes the rest. A field without the sign gets an empty value, and a repeated
    // name keeps its last value.
    while (!text.empty()) {
        std::string_view field = text.substr(0, text.find(separator));
        text.remove_prefix(std::min(text.size(), field.size() + separator.size()));
        size_t at = std::min(field.find(sign), field.size());
        std::string_view value = field.substr(std::min(at + 1, field.size()));
        if (sign == ':')
            fields[LowerCase(field.substr(0, at))] = value.substr(std::min(value.find_first_not_of(' '), value.size()));
        else if (!field.empty()) fields[Unescape(field.substr(0, at))] = Unescape(value);
    }
}
}  // namespace

HttpRequest::Fields HttpRequest::Form() const {
    Fields form;
    auto type = headers.find("content-type");
    if (type != headers.end() && type->second.starts_with("application/x-www-form-urlencoded") && body.size() <= mostForm)
        ReadFields(body, "&", '=', form);
    return form;
}

struct HttpServer::Connection {
    int socket;
    Time::time_point since = Time::now();
    HttpRequest request = {};  // until the headers are complete, the body contains all received data
    std::optional<size_t> bodyLength = {};
    std::optional<HttpAnswer> reply = {};
    std::string out = {};
    size_t sent = 0;

    // Returns 0 while the headers are incomplete, 200 when they are read, or an error status.
    int ReadHeaders(std::string_view root) {
        std::string_view in = std::string_view(request.body).substr(0, mostHeaders);
        size_t end = in.find("\r\n\r\n");
        // With 8192 bytes and still no empty line, the headers are too long, and waiting for more
        // cannot help.
        if (end == std::string::npos) return in.size() == mostHeaders ? 431 : 0;
        std::string_view head = in.substr(0, end), first = head.substr(0, head.find("\r\n"));
        size_t space = first.find(' '), last = first.rfind(' ');
        // Finding the same space twice, or none, means that the line lacks a part. The check for
        // "/" also ensures that last is at least space + 2, so the length below cannot wrap
        // around. For "GET /a?x=1 HTTP/1.1", space is 3, last is 10 and target becomes "a?x=1".
        if (space == last || first[space + 1] != '/') return 400;
        std::string_view target = first.substr(space + 2, last - space - 2);
        if (!target.starts_with(root)) return 404;
        target.remove_prefix(root.size());

        ReadFields(head.substr(std::min(head.size(), first.size() + 2)), "\r\n", ':', request.headers);
        if (request.headers.contains("transfer-encoding")) return 411;
        size_t length = 0;
        const std::string& written = request.headers["content-length"];
        auto [stop, error] = std::from_chars(written.data(), written.data() + written.size(), length);
        // A missing length leaves stop at the end and length at 0, so it means an empty body.
        // "12x" stops early and is invalid. A number that is too large is read to its end, so only
        // the error code shows it.
        if (stop != written.data() + written.size()) return 400;
        if (error == std::errc::result_out_of_range || length > mostBody) return 413;

        request.method = first.substr(0, space);
        size_t question = std::min(target.find('?'), target.size());
        request.path = Unescape(target.substr(0, question));
        ReadFields(target.substr(std::min(question + 1, target.size())), "&", '=', request.query);
        // The views above point into this string, so the method, path and fields must be taken out
        // first. From here on it holds only the body.
        request.body.erase(0, end + 4);
        request.body.reserve(length);  // reserves the whole length, so that a growing body is not copied
        bodyLength = length;
        return 200;
    }
};

HttpServer::HttpServer(Action<HttpRequest&, HttpAnswer&> answer, std::string root)
    : answer(std::move(answer)), root(std::move(root)) {
    socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* general = reinterpret_cast<sockaddr*>(&address);
    // Port 0 lets the system choose a free one, which getsockname then reports. The url uses
    // this->root, since the parameter has been moved from.
    if (bind(socket, general, size) == 0 && listen(socket, 64) == 0 && getsockname(socket, general, &size) == 0)
        url = fmt::format("http://127.0.0.1:{}/{}", ntohs(address.sin_port), this->root);
    else Log::Error("No port for a server on this machine: {}", strerror(errno));
    Servers().push_back(this);
}

HttpServer::~HttpServer() {
    std::erase(Servers(), this);
    for (Connection& each : connections) close(each.socket);
    if (socket >= 0) close(socket);
}

void HttpServer::ServeAll() {
    // A callback can create or destroy servers, so the loop runs over a copy of the list and
    // checks that a server still exists before using it.
    for (HttpServer* server : std::vector(Servers()))
        if (std::count(Servers().begin(), Servers().end(), server)) server->Serve();
}
const bool HttpServer::isServing = World::On(World::Frame, ServeAll);

// If all connections are in use, closes the oldest one that has not sent its headers in time. Returns whether one is free.
bool HttpServer::MakeRoom() {
    if (connections.size() < mostConnections) return true;
    auto silent = std::ranges::find_if(connections, [](const Connection& each) { return !each.bodyLength; });
    if (silent == connections.end() || Time::now() - silent->since < timeForHeaders) return false;
    close(silent->socket);
    connections.erase(silent);
    return true;
}

void HttpServer::Accept() {
    for (size_t i = 0; i < mostConnections && MakeRoom(); i++) {
        int next = accept4(socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (next < 0) return;
        connections.push_back({next});
    }
}

void HttpServer::Serve() {
    Accept();
    std::erase_if(connections, [&](Connection& connection) {
        bool isOver = !Serve(connection) || Time::now() - connection.since > longestConnection;
        if (isOver) close(connection.socket);
        return isOver;
    });
}

// Reads part of the request, and sets the reply once the request is complete or invalid. Returns false if the client has
// disconnected.
bool HttpServer::Receive(Connection& connection) {
    std::string& in = connection.request.body;
    for (size_t taken = 0; taken < mostBytesOfTick && !connection.reply;) {
        char part[65536];
        ssize_t size = recv(connection.socket, part, sizeof part, 0);
        if (size <= 0) return size < 0 && errno == EAGAIN;
        in.append(part, size_t(size));
        taken += size_t(size);
        // Once the headers are read, they are gone from the body, so ReadHeaders must not run
        // again.
        int status = connection.bodyLength ? 200 : connection.ReadHeaders(root);
        if (status > 200) connection.reply = {status};
        if (status != 200 || in.size() < *connection.bodyLength) continue;
        in.resize(*connection.bodyLength);
        connection.reply = {500};  // the reply if the callback fails
        answer(connection.request, *connection.reply);
    }
    return true;
}

bool HttpServer::Serve(Connection& connection) {
    if (!connection.reply && !Receive(connection)) return false;
    if (!connection.reply) return true;
    if (connection.out.empty()) {
        HttpAnswer& reply = *connection.reply;
        // A reply can be finished later: it is asked again in each tick, until longestConnection
        // has passed.
        if (reply.isReady && !reply.isReady(reply)) return true;
        connection.out = fmt::format("HTTP/1.1 {} \r\nContent-Type: {}\r\nContent-Length: {}\r\nConnection: close\r\n\r\n{}",
                                     reply.status, reply.type, reply.text.size(), reply.text);
    }
    std::string_view rest = std::string_view(connection.out).substr(connection.sent);
    // The system may take only a part. With 1000 of 1500 bytes sent, this returns true and the
    // next tick sends the other 500; then false makes the caller close the connection. Without
    // MSG_NOSIGNAL, a client that has left could end the program.
    ssize_t sent = send(connection.socket, rest.data(), rest.size(), MSG_NOSIGNAL);
    if (sent < 0) return errno == EAGAIN;
    connection.sent += size_t(sent);
    return connection.sent < connection.out.size();
}
