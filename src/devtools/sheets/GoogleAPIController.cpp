#include "devtools/sheets/GoogleAPIController.h"

#include <deque>
#include <mutex>

#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/World.h"
#include "engine/data/DeviceClock.h"
#include "foundation/collections/VJJSONParser.h"

namespace game {

COMPONENT(GoogleAPIController) {
    FIELD(authURI);
    FIELD(sheetsURI);
    FIELD(sheetsCommandAllValues);
}

namespace {

class WorkQueue {
public:
    void add(std::function<void()> work) {
        const std::lock_guard hold(lock_);
        waiting_.push_back(std::move(work));
    }
    void clear() {
        const std::lock_guard hold(lock_);
        waiting_.clear();
    }
    /// Work that is added while it runs has its turn, too.
    void runAll(const Object& host) {
        while (const auto work = take()) World::guarded(&host, "queued work", *work);
    }

private:
    std::optional<std::function<void()>> take() {
        const std::lock_guard hold(lock_);
        if (waiting_.empty()) return {};
        std::function<void()> first = std::move(waiting_.front());
        waiting_.pop_front();
        return first;
    }

    std::mutex lock_;
    std::deque<std::function<void()>> waiting_;
};

WorkQueue calls, functions;

}  // namespace

Ref<GoogleAPIController> GoogleAPIController::Instance() {
    static PerRun<Ref<GoogleAPIController>> instance;
    if (*instance) return *instance;
    World& world = World::current();
    Ref<SceneObject> home = world.find("GoogleAPIController");
    if (!home) home = world.find("ConfigurationController");
    instance = home ? home->component<GoogleAPIController>()
                    : Ref(world.add("GoogleAPIController").add<GoogleAPIController>());
    return *instance;
}

// --- Work from other threads

void GoogleAPIController::start() {
    calls.clear();
    functions.clear();
    run(drain());
}

Routine GoogleAPIController::drain() {
    for (;;) {
        co_await seconds(0.01f);
        calls.runAll(*this);
        functions.runAll(*this);
    }
}

void GoogleAPIController::Call(std::function<void(const Value&)> function, Value parameter) {
    calls.add([function = std::move(function), parameter = std::move(parameter)] { function(parameter); });
}

void GoogleAPIController::Call(std::function<void()> function) { functions.add(std::move(function)); }

// --- The token

bool GoogleAPIController::ready() const { return token && tokenExpiryTime > Time::now; }

void GoogleAPIController::whenReady(std::function<void()> go) {
    if (ready())
        go();
    else
        authenticate(nullptr, std::move(go));
}

void GoogleAPIController::makeRequest(const GoogleAPIRequest::Shared& request) {
    if (!ready()) return authenticate(request, nullptr);
    request->headers.emplace_back("Authorization", token->token_type + " " + token->access_token);
    request->send(nullptr);
}

void GoogleAPIController::authenticate(const GoogleAPIRequest::Shared& followUp, std::function<void()> done) {
    using namespace std::chrono;
    const auto now = duration_cast<std::chrono::seconds>(deviceClock().now().time_since_epoch());
    const std::string address = EnvironmentController::stringForKey("googleGenericAPIHost") + authURI;
    OrderedMap<std::string, std::string> claims;
    claims["iss"] = EnvironmentController::stringForKey("clientEmail");
    claims["scope"] = EnvironmentController::stringForKey("scope");
    claims["aud"] = address;
    claims["exp"] = std::to_string((now + 1h).count());
    claims["iat"] = std::to_string(now.count());

    GoogleAPIRequest request(address, [this, done](Text answer, bool success, const GoogleAPIRequest::Shared& next) {
        log::info("[GoogleAPIController] Got auth req back");
        if (!success) return log::error("[GoogleAPIController] Error authenticating: " + answer);
        if (!takeToken(answer)) return;
        if (done) done();
        if (next) makeRequest(next);
    });
    request.method = HttpMethod::POST;
    request.headers = {{"Content-Type", "application/x-www-form-urlencoded"}};
    request.postFields = {{"grant_type", "urn:ietf:params:oauth:grant-type:jwt-bearer"},
                          {"assertion", createJWT(claims)}};
    request.answerIsSecret = true;
    log::info("[GoogleAPIController] Sending auth req");
    request.send(followUp);
}

bool GoogleAPIController::takeToken(Text answer) {
    constexpr double kDroppedEarlyBy = 300, kLongestLife = 1e9;  // seconds
    bool isJson = false;
    const JsonValue fields = VJJSONParser::JsonDecode(answer, isJson);
    const std::string* access = fields["access_token"].as<std::string>();
    const std::string* kind = fields["token_type"].as<std::string>();
    const double* life = fields["expires_in"].as<double>();
    if (!access || access->empty() || !life || *life <= kDroppedEarlyBy) {
        log::error("[GoogleAPIController] Error authenticating: the answer holds no token, or one that is due already");
        return false;
    }
    token = GoogleAuthToken{*access, kind ? *kind : "", int(std::min(*life, kLongestLife))};
    tokenExpiryTime = Time::now + token->expires_in - kDroppedEarlyBy;
    return true;
}

}  // namespace game
