/*
 * Delivers named events to registered callbacks. A map leads from each name to a shared list of
 * registrations; adding and removing edit that list, and a post walks it. A post holds its own
 * share of the list, which makes an edit from inside a callback work on a copy. Names in the queue
 * wait for a post that finds its name in the map, and go out after it.
 */
#include "foundation/NotificationServer.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/draw/ScreenWatch.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

// Only A to Z are changed, so 'Q' becomes 'q', while any other byte has to match exactly.
char withoutCase(char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; }

PerRun<std::shared_ptr<NotificationServer>> sharedServer;

}  // namespace

// Folds letters just as EqualWithoutCase does. The map needs equal keys to have equal hashes, or
// "GameOver" would not find "gameover".
std::size_t NotificationServer::HashWithoutCase::operator()(std::string_view text) const {
    std::size_t hash = 14695981039346656037u;
    for (const char c : text) hash = (hash ^ std::size_t(withoutCase(c))) * 1099511628211u;
    return hash;
}

bool NotificationServer::EqualWithoutCase::operator()(std::string_view a, std::string_view b) const {
    return std::ranges::equal(a, b, {}, withoutCase, withoutCase);
}

void Notification::send(const Value& notificationObject) const {
    if (theAction) theAction(notificationObject);
    if (theSimpleAction) theSimpleAction();
}

NotificationServer& NotificationServer::instance() {
    if (!*sharedServer) {
        sharedServer = std::make_shared<NotificationServer>();
        // The engine knows nothing of this bus: what it has to tell everybody is passed on here.
        if (World::exists()) World::current().get<ScreenWatch>().sizeChanged = [] { post("ScreenResolutionChanged"); };
    }
    return **sharedServer;
}

std::vector<Notification>& NotificationServer::changeable(List& list) {
    // More than one holder means that a post is walking this list. Growing it in place could move
    // the items under that loop.
    if (list.use_count() > 1) list = std::make_shared<std::vector<Notification>>(*list);
    return *list;
}

void NotificationServer::addObserver(SceneObject* owner, std::string_view notificationMessage,
                                     Notification::Action action, Notification::SimpleAction simpleAction) {
    if (!World::current().isPlaying) return;
    auto found = notifications.find(notificationMessage);
    if (found == notifications.end())
        found = notifications.emplace(notificationMessage, std::make_shared<std::vector<Notification>>()).first;
    changeable(found->second).push_back({owner, std::move(action), std::move(simpleAction)});
}

void NotificationServer::removeObserver(SceneObject* owner, std::string_view notificationMessage) {
    if (!World::current().isPlaying) return;
    const auto found = notifications.find(notificationMessage);
    if (found == notifications.end()) return;
    const auto isOwned = [&](const Notification& each) { return each.theObject == owner; };
    // Looks first, so that a list being walked is not copied when there is nothing to remove. An
    // observer removed during a post is still called by that post.
    if (std::ranges::any_of(*found->second, isOwned)) std::erase_if(changeable(found->second), isOwned);
}

void NotificationServer::postNotification(std::string_view notificationMessage, const Value& notificationObject) {
    const auto found = notifications.find(notificationMessage);
    if (found == notifications.end()) return;
    {
        // The block ends this hold before the queue is served, so later edits need no copy on its
        // account.
        const List asItIsNow = found->second;
        for (const Notification& each : *asItIsNow) each.send(notificationObject);
    }
    if (threadSafeNotificationQueue.empty()) return;
    const std::string next = std::move(threadSafeNotificationQueue.front());
    threadSafeNotificationQueue.pop_front();
    // Each post takes one name, and the nested post takes the next. With A and B queued, an
    // observed A brings B along; an A missing from the map is used up and B stays for a later
    // post.
    postNotification(next);
}

void NotificationServer::dumpListForNotification(std::string_view notificationMessage) {
    const auto found = notifications.find(notificationMessage);
    // A name whose observers were all removed keeps its empty list, so it logs nothing and does
    // not throw.
    if (found == notifications.end())
        throw std::out_of_range("nobody ever observed " + std::string(notificationMessage));
    for (const Notification& each : *found->second)
        ZDebug::LogPink("############### ", each.theObject->name, " ", notificationMessage);
}

void NotificationServer::AddToThreadSafeNotificationQueue(std::string notification) {
    threadSafeNotificationQueue.push_back(std::move(notification));
}

}  // namespace game
