/*
 * Lets the autoplayer play against a local server that fails in nine ways, and checks that
 * settings, game list and analytics events survive and that memory stays within bounds. The server
 * is good at first, so that the game has something to lose, then bad for the length of the run,
 * and finally good again, so that the waiting events can arrive. Each connection is served by a
 * task of its own; the counter and the mood are therefore atomic, and the events are guarded by a
 * lock.
 */
#include <sys/socket.h>
#include <time.h>
#include <unistd.h>

#include <atomic>
#include <fstream>
#include <future>
#include <mutex>

#include "devtools/sheets/GoogleAPIController.h"
#include "devtools/sheets/ServiceAccount.h"
#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "services/OnlineGame.h"
#include "services/analytics/EventBacklog.h"
#include "services/feed/MoreGamesInterface.h"
#include "services/support/SendSupportDataPanel.h"
#include "toolkit/io/net/Socket.h"

namespace game {
namespace {

/// One server for all that the game asks for. While it is in a bad mood, each request meets the next kind of trouble.
class MoodyServer {
public:
    std::atomic<bool> isGood = true;

    ~MoodyServer() { isGood = true; }  // requests that it keeps waiting must end first

    std::string host() const { return hostOf(server_); }
    /// How often each event was taken, by its number "ic".
    std::map<int, int> eventsTaken() {
        const std::lock_guard hold(lock_);
        return eventsTaken_;
    }
    int troubles() const { return troubles_; }

private:
    using Trouble = void (MoodyServer::*)(int socket, const std::string& path);

    void serve(int socket) {
        const std::string request = LoopbackServer::receiveRequest(socket);
        if (request.empty()) return void(::close(socket));
        const std::vector<std::string> parts = split(request, ' ');
        const std::string path = parts.size() > 1 ? parts[1] : "/";
        static constexpr Trouble kinds[] = {&MoodyServer::dawdle, &MoodyServer::hangUp,  &MoodyServer::redirect,
                                            &MoodyServer::babble, &MoodyServer::endless, &MoodyServer::refuse,
                                            &MoodyServer::limit,  &MoodyServer::silent,  &MoodyServer::sayNothing};
        // The counter moves on only in a bad mood, so it both numbers the troubles and picks the
        // next kind: 0 is dawdle, 8 sayNothing, and 9 dawdle again.
        const Trouble trouble = isGood ? &MoodyServer::help : kinds[troubles_++ % std::size(kinds)];
        // A batch counts as taken when the answer starts with status 200, even if the rest is cut
        // off or nonsense. After 302, 500, 429 or no answer at all the game has to send it again.
        // The check at the end that each event came once depends on this division.
        const bool takes = trouble != &MoodyServer::redirect && trouble != &MoodyServer::refuse &&
                           trouble != &MoodyServer::limit && trouble != &MoodyServer::silent;
        // Counted before the answer goes out, so the game cannot learn of a success that is not
        // yet recorded.
        if (takes && path == "/events") take(bodyOf(request));
        (this->*trouble)(socket, path);
        ::shutdown(socket, SHUT_WR);
        ::close(socket);
    }
    void take(const std::string& batch) {
        const JsonValue events = jsonOf(batch);
        const std::lock_guard hold(lock_);
        for (const JsonValue& event : *events["event"].as<JsonValue::List>())
            ++eventsTaken_[int(*event["ic"].as<double>())];
    }
    static bool send(int socket, const std::string& text) {
        // Without MSG_NOSIGNAL, writing to a connection that the game has closed would raise
        // SIGPIPE and end the whole test. A partial write counts as a failure too.
        return ::send(socket, text.data(), text.size(), MSG_NOSIGNAL) == ssize_t(text.size());
    }

