#include "engine/services/HttpServer.hpp"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <chrono>

#include "engine/core/Enum.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/World.hpp"

namespace {
constexpr size_t mostHeaders = 64 << 10, mostBody = 16 << 20;
using Time = std::chrono::steady_clock;

std::vector<HttpServer*>& Servers() {
    static std::vector<HttpServer*> all;
    return all;
}

std::string Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); i++) {
        unsigned char code = 0;
        bool isCode =
            text[i] == '%' && i + 2 < text.size() && std::from_chars(&text[i + 1], &text[i] + 3, code, 16).ptr == &text[i] + 3;
        if (isCode) {
            plain += char(code);
            i += 2;
        } else plain += text[i] == '+' ? ' ' : text[i];
    }
    return plain;
}

// "a=1&b=2", or header lines
void ReadFields(std::string_view text, std::string_view separator, char sign, std::map<std::string, std::string>& fields) {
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

struct HttpServer::Connection {
    int socket;
    Time::time_point since = Time::now();
    std::string in = {}, out = {};

    // 0 while the request is not whole, 200 when it is, else the fault.
    int Read(HttpRequest& request) const {
        size_t end = in.find("\r\n\r\n");
        if (end == std::string::npos) return in.size() > mostHeaders ? 431 : 0;
        std::string_view head(in.data(), end), first = head.substr(0, head.find("\r\n"));
        size_t space = first.find(' '), last = first.rfind(' ');
        if (space == last || first[space + 1] != '/') return 400;
        ReadFields(head.substr(std::min(head.size(), first.size() + 2)), "\r\n", ':', request.headers);
        if (request.headers.contains("transfer-encoding")) return 411;
        size_t length = 0;
        const std::string& written = request.headers["content-length"];
        if (std::from_chars(written.data(), written.data() + written.size(), length).ptr != written.data() + written.size())
            return 400;
        if (length > mostBody) return 413;
        if (in.size() < end + 4 + length) return 0;
        request.method = first.substr(0, space);
        std::string_view target = first.substr(space + 2, last - space - 2);
        size_t question = std::min(target.find('?'), target.size());
        request.path = Unescape(target.substr(0, question));
        ReadFields(target.substr(std::min(question + 1, target.size())), "&", '=', request.query);
        request.body = in.substr(end + 4, length);
        if (request.headers["content-type"].starts_with("application/x-www-form-urlencoded"))
            ReadFields(request.body, "&", '=', request.form);
        return 200;
    }
};

HttpServer::HttpServer(Action<HttpRequest&, HttpAnswer&> answer) : answer(std::move(answer)) {
    socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* general = reinterpret_cast<sockaddr*>(&address);
    if (bind(socket, general, size) == 0 && listen(socket, 64) == 0 && getsockname(socket, general, &size) == 0)
        url = fmt::format("http://127.0.0.1:{}/", ntohs(address.sin_port));
    else Log::Error("No port for a server on this machine: {}", strerror(errno));
    Servers().push_back(this);
}

HttpServer::~HttpServer() {
    std::erase(Servers(), this);
    for (Connection& each : connections) close(each.socket);
    if (socket >= 0) close(socket);
}

void HttpServer::ServeAll() {
    for (HttpServer* server : std::vector(Servers()))
        if (std::count(Servers().begin(), Servers().end(), server)) server->Serve();
}
const bool HttpServer::isServing = World::On(World::Frame, ServeAll);

void HttpServer::Serve() {
    for (int next; (next = accept4(socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;) connections.push_back({next});
    std::erase_if(connections, [&](Connection& connection) {
        bool isOver = !Serve(connection);
        if (isOver) close(connection.socket);
        return isOver;
    });
}

bool HttpServer::Serve(Connection& connection) {
    if (connection.out.empty()) {
        char part[65536];
        ssize_t size;
        while ((size = recv(connection.socket, part, sizeof part, 0)) > 0) connection.in.append(part, size_t(size));
        if (size == 0 || errno != EAGAIN) return false;
        HttpRequest request;
        int status = connection.Read(request);
        if (status == 0) return Time::now() - connection.since < std::chrono::seconds(30);
        HttpAnswer reply = {status == 200 ? 500 : status};  // which stays when the call fails
        if (status == 200) answer(request, reply);
        connection.out = fmt::format("HTTP/1.1 {} \r\nContent-Type: {}\r\nContent-Length: {}\r\nConnection: close\r\n\r\n{}",
                                     reply.status, reply.type, reply.text.size(), reply.text);
    }
    ssize_t sent = send(connection.socket, connection.out.data(), connection.out.size(), MSG_NOSIGNAL);
    if (sent > 0) connection.out.erase(0, size_t(sent));
    return !connection.out.empty() && (sent > 0 || errno == EAGAIN);
}
