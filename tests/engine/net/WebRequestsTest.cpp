/*
 * Checks WebRequests against servers of the test's own: what goes over the wire, how failures are
 * told apart, how long it waits, and that it ends without waiting for answers. Most tests go
 * through ask, which sends a request and calls update until the answer is done. The servers note
 * what they received, so the requests can be compared byte by byte afterwards.
 */
#include "engine/net/WebRequests.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <unistd.h>

#include <chrono>
#include <functional>
#include <optional>

#include "Eventually.h"
#include "engine/net/LoopbackServer.h"

namespace engine {
namespace {

using testing::HasSubstr;
using testing::Not;

using Clock = std::chrono::steady_clock;
constexpr std::chrono::seconds kPatience(20);

/// False when it has not come about in time.
bool updateUntil(WebRequests& web, const std::function<bool()>& isSo) {
    // Each look first calls update, so the requests move on while the test waits.
    return eventually([&] { return web.update(), isSo(); });
}

WebAnswer ask(WebRequests& web, const WebRequest& request) {
    const auto answer = web.send(request);
    // Holds for requests that cannot work as well: their failure too shows only after an update.
    EXPECT_FALSE(answer->done);
    EXPECT_TRUE(updateUntil(web, [&] { return answer->done; })) << request.url;
    return *answer;
}

TEST(WebRequests, SendWhatWasAskedAndTellStatusFromNoAnswer) {
    // The kind of answer depends on the path alone. The last header has two spaces inside its
    // value and one behind it.
    const LoopbackServer server([](const std::string& request) {
        if (request.starts_with("GET /gone")) return LoopbackServer::answer(404, "no such thing");
        if (request.starts_with("GET /moved")) return LoopbackServer::answer(302, "", "Location: /there\r\n");
        return LoopbackServer::answer(200, "fine", "X-Kind: a  b \r\n");
    });
    WebRequests web;

    // The body has a zero byte in it, so its length of 7 has to be given, here and where it is
    // compared.
    const WebAnswer posted =
        ask(web, {.url = server.address("/in?a=b"),
                  .method = "POST",
                  .headers = {{"Content-Type", "application/json"}, {"Authorization", "Basic abc"}},
                  .body = std::string("{\"a\":\0}", 7)});
    EXPECT_EQ(posted.status, 200);
    EXPECT_EQ(posted.error, "");
    EXPECT_EQ(posted.body, "fine");
    // Names are found whatever their case, and only the space at the end of the value is dropped.
    EXPECT_EQ(posted.header("x-kind"), "a  b");
    EXPECT_EQ(posted.progress(), 1);

    const WebAnswer gone = ask(web, {.url = server.address("/gone")});
    // The server did answer, so this is no network error, and the body it sent is kept beside the
    // error.
    EXPECT_TRUE(gone.httpError());
    EXPECT_FALSE(gone.networkError());
    EXPECT_EQ(gone.body, "no such thing");
    EXPECT_NE(gone.error, "");

    const WebAnswer moved = ask(web, {.url = server.address("/moved")});
    EXPECT_EQ(moved.status, 302);
    // A redirect that is not followed counts as an error, though it has a status.
    EXPECT_NE(moved.error, "");
    EXPECT_EQ(ask(web, {.url = server.address("/moved"), .followRedirects = true}).status, 200);
    ask(web, {.url = server.address(), .method = "POST", .form = {{"a b", "1&2"}, {"c", "ä"}}});
    ask(web, {.url = server.address(), .method = "PUT", .body = "whole"});

    const std::vector<std::string> requests = server.requests();
    // Following the redirect takes two requests, /moved and /there, so six calls make seven. The
    // form is therefore number 5 and the PUT number 6.
    ASSERT_EQ(requests.size(), 7u);
    EXPECT_THAT(requests[0], testing::StartsWith("POST /in?a=b HTTP/1.1\r\n"));
    EXPECT_THAT(requests[0], HasSubstr("\r\nContent-Type: application/json\r\n"));
    EXPECT_THAT(requests[0], HasSubstr("\r\nAuthorization: Basic abc\r\n"));
    EXPECT_THAT(requests[0], HasSubstr(std::string("\r\n\r\n{\"a\":\0}", 11)));
    // The type given by the caller stands alone, with no default beside it.
    EXPECT_THAT(requests[0], Not(HasSubstr("octet-stream")));
    EXPECT_THAT(requests[5], HasSubstr("\r\nContent-Type: application/x-www-form-urlencoded\r\n"));
    // Names and values are encoded separately, so the & inside a value becomes %26 and cannot be
    // taken for a separator. A space becomes %20, and ä its two UTF-8 bytes.
    EXPECT_THAT(requests[5], testing::EndsWith("\r\n\r\na%20b=1%262&c=%C3%A4"));
    EXPECT_THAT(requests[6], testing::StartsWith("PUT / HTTP/1.1\r\n"));
    EXPECT_THAT(requests[6], testing::EndsWith("\r\n\r\nwhole"));
}

TEST(WebRequests, FailWithAReason) {
    const LoopbackServer silent([](const std::string&) { return std::string(); });
    const LoopbackServer chatty([](const std::string&) { return LoopbackServer::answer(200, std::string(5000, 'x')); });
    // The limit is one byte short of the 5000 that are sent. The line break in the header value
    // would otherwise start a header of its own.
    const struct {
        WebRequest request;
        const char* reason;  // empty where the library has its own words, which change
    } rows[] = {
        {{.url = silent.address(), .timeout = 0.05f}, ""},
        {{.url = chatty.address(), .sizeLimit = 4999}, "longer than 4999 bytes"},
        {{.url = chatty.address(), .headers = {{"A", "b\r\nCookie: c"}}}, "control character"},
        {{.url = "http://127.0.0.1:1/"}, ""},
        {{.url = "file:///etc/passwd"}, ""},
        {{.url = ""}, ""},
    };
    // One object serves all rows, so a failed request must not spoil the ones after it.
    WebRequests web;
    for (const auto& row : rows) {
        const WebAnswer answer = ask(web, row.request);
        EXPECT_TRUE(answer.networkError()) << row.request.url;
        // An empty reason is found in any text, so those rows check only the kind of failure.
        EXPECT_THAT(answer.error, HasSubstr(row.reason));
        EXPECT_EQ(answer.body, "") << "who refuses an answer does not keep its beginning";
    }
    web.offline = true;
    // The same server has answered others before, so only the switch can be the cause.
    EXPECT_EQ(ask(web, {.url = chatty.address()}).error, "there is no network");
}

TEST(WebRequests, WaitAsManySecondsAsTheyWereGiven) {
    const LoopbackServer slow([](const std::string&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        return LoopbackServer::answer(200, "");
    });
    const LoopbackServer silent([](const std::string&) { return std::string(); });
    WebRequests web;
    // Were the 60 taken for milliseconds, it would give up before the answer comes after 300.
    EXPECT_EQ(ask(web, {.url = slow.address(), .timeout = 60}).status, 200);
    const auto begin = Clock::now();
    EXPECT_TRUE(ask(web, {.url = silent.address(), .timeout = 0.3f}).networkError());
    // Ten milliseconds less than asked for, as clocks and timers may differ a little.
    EXPECT_GE(Clock::now() - begin, std::chrono::milliseconds(290));
    EXPECT_LT(Clock::now() - begin, kPatience);
}

TEST(WebRequests, GoOnWithoutAnyoneWaitingAndEndWithTheGame) {
    const LoopbackServer server([](const std::string& request) {
        return request.starts_with("GET /silent") ? std::string() : LoopbackServer::answer(200, "");
    });
    // Optional, so that the test can end it while a request is still open.
    std::optional<WebRequests> web(std::in_place);
    // The returned answer is dropped at once, and the request has to go out all the same.
    web->send({.url = server.address("/kept"), .method = "POST"});
    ASSERT_TRUE(updateUntil(*web, [&] { return !server.requests().empty(); }));
    EXPECT_THAT(server.requests()[0], testing::StartsWith("POST /kept"));
    web->send({.url = server.address("/silent")});
    // Once the server has noted the request, it is surely under way and will get no answer.
    ASSERT_TRUE(updateUntil(*web, [&] { return server.requests().size() == 2; }));
    const auto end = Clock::now() + kPatience;
    web.reset();
    EXPECT_LT(Clock::now(), end) << "the game does not wait for an answer when it ends";
}

TEST(WebRequests, RefuseAServerWhoseCertificateNobodyVouchesFor) {
    EVP_PKEY* key = EVP_EC_gen("P-256");
    X509* certificate = X509_new();
    // Valid from 1000 seconds ago until 1000 seconds from now, so its dates are no reason to
    // refuse it.
    X509_gmtime_adj(X509_getm_notBefore(certificate), -1000);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 1000);
    X509_set_pubkey(certificate, key);
    // Signed with its own key, so no known authority stands behind it.
    X509_sign(certificate, key, EVP_sha256());
    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate);
    SSL_CTX_use_PrivateKey(context, key);
    {
        // Taking the socket picks the constructor for raw connections, since the server has to
        // speak TLS here. SSL_set_fd leaves the socket to its owner, so it is closed separately
        // after SSL_free.
        const LoopbackServer server([context](int socket) {
            SSL* connection = SSL_new(context);
            SSL_set_fd(connection, socket);
            SSL_accept(connection);
            SSL_free(connection);
            ::close(socket);
        });
        WebRequests web;
        EXPECT_THAT(ask(web, {.url = server.address("/", "https")}).error, HasSubstr("certificate"));
    }
    // The server's thread uses the context, so it is freed only after the block above has ended
    // that thread.
    SSL_CTX_free(context);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

}  // namespace
}  // namespace engine
