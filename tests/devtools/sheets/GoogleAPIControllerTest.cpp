/*
 * Talks to a loopback server in place of the Google services and checks the requests and answers
 * of GoogleAPIController. A request first needs a sign-in, which sends a signed token request and
 * brings an access token; the requests after it carry that token. The fixture keeps the answers in
 * a list, and errors are looked for in the log. Some tests play frames until an answer comes,
 * others work while no game plays and find the answers right after the call.
 */
#include "devtools/sheets/GoogleAPIController.h"

#include <gmock/gmock.h>

#include "Eventually.h"
#include "TestScene.h"
#include "devtools/sheets/ServiceAccount.h"
#include "engine/core/Base64.h"
#include "engine/core/Text.h"
#include "engine/net/LoopbackServer.h"

namespace game {

namespace {

using Api = GoogleAPIController;

/// The tool with an account and a server for it.
class SheetTool : public testing::Test {
protected:
    // One account serves all tests of the suite; the constructor points it at the server of the
    // test at hand.
    static void SetUpTestSuite() { account.emplace(); }
    static void TearDownTestSuite() { account.reset(); }
    SheetTool() {
        webRequests().offline = false;
        account->use(server.address());
    }

    std::string answerTo(const std::string& request) const {
        const auto asks = [&](const char* line) { return request.starts_with(line); };
        // The sign-in has no access token yet, so it must be answered before the line below turns
        // away requests without one.
        if (asks("POST /oauth2/v4/token ")) return LoopbackServer::answer(200, tokenAnswer);
        if (request.find("Authorization: Bearer s3cret") == request.npos) return LoopbackServer::answer(401, "");
        if (asks("GET /v4/spreadsheets/book "))
            return LoopbackServer::answer(200, R"({"sheets":[{"properties":{"sheetId":1234567890,"title":"a b/c"}}]})");
        // The title a b/c is part of the path, so its space and its slash have to arrive encoded.
        if (asks("GET /v4/spreadsheets/book/values/a%20b%2Fc?majorDimension=ROWS "))
            return LoopbackServer::answer(200, R"({"values":[["run","x"],["y"]]})");
        return LoopbackServer::answer(asks("GET ") ? 404 : 200, "{}");
    }
    Api::Answer keep() {
        return [this](const std::string& text) { answers.push_back(text); };
    }
    bool plays(const std::function<bool()>& until) {
        // Each look plays a frame first, since the answers come in while the scene runs.
        return eventually([&] { return scene.frames(), until(); });
    }