    void help(int socket, const std::string& path) { send(socket, LoopbackServer::answer(200, goodAnswer(path))); }
    void dawdle(int socket, const std::string& path) {
        // One byte a millisecond, so a full 200 bytes take at least 0.2 s. Whatever is longer than
        // that is cut off.
        for (const char letter : LoopbackServer::answer(200, goodAnswer(path)).substr(0, 200)) {
            if (!send(socket, {letter})) return;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // Promises 1000 bytes, sends 4 and hangs up.
    void hangUp(int socket, const std::string&) { send(socket, "HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nhalf"); }
    void redirect(int socket, const std::string&) {
        send(socket, LoopbackServer::answer(302, "", "Location: " + host() + "/login\r\n"));
    }
    void babble(int socket, const std::string&) { send(socket, LoopbackServer::answer(200, "<html>Log in!</html>")); }
    void sayNothing(int socket, const std::string&) { send(socket, LoopbackServer::answer(200, "")); }
    void endless(int socket, const std::string&) {
        // Pieces of 1 MB with no length announced, up to 4000 of them. A client that kept all it
        // received would soon break the limit of 64 MB checked below. The loop ends early when the
        // client leaves or the mood improves.
        static const std::string piece(1 << 20, 'x');
        send(socket, "HTTP/1.1 200 OK\r\n\r\n");
        for (int i = 0; i < 4000 && !isGood && send(socket, piece);) ++i;
    }
    // The body looks like a valid setting. Were it read in spite of the 500, coins would fall to 1
    // and the check for at least 300 would fail.
    void refuse(int socket, const std::string&) { send(socket, LoopbackServer::answer(500, "coins\t1")); }
    void limit(int socket, const std::string&) { send(socket, LoopbackServer::answer(429, "")); }
    void silent(int socket, const std::string&) {
        char letter;
        // A result of 0 means that the client has closed its side. While it merely waits, the call
        // returns -1 at once, and peeking leaves any data in place.
        const auto hasLeft = [&] { return ::recv(socket, &letter, 1, MSG_PEEK | MSG_DONTWAIT) == 0; };
        while (!isGood && !hasLeft()) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }

    std::string goodAnswer(const std::string& path) const {
        // The value grows with the troubles: 300 before the first, 325 after 25. So the test can
        // tell a fresh answer from an old one.
        if (path == "/settings") return "coins\t" + std::to_string(300 + troubles_) + "\n";
        if (path == "/submit") return R"({"Code":200})";
        if (path == "/sheets/oauth2/v4/token") return R"({"access_token":"x","token_type":"Bearer","expires_in":3600})";
        if (path.starts_with("/sheets/")) return R"({"sheets":[],"values":[["cell"]]})";
        if (path.ends_with(".json")) return R"({"games":[{"title":"A","logo":"a.png"},{"title":"B","logo":"b.png"}]})";
        // All other paths, /events among them, get an empty body; there the status alone is the
        // answer.
        if (!path.starts_with("/img/")) return "";
        const std::vector<std::uint8_t> png = Picture(8, 6, {240, 120, 60}).png();
        return {png.begin(), png.end()};
    }

    std::atomic<int> troubles_ = 0;
    std::mutex lock_;
    std::map<int, int> eventsTaken_;
    // Destroying a future from std::async waits for its task. Being declared after the lock and
    // the map, the conversations end before the fields they use are gone.
    std::vector<std::future<void>> conversations_;
    // Declared last, so it starts once all that its callback uses exists, and is destroyed first.
    // Each request gets a thread of its own, so one that is kept waiting does not hold up the
    // rest.
    const LoopbackServer server_{[this](int socket) {
        std::erase_if(conversations_, [](const auto& each) {  // else their stacks look like memory of the game's
            return each.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        conversations_.push_back(std::async(std::launch::async, [this, socket] { serve(socket); }));
    }};
};

/// In megabytes.
int memoryInUse() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    // The second number in statm is the resident size in pages: 25600 pages of 4096 bytes make 100
    // MB.
    return int(resident * ::sysconf(_SC_PAGESIZE) >> 20);
}

double milliseconds(clockid_t clock) {
    timespec time;
    ::clock_gettime(clock, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}

struct BadNetworkTest : OnlineGame {
    // The answers are ignored here; the test looks at what the game has kept instead.
    void askForEverything() {
        remoteSettings().refresh();
        MoreGamesInterface::Refresh([](bool) {});
        const SceneObject& support = game->interfacePanels->panelWithName("SupportDataPanel")->object();
        support.component<SendSupportDataPanel>()->sendSupportData();
        GoogleAPIController::requestSpreadsheet("book", {"0"}, [](const std::string&) {});
    }
};

/// The autoplayer plays for so many seconds of game. It is too long for a test among others: tests/runs starts it.
TEST_F(BadNetworkTest, DISABLED_CostsNeitherTheGameNorWhatItKeeps) {
    // Seconds of game time. The default of 300 gives 30 rounds of requests, one every 10 s.
    const char* length = std::getenv("LENGTH");
    const double end = length ? std::atof(length) : 300;
    const ServiceAccount account;
    // Bound to a port but never read, so questions about the time go unanswered throughout the
    // run.
    const Tessera::Socket deafTimeServer = Tessera::Socket::open(SOCK_DGRAM);
    deafTimeServer.bind(0);
    const std::string timeServer = "127.0.0.1:" + std::to_string(deafTimeServer.localPort());
    MoodyServer server;
    const std::string host = server.host(), settings = host + "/settings", events = host + "/events";
    launch({{"startAutoPlayerAutomatically", "yes"},
            {"remoteSettingsURL", settings.c_str()},
            {"vorlan_analytics_on", "1"},
            {"vorlan_analytics_url", events.c_str()},
            {"moreGamesProdHost", host.c_str()},
            {"supportHost", host.c_str()},
            {"connectivityCheckURL", host.c_str()},
            {"CloudTimeNTPServer1", timeServer.c_str()}});
    account.use(host + "/sheets/");
    // Both good answers must have arrived before the mood turns, or there would be nothing whose
    // survival could be checked.
    ASSERT_TRUE(playUntil(*scene, [] { return remoteSettings().getInt("coins") == 300; }));
    ASSERT_TRUE(playUntil(*scene, [] { return MoreGamesInterface::GetEntityList().size() == 2; }));

    // From here on, any logged error fails the test unless its text names the spreadsheet tool.
    log::listen([](log::Channel channel, const std::string& text) {
        const bool isTheTools = text.find("GoogleAPIController") != text.npos;  // it tells its user all that fails
        if (channel == log::Channel::error && !isTheTools) ADD_FAILURE() << text;
    });
    server.isGood = false;
    const int memoryBefore = memoryInUse();
    int memoryHalfway = 0, mostMemory = 0;
    double longestFrame = 0, mostWork = 0;
    for (double asked = Time::now, start = Time::now; Time::now < start + end;) {
        if (Time::now >= asked) asked += 10, askForEverything();
        // The first clock also counts the time a frame spends waiting, the second only the work of
        // this thread. Together they tell a blocked frame from a busy one.
        const double begun = milliseconds(CLOCK_MONOTONIC), workBefore = milliseconds(CLOCK_THREAD_CPUTIME_ID);
        scene->frames();
        longestFrame = std::max(longestFrame, milliseconds(CLOCK_MONOTONIC) - begun);
        mostWork = std::max(mostWork, milliseconds(CLOCK_THREAD_CPUTIME_ID) - workBefore);
        mostMemory = std::max(mostMemory, memoryInUse());
        // Stays at the peak of the first half. Printed beside the overall peak, it shows whether
        // memory kept growing or levelled off.
        if (Time::now < start + end / 2) memoryHalfway = mostMemory;
    }
    EXPECT_GE(remoteSettings().getInt("coins"), 300) << "only a slow answer is a good one";
    EXPECT_EQ(MoreGamesInterface::GetEntityList().size(), 2u);
    EXPECT_GT(server.troubles(), 20);
    EXPECT_LT(mostMemory, memoryBefore + 64) << "what is under way, and landscapes seen for the first time";
    std::printf(
        "%d troubles; %d MB at first, at most %d in the first half and %d in all, %d at the end; "
        "the longest frame took %.0f ms, the most work in one %.0f\n",
        server.troubles(), memoryBefore, memoryHalfway, mostMemory, memoryInUse(), longestFrame, mostWork);

    server.isGood = true;
    remoteSettings().refresh();
    // The sum is worked out anew on each try, and only an answer given after the last trouble can
    // match it.
    ASSERT_TRUE(playUntil(*scene, [&] { return remoteSettings().getInt("coins") == 300 + server.troubles(); }));
    // Opened afresh from the data folder each time, so it shows what is really still stored there.
    const auto backlog = [] { return EventBacklog(dataFolder() / ".analytics").isEmpty(); };
    ASSERT_TRUE(playUntil(*scene, backlog));
    int number = 0;
    // The map is sorted by event number, so counting along finds gaps: if 4 were missing, 5 would
    // be compared with 4. Afterwards number holds how many events there were.
    for (const auto& [event, times] : server.eventsTaken()) {
        EXPECT_EQ(event, ++number) << "one was lost";
        EXPECT_EQ(times, 1) << "event " << event;
    }
    EXPECT_GT(number, 5);
}

}  // namespace
}  // namespace game
