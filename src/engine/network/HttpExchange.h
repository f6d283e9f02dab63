#pragma once

#include <curl/curl.h>

#include <array>
#include <chrono>
#include <cstddef>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "network/HttpAnswer.h"
#include "network/HttpRequest.h"

namespace Engine {

// One request and its answer, in the form that libcurl needs. Network runs it.
class HttpExchange {
 public:
  HttpExchange(const HttpRequest& request, HttpHandler handler);
  ~HttpExchange();
  HttpExchange(const HttpExchange&) = delete;
  HttpExchange& operator=(const HttpExchange&) = delete;

  // Call at most one of these, before the start. Without a post, the request is a GET. A post isn't repeated
  // if its answer is lost: the server might do the same thing twice.
  void Post(const std::string& body, const std::string& contentType);
  void PostParts(const std::vector<HttpPart>& parts);
  void SaveTo(const std::filesystem::path& file, const std::filesystem::path& partialFile);

  CURL* Easy() const { return easy.get(); }

  void Finish(CURLcode result);
  void FinishAborted();
  bool IsFinished() const { return finished; }
  bool WritesTo(const std::filesystem::path& file) const { return partial == file; }

  void AskToAbort() { abortAsked = true; }
  // Whether AskToAbort was called, and FinishAborted not yet.
  bool WaitsToAbort() const { return abortAsked && answer.failure != HttpFailure::Aborted; }

  // Calls the handler; its error is logged.
  void Deliver();

  double Progress() const;

 private:
  struct Cleanup {
    void operator()(CURL* easy) const { curl_easy_cleanup(easy); }
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
    void operator()(curl_mime* parts) const { curl_mime_free(parts); }
    void operator()(std::FILE* file) const { std::fclose(file); }
  };

  bool HasRoomFor(std::size_t bytes);
  void Fail(HttpFailure failure, std::string error);
  void AddHeader(const std::string& line);
  void PostOnce();
  void MoveFileIntoPlace();
  void DropPartialFile();
  static int HasFallenSilent(void* exchange, curl_off_t, curl_off_t, curl_off_t, curl_off_t sent);
  static int MayPost(void* exchange, char*, char*, int, int);
  static std::size_t TakeHeader(char* data, std::size_t, std::size_t size, void* exchange);
  static std::size_t TakeBody(char* data, std::size_t, std::size_t size, void* exchange);

  HttpHandler handler;
  HttpAnswer answer;
  bool finished = false;
  bool abortAsked = false;

  std::size_t taken = 0;             // received bytes of headers and body
  std::optional<long> postedBefore;  // CURLINFO_REQUEST_SIZE at the last call of MayPost
  std::size_t takenBefore = 0;
  bool wouldPostAgain = false;
  std::size_t mostTaken;
  std::size_t moved = 0;  // bytes in both directions, at lastMove
  std::chrono::steady_clock::time_point lastMove = std::chrono::steady_clock::now();
  double silenceLimit;

  std::filesystem::path target;   // of a download
  std::filesystem::path partial;  // holds the body until it is complete
  std::unique_ptr<std::FILE, Cleanup> file;

  std::array<char, CURL_ERROR_SIZE> errorText{};
  std::unique_ptr<curl_slist, Cleanup> headers;
  std::unique_ptr<curl_mime, Cleanup> parts;
  std::unique_ptr<CURL, Cleanup> easy;  // declared last: it must be destroyed before the members above
};

}  // namespace Engine