    static inline std::optional<ServiceAccount> account;
    std::string tokenAnswer = R"({"access_token":"s3cret","token_type":"Bearer","expires_in":3600})";
    std::vector<std::string> answers;
    TestScene scene;
    // Declared last and so destroyed first: the server calls answerTo, which reads the members
    // above.
    LoopbackServer server{[this](const std::string& request) { return answerTo(request); }};
};

TEST_F(SheetTool, ReadsSheetsWithATokenThatOpensslVerifies) {
    Api::requestSpreadsheet("book", {"1234567890", "missing"}, keep());
    ASSERT_TRUE(plays([&] { return !answers.empty(); }));
    // The shorter row is filled up to the width of the longest, and a tab follows each cell, the
    // empty one included.
    EXPECT_EQ(answers[0], "run\tx\t\ny\t\n");
    scene.expectError("[GoogleAPIController] Error: ");  // the missing one, although its answer names no error
    if (scene.logged("Error parsing sheet JSON:")) scene.expectError("Error parsing sheet JSON:");
    for (const char* secret : {"s3cret", "open-sesame"}) EXPECT_FALSE(scene.logged(secret));

    const std::string signIn = server.requests()[0];
    // The 10 is the length of "assertion=". What follows has three parts with dots between them:
    // header, claims and signature.
    const std::vector<std::string> parts = split(signIn.substr(signIn.find("assertion=") + 10), '.');
    const auto decoded = [](const std::string& part) {
        // The parts use the URL form of Base64, without padding. A part of 6 characters gets (4 -
        // 2) % 4 = 2 equals signs, one of 8 gets none.
        return *fromBase64(replaced(replaced(part, "-", "+"), "_", "/") + std::string((4 - part.size() % 4) % 4, '='));
    };
    ASSERT_EQ(parts.size(), 3u);
    EXPECT_THAT(decoded(parts[1]), testing::MatchesRegex(R"(."iss":"tool@example.org",.*"exp":[0-9]+,"iat":[0-9]+.)"));
    // The signature covers the first two parts as they were sent, still encoded and with the dot
    // between them.
    files::write(account->folder() + "/input", parts[0] + "." + parts[1]);
    files::write(account->folder() + "/signature", decoded(parts[2]));
    EXPECT_TRUE(account->openssl("dgst -sha256 -prverify key.pem -signature signature input"));

    Api::requestSpreadsheet("book", {}, keep());
    ASSERT_TRUE(plays([&] { return answers.size() == 2; }));
    EXPECT_EQ(answers[1], "");
}

TEST_F(SheetTool, PushesWithOneSignInAlsoWhileNoGamePlays) {
    scene.world.isPlaying = false;
    files::write(account->folder() + "/picture", "pixels");
    Api::createGooglePlayEdit("org.example/../x", keep());
    Api::uploadGooglePlayImage("app", "7", "de DE", "icon", account->folder() + "/picture", keep());
    Api::updateGooglePlayTrack("app", "7", "beta", "[1]", keep());
    Api::deleteGooglePlayImages("app", "7", "de", "icon", keep());
    // The file does not exist, so this call leaves an error, but no request and no answer.
    Api::uploadGooglePlayAPK("app", "7", account->folder() + "/nothing", keep());
    scene.expectError("there is no file");

    const std::pair<const char*, const char*> expected[] = {
        {"POST /androidpublisher/v2/applications/org.example%2F..%2Fx/edits ", "{}"},
        {"POST /upload/androidpublisher/v2/applications/app/edits/7/listings/de%20DE/icon?uploadType=media ", "pixels"},
        {"PUT /androidpublisher/v2/applications/app/edits/7/tracks/beta ", "[1]"},
        {"DELETE /androidpublisher/v2/applications/app/edits/7/listings/de/icon ", "{}"},
    };
    const std::vector<std::string> requests = server.requests();
    // One sign-in and four calls: the token is used again instead of being asked for each time.
    ASSERT_EQ(requests.size(), 5u);
    EXPECT_EQ(answers.size(), 4u);
    for (std::size_t i = 0; i < 4; ++i)
        EXPECT_TRUE(requests[i + 1].starts_with(expected[i].first) && requests[i + 1].ends_with(expected[i].second))
            << requests[i + 1];
}

TEST_F(SheetTool, ASignInThatBringsNoUsableTokenEndsThere) {
    scene.world.isPlaying = false;
    // The first answer has no token. The second has one, but with 300 seconds to live it is turned
    // down as well.
    for (const char* answer : {"{}", R"({"access_token":"s3cret","expires_in":300})"}) {
        tokenAnswer = answer;
        Api::createGooglePlayEdit("app", keep());
        scene.expectError("Error authenticating");
    }
    // One sign-in for each round, and no edit was asked for after either.
    EXPECT_EQ(server.requests().size(), 2u);
    EXPECT_TRUE(answers.empty());
    EXPECT_FALSE(scene.logged("s3cret"));

    EnvironmentController::addEnvironmentValueForKey("wrong", "certPassword");
    // With the wrong password there is no signature, so the text ends with the dot that would come
    // before it.
    EXPECT_TRUE(Api::createJWT({}).ends_with("."));
    scene.expectError("cannot sign");
}

TEST_F(SheetTool, WorkFromOtherThreadsGoesOnAfterAnError) {
    // Creates the controller on this thread before another one uses it.
    Api::Instance();
    scene.frames(2);
    // The join makes sure that all three calls are waiting before the next frame is played.
    std::thread([&] {
        Api::Call([&] { answers.push_back("second"); });
        Api::Call([](const Value&) { throw std::runtime_error("broken"); }, {});
        Api::Call([&](const Value& text) { answers.push_back(text.toText()); }, "first");
    }).join();
    scene.frames(2);
    scene.expectError("broken");
    // Calls that carry a value run before the plain one, although that was handed in first, and
    // the error between them stops neither.
    EXPECT_THAT(answers, testing::ElementsAre("first", "second"));
}

}  // namespace

}  // namespace game
