#pragma once

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <chrono>
#include <functional>
#include <list>
#include <map>
#include <mutex>
#include <stdexcept>
#include <string>
#include <thread>
#include <utility>
#include <vector>

// A real HTTP server on the loopback address, for tests of code that talks to servers. It has its own thread,
// which also calls the handlers, one after the other.
//
//   TestServer server;
//   server.On("/time", [](const TestServer::Request& request) { return TestServer::Reply{.body = "12"}; });
//   Ask(server.Url("/time"));
class TestServer {
 public:
  struct Request {
    std::string method;
    std::string path;
    std::string query;
    std::string head;  // the request line and the headers, as they came
    std::string body;
  };

  static constexpr std::size_t everything = std::string::npos;

  // By default, a good answer that comes at once; the last three fields make bad ones.
  struct Reply {
    int status = 200;
    std::string body = {};
    std::vector<std::string> headers = {};  // "Name: value"
    bool keepsConnection = false;           // for the next request
    std::chrono::milliseconds delay{0};
    std::size_t sendOnly = everything;  // ends the connection after this many bytes of head and body ...
    bool thenHang = false;              // ... or keeps it open and says no more
  };
  using Handler = std::function<Reply(const Request&)>;

  TestServer() {
    listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    if (listener < 0 || bind(listener, plain, size) || listen(listener, 128) ||
        getsockname(listener, plain, &size)) {
      throw std::runtime_error("The test server finds no port");
    }
    port = ntohs(address.sin_port);
    wake = eventfd(0, EFD_CLOEXEC);
    thread = std::thread([this] { Serve(); });
  }
  ~TestServer() {
    stopping = true;
    eventfd_write(wake, 1);
    thread.join();
    for (const Connection& connection : connections) close(connection.socket);
    close(listener);
    close(wake);
  }
  TestServer(const TestServer&) = delete;
  TestServer& operator=(const TestServer&) = delete;

  std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

  // What the path answers from now on. A path without a handler answers 404.
  void On(const std::string& path, Handler handler) {
    const std::lock_guard lock(mutex);
    handlers[path] = std::move(handler);
  }
  void On(const std::string& path, Reply reply) {
    On(path, [reply = std::move(reply)](const Request&) { return reply; });
  }

  // All requests so far, in the order in which they came.
  std::vector<Request> Received() const {
    const std::lock_guard lock(mutex);
    return received;
  }

 private:
  using Clock = std::chrono::steady_clock;

  struct Connection {
    int socket;
    std::string incoming = {};
    std::string outgoing = {};
    bool answered = false;
    bool isKept = false;
    bool thenHang = false;
    bool finished = false;
    Clock::time_point due = {};

    bool WantsToSend() const { return answered && !outgoing.empty(); }
  };

  void Serve() {
    std::vector<pollfd> watched;
    while (!stopping) {
      const Clock::time_point now = Clock::now();
      watched = {{wake, POLLIN, 0}, {listener, POLLIN, 0}};
      for (const Connection& connection : connections) {
        const bool sends = connection.WantsToSend() && connection.due <= now;
        watched.push_back({connection.socket, short(sends ? POLLIN | POLLOUT : POLLIN), 0});
      }
      poll(watched.data(), watched.size(), MillisecondsToNextReply(now));

      std::size_t next = 2;
      for (Connection& connection : connections) {
        const short ready = watched[next++].revents;
        if (ready & (POLLIN | POLLHUP | POLLERR)) Read(connection);
        if (ready & POLLOUT) Send(connection);
        if (connection.finished) close(connection.socket);
      }
      connections.remove_if([](const Connection& connection) { return connection.finished; });
      if (watched[1].revents) Accept();
    }
  }

  int MillisecondsToNextReply(Clock::time_point now) const {
    int shortest = -1;
    for (const Connection& connection : connections) {
      if (!connection.WantsToSend() || connection.due <= now) continue;
      const auto left = std::chrono::ceil<std::chrono::milliseconds>(connection.due - now).count();
      if (shortest < 0 || left < shortest) shortest = int(left);
    }
    return shortest;
  }

  void Accept() {
    const int socket = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (socket >= 0) connections.push_back({socket});
  }

  void Read(Connection& connection) {
    char buffer[65536];
    const ssize_t count = recv(connection.socket, buffer, sizeof(buffer), 0);
    if (count < 0 && errno == EAGAIN) return;
    if (count <= 0) {
      connection.finished = true;
      return;
    }
    connection.incoming.append(buffer, std::size_t(count));
    if (!connection.answered && IsWhole(connection.incoming)) Answer(connection);
  }

  static bool IsWhole(const std::string& text) {
    const std::size_t headEnd = text.find("\r\n\r\n");
    if (headEnd == std::string::npos) return false;
    const std::size_t length = text.find("Content-Length: ");
    const std::size_t bodySize = length < headEnd ? std::stoul(text.substr(length + 16)) : 0;
    return text.size() >= headEnd + 4 + bodySize;
  }

  void Answer(Connection& connection) {
    const Request request = Parse(connection.incoming);
    Handler handler = [](const Request&) { return Reply{.status = 404}; };
    {
      const std::lock_guard lock(mutex);
      received.push_back(request);
      if (const auto found = handlers.find(request.path); found != handlers.end()) handler = found->second;
    }
    const Reply reply = handler(request);
    std::string text = "HTTP/1.1 " + std::to_string(reply.status) + " Reply\r\n";
    if (!reply.keepsConnection) text += "Connection: close\r\n";
    for (const std::string& header : reply.headers) text += header + "\r\n";
    text += "Content-Length: " + std::to_string(reply.body.size()) + "\r\n\r\n" + reply.body;

    connection.outgoing = text.substr(0, reply.sendOnly);
    connection.answered = true;
    connection.isKept = reply.keepsConnection;
    connection.thenHang = reply.thenHang;
    connection.due = Clock::now() + reply.delay;
    if (connection.outgoing.empty()) connection.finished = !reply.thenHang;
  }

  static Request Parse(const std::string& text) {
    Request request;
    const std::size_t headEnd = text.find("\r\n\r\n");
    request.head = text.substr(0, headEnd);
    request.body = text.substr(headEnd + 4);
    const std::size_t methodEnd = text.find(' ');
    const std::size_t targetEnd = text.find(' ', methodEnd + 1);
    request.method = text.substr(0, methodEnd);
    request.path = text.substr(methodEnd + 1, targetEnd - methodEnd - 1);
    if (const std::size_t mark = request.path.find('?'); mark != std::string::npos) {
      request.query = request.path.substr(mark + 1);
      request.path.resize(mark);
    }
    return request;
  }

  void Send(Connection& connection) {
    const std::string& text = connection.outgoing;
    const ssize_t count = send(connection.socket, text.data(), text.size(), MSG_NOSIGNAL);
    if (count < 0 && errno == EAGAIN) return;
    if (count > 0) connection.outgoing.erase(0, std::size_t(count));
    if (count >= 0 && !connection.outgoing.empty()) return;
    connection.finished = count < 0 || !(connection.thenHang || connection.isKept);
    if (!connection.finished && connection.isKept) connection = {connection.socket};
  }

  int listener = -1;
  int wake = -1;
  int port = 0;
  std::atomic<bool> stopping = false;
  std::list<Connection> connections;  // used by the server's thread alone
  mutable std::mutex mutex;           // guards handlers and received
  std::map<std::string, Handler> handlers;
  std::vector<Request> received;
  std::thread thread;
};
