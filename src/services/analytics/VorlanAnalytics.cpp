/*
 * Turns game events into JSON and posts them to a server in batches. queueCustomEvent adds to a
 * queue in memory, storeQueue moves that to the EventBacklog on the disk, and EventUploadLoop
 * posts the oldest batch through upload when shouldSend agrees. upload removes a batch only after
 * the server has taken it; after failures the pauses grow along the Fibonacci numbers. begin opens
 * the backlog and starts the loop, so nothing is stored or sent before it.
 */
#include "services/analytics/VorlanAnalytics.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <random>
#include <stdexcept>
#include <utility>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/data/DataFolder.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/net/WebRequests.h"
#include "engine/services/Attribution.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"
#include "services/ServiceTexts.h"
#include "store/CloudTime.h"
#include "store/SaturatedSum.h"

namespace game {

COMPONENT(VorlanAnalytics) { MESSAGE(applicationPaused); }

namespace {

// Installed games hold values under these keys. With another key for the sent flag the install
// event would go out again, and with another one for the ID the player would count as a new
// installation.
constexpr const char* installEventCountKey = "vorlan_analytics_iec_key";
constexpr const char* hasSentInstallEventKey = "vorlan_analytics_ie_key";
constexpr const char* installIDKey = "vorlan_analytics_iid_key";
constexpr const char* persistentEventStoreKey = "vorlan_analytics_pes";
constexpr const char* persistentEventsToSendKey = "vorlan_analytics_pets";
constexpr const char* installEventName = "vorlan_analytics_install";

/// One event that the server cannot read would hold up all behind it: so no broken UTF-8 either.
std::string wireText(const std::string& text) { return *VJJSONParser::JsonEncode(toUtf8(toUtf16(text))); }

/// The server takes only flags and plain whole numbers without quotes.
struct WireValue {
    std::string operator()(bool flag) const { return flag ? "true" : "false"; }
    std::string operator()(int number) const { return std::to_string(number); }
    // Unlike an int, a 64-bit number goes out as text: 5 becomes "5" with its quotes.
    std::string operator()(std::int64_t number) const { return wireText(std::to_string(number)); }
    std::string operator()(float number) const { return wireText(toText(number)); }
    std::string operator()(double number) const { return wireText(toText(number)); }
    std::string operator()(const std::string& text) const { return wireText(text); }
    std::string operator()(const Analytics::Choice& choice) const { return wireText(choice.name); }
};

std::string wireMembers(const Analytics::Data& data) {
    std::string text;
    // The members come without braces, so that queueCustomEvent can put the "p" object behind
    // those of the head.
    for (const auto& [key, value] : data)
        text += (text.empty() ? "" : ",") + wireText(key) + ':' + std::visit(WireValue(), value);
    return text;
}

/// The objects of a list without its brackets.
std::vector<std::string> objectsIn(const std::string& list) {
    // Finds the outermost objects by counting braces. In [{"a":{"b":1}},{"c":"}"}] the depth goes
    // 1, 2, 1, 0 for the first object, and the brace within the text of the second is not counted.
    // An object that is cut off at the end never gets back to 0 and is left out.
    std::vector<std::string> objects;
    bool isText = false;
    int depth = 0;
    std::size_t begin = 0;
    for (std::size_t i = 0; i < list.size(); ++i) {
        // The character after a backslash is skipped, so an escaped quote does not end the text.
        if (isText && list[i] == '\\')
            ++i;
        else if (list[i] == '"')
            isText = !isText;
        else if (!isText && list[i] == '{' && depth++ == 0)
            begin = i;
        else if (!isText && list[i] == '}' && --depth == 0)
            objects.push_back(list.substr(begin, i + 1 - begin));
    }
    return objects;
}

std::string wireTime(CloudTime::Time time) {
    const std::time_t second = std::chrono::system_clock::to_time_t(time);
    std::tm parts{};
    char text[32];
    // strftime fills the buffer and returns its length before the string is built from both. The
    // time is UTC, though the text has no mark for the zone.
    return {text, std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%S", gmtime_r(&second, &parts))};
}

}  // namespace

VorlanAnalytics& VorlanAnalytics::instance() {
    static PerRun<Ref<VorlanAnalytics>> sharedInstance;
    // The component is searched for once and then remembered; if the reference has become empty,
    // the search is repeated.
    if (!*sharedInstance) sharedInstance = findComponent<VorlanAnalytics>();
    if (!*sharedInstance) throw std::runtime_error("[VorlanAnalytics] Can't find VorlanAnalytics in scene");
    return **sharedInstance;
}

// --- The start

void VorlanAnalytics::begin() {
    // The order matters. The backlog must be open before the old events move into it, and the
    // session and the IDs must be known before the install event, since every event carries them.
    // The loop starts last.
    readRemoteSettings();
    listening_ = remoteSettings().whenUpdated([this] { readRemoteSettings(); });
    backlog_.emplace(dataFolder() / ".analytics");
    takeOverOldBacklog();
    startSession();
    identify();
    if (preferences().getInt(hasSentInstallEventKey) == 0) {
        ZDebug::Log("[VorlanAnalytics] SendInstallEvent");
        queueInstallEvent();
        preferences().setInt(hasSentInstallEventKey, 1);
    }
    run(EventUploadLoop());
}

void VorlanAnalytics::readRemoteSettings() {
    const RemoteSettings& remote = remoteSettings();
    // The value from the environment applies where the remote settings have none.
    const auto text = [&](const char* key) { return remote.getText(key, EnvironmentController::stringForKey(key)); };
    analyticsAddress = text("vorlan_analytics_url");
    publicCredsKey = text("vorlan_analytics_public_credentials");
    wifiBatchCount = remote.getInt("vorlan_analytics_wifi_batch_count", 10);
    wifiBatchTimer = remote.getFloat("vorlan_analytics_wifi_batch_timer", 120);
    carrierBatchCount = remote.getInt("vorlan_analytics_carrier_batch_count", 5);
    carrierBatchTimer = remote.getFloat("vorlan_analytics_carrier_batch_timer", 120);
    // The upper bound keeps the conversion to milliseconds in applicationPaused well within 64
    // bits: 1e6 minutes are 6e10 milliseconds.
    sessionTimeInMinutes = std::clamp(remote.getFloat("vorlan_analytics_sessionTimeInMinutes", 15), 0.0f, 1e6f);
    priorityEventCount = remote.getInt("vorlan_analytics_priority_event_count", 3);
    // At least 1, and at most a day. This also bounds how far the Fibonacci numbers in upload can
    // grow.
    maxCooldownTimer = std::clamp(remote.getInt("vorlan_analytics_max_cooldown_timer", 120), 1, 24 * 3600);
}

void VorlanAnalytics::takeOverOldBacklog() {
    std::vector<std::string> events = objectsIn(preferences().getText(persistentEventStoreKey));
    backlog_->take(events);
    // take leaves in the list what it could not write. The old text is then kept, and the next
    // start tries again.
    if (!events.empty()) return;
    preferences().remove(persistentEventStoreKey);
    preferences().remove(persistentEventsToSendKey);
}

void VorlanAnalytics::startSession() {
    // This is the number of the next event, not of those already queued, so a session begins with
    // 1.
    sessionEventCount = 1;
    sessionID = std::int32_t(std::random_device()());
}

void VorlanAnalytics::identify() {
    // The ID is made once and then read back from the preferences, so it stays the same from one
    // start to the next.
    if (preferences().getText(installIDKey).empty()) preferences().setText(installIDKey, newGuid());
    installID = preferences().getText(installIDKey);
    installEventCount = preferences().getInt(installEventCountKey, 1);
    if (platformFacts().deviceId != "n/a") deviceID = platformFacts().deviceId;
    // The answer may come later than the first events, which then carry advertiserID as it was
    // when they were queued. The component may also be gone by then.
    attribution().askAdvertisingId([self = Ref(*this)](const std::string& id, const std::string& error) {
        if (self) self->advertiserID = id;
        if (!error.empty()) ZDebug::Log(error);
    });
}

void VorlanAnalytics::queueInstallEvent() {
    using Choice = Analytics::Choice;
    constexpr int kNeverSleeps = -1;
    const PlatformFacts& device = platformFacts();
    queueCustomEvent(installEventName, {{"game", EnvironmentController::stringForKey("bundleIdentifier")},
                                        {"internet", Choice{nameOf(device.network)}},
                                        {"platform", Choice{nameOf(device.platform)}},
                                        {"installMode", Choice{device.editor ? "Editor" : "Store"}},
                                        {"version", EnvironmentController::stringForKey("bundleVersion")},
                                        {"batteryLevel", device.batteryLevel},
                                        {"batteryStatus", Choice{device.charging ? "Charging" : "Discharging"}},
                                        {"deviceModel", device.deviceModel},
                                        {"deviceName", device.deviceName},
                                        {"operatingSystem", device.operatingSystem},
                                        {"processorCount", device.processorCount},
                                        {"processorFrequency", device.processorFrequency},
                                        {"systemMemorySize", device.memory},
                                        {"dpi", device.dpi},
                                        {"screenWidth", device.screenWidth},
                                        {"screenHeight", device.screenHeight},
                                        {"sleepTimeout", kNeverSleeps}});
}

// --- Events

void VorlanAnalytics::queueCustomEvent(const std::string& eventName, const Analytics::Data& eventData) {
    const std::string head = wireMembers({{"t", eventName},
                                          {"sc", sessionEventCount},
                                          {"ic", installEventCount},
                                          {"time", wireTime(CloudTime::UtcTime())},
                                          {"ot", CloudTime::IsReady()},
                                          {"inid", installID},
                                          {"adid", advertiserID},
                                          {"did", deviceID},
                                          {"sid", sessionID}});
    // Gives {"t":...,"p":{...}}. Even with empty data the text ends with "}}", by which
    // EventBacklog::oldest knows a whole event. It must also hold no line break, since the backlog
    // splits its files there.
    eventQueue.push_back('{' + head + ",\"p\":{" + wireMembers(eventData) + "}}");
    ++sessionEventCount;
    // Goes on over all sessions and starts, unlike sessionEventCount, and stops at the greatest
    // int instead of overflowing.
    installEventCount = saturatedSum(installEventCount, 1);
    preferences().setInt(installEventCountKey, installEventCount);
}

/// A game that is left may never run again. A player who is back soon goes on with the same session.
void VorlanAnalytics::applicationPaused(bool paused) {
    const std::chrono::milliseconds now = deviceClock().uptime();  // the game's own time stands still meanwhile
    if (paused) {
        storeQueue();
        preferences().save();
        // With 15 minutes the threshold lies 900,000 milliseconds ahead. A player who returns
        // before it keeps sessionID, and the session's event numbers go on.
        nextSessionThreshold = now + std::chrono::milliseconds(std::int64_t(60'000 * sessionTimeInMinutes));
    } else if (now > nextSessionThreshold) {
        startSession();
    }
}

// --- Sending

Routine VorlanAnalytics::EventUploadLoop() {
    for (;;) {
        // Read before upload, which may already raise it for the next round. The pause is thus the
        // one that upload names in its log.
        const int cooldown = fibonacciNumber1;
        // Must be asked before storeQueue, which empties the queue whose length batchIsDue
        // compares with the batch count.
        const bool sends = shouldSend();
        storeQueue();  // also before a post: the game may end during it
        if (sends) co_await upload();
        // However long the pause, what happens in it is on the disk a second later.
        for (int second = 1;; ++second) {
            co_await seconds(1);
            // With a cooldown of 3, the queue is stored after the first and second second; after
            // the third the loop ends, and the next round stores it at its start.
            if (second >= std::min(cooldown, maxCooldownTimer)) break;
            storeQueue();
        }
    }
}

bool VorlanAnalytics::shouldSend() const {
    // Without an address or a network the events just gather in the backlog.
    if (analyticsAddress.empty() || platformFacts().network == Network::none) return false;
    return platformFacts().network == Network::mobile ? shouldSendIfOnMobileData() : shouldSendIfOnWifi();
}

bool VorlanAnalytics::batchIsDue(int batchCount, float batchTimer) const {
    if (eventQueue.empty() && backlog_->isEmpty()) return false;
    // One reason is enough. With a priorityEventCount of 3, the first event of a session makes a
    // post due, since the next number is 2, but the second no longer does, as 3 is not below 3.
    // The length of the queue counts only events that have not been moved to the disk yet.
    return lastPostFailed_ || backlog_->holdsAFullBatch() || sessionEventCount < priorityEventCount ||
           int(eventQueue.size()) >= batchCount || lastUploadCheck + batchTimer < Time::now;
}

Routine VorlanAnalytics::upload() {
    lastUploadCheck = Time::now;
    const EventBacklog::Batch batch = backlog_->oldest();
    // The backlog can be empty here although a post was due, for instance when the queue could not
    // be written.
    if (batch.events.empty()) co_return;
    const auto answer = webRequests().send(GetEventWebRequest(batch.events));
    ZDebug::Log("[VorlanAnalytics] Sending event");
    // Waits frame by frame and stores new events once a second. They may land in the very file
    // being sent, which is why remove cuts off only the size that was read.
    for (double stored = Time::now; !answer->done; co_await nextFrame())
        if (Time::now - stored >= 1) stored = Time::now, storeQueue();

    // Any status from 200 to 299 counts, so 204 does as well. With any other the batch stays in
    // the backlog and is sent again.
    const bool isTaken = answer->status / 100 == 2;  // even if the rest of the answer got lost: nobody reads it
    lastPostFailed_ = !isTaken;
    if (lastPostFailed_) {
        const int cooldown = fibonacciNumber1;
        ZDebug::LogError(answer->error);
        // From 1 and 1 the pauses are 1, 1, 2, 3, 5, 8 and so on. With a maximum of 120 they stop
        // growing at 144, which EventUploadLoop cuts to 120, so the sum cannot overflow.
        if (cooldown < maxCooldownTimer)
            fibonacciNumber1 = std::exchange(fibonacciNumber2, cooldown + fibonacciNumber2);
        ZDebug::Log("Unable to connect, Will try again in ", cooldown, " seconds. (max of ", maxCooldownTimer,
                    " seconds)");
    } else {
        ZDebug::Log("[VorlanAnalytics] Successfully submitted!");
        backlog_->remove(batch);
        // One success brings the pause back to a second.
        fibonacciNumber1 = fibonacciNumber2 = 1;
    }
}

WebRequest VorlanAnalytics::GetEventWebRequest(const std::string& payload) const {
    WebRequest request{.url = analyticsAddress,
                       .method = "POST",
                       .headers = {{"Content-Type", "application/json"}},
                       .body = wrapedPayload(payload),
                       .sizeLimit = 1 << 16};
    // Without a key the header is left out instead of being sent empty.
    if (!publicCredsKey.empty()) request.headers.emplace_back("Authorization", publicCredsKey);
    ZDebug::Log("[VorlanAnalytics] Payload: ", request.body);
    return request;
}

/// With the number of the next event: no other may ever have the same.
void VorlanAnalytics::storeQueue() {
    // A pause can reach applicationPaused before begin has opened the backlog; the events then
    // wait in the queue.
    if (!backlog_) return;
    // Events that could not be written stay in eventQueue and are tried again with the next call.
    backlog_->take(eventQueue);
    preferences().saveBehind();
}

}  // namespace game
