#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// One registration.
struct Notification {
    using Action = std::function<void(const Value&)>;
    using SimpleAction = std::function<void()>;

    Ref<SceneObject> theObject;  // the owner: the key for taking it away again
    Action theAction;
    SimpleAction theSimpleAction;

    void send(const Value& notificationObject) const;
};

/// The one event bus of the game. Names match without regard to letter case. A post returns when every observer has
/// run, in the order of their registration.
class NotificationServer {
public:
    static NotificationServer& instance();

    /// Registers a method of a component; what is posted reaches it if it takes an argument:
    /// `addObserver(*this, "GameOverNotification", &Turret::stopFiring)`. Once the component is gone, nothing is
    /// called.
    template <class T, class Owner, class Result, class... Argument>
    void addObserver(T& observer, std::string_view notificationMessage, Result (Owner::*method)(Argument...)) {
        addObserver(
            &observer.object(), notificationMessage,
            [self = Ref<T>(observer), method](const Value& value) {
                if (T* target = self) engine::detail::invoke(*target, method, value);
            },
            nullptr);
    }
    /// Registers a function with or without an argument. What it holds must be a Ref where it can be destroyed.
    template <class Callback>
    requires std::is_invocable_v<Callback&, const Value&> || std::is_invocable_v<Callback&>
    void addObserver(SceneObject* owner, std::string_view notificationMessage, Callback callback) {
        if constexpr (std::is_invocable_v<Callback&, const Value&>)
            addObserver(owner, notificationMessage, Notification::Action(std::move(callback)), nullptr);
        else
            addObserver(owner, notificationMessage, nullptr, Notification::SimpleAction(std::move(callback)));
    }
    void addObserver(SceneObject* owner, std::string_view notificationMessage, Notification::Action action,
                     Notification::SimpleAction simpleAction);
    void removeObserver(SceneObject* owner, std::string_view notificationMessage);

    /// An error in an observer reaches the poster; the observers after it are then not called.
    void postNotification(std::string_view notificationMessage, const Value& notificationObject = {});
    void clearAllNotifications() { notifications.clear(); }
    void dumpListForNotification(std::string_view notificationMessage);
    /// Posted, without anything, after the next post that somebody observes.
    void AddToThreadSafeNotificationQueue(std::string notification);

private:
    struct HashWithoutCase {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const;
    };
    struct EqualWithoutCase {
        using is_transparent = void;
        bool operator()(std::string_view a, std::string_view b) const;
    };
    // A post goes over the list as it was: whoever changes a list that is being walked changes a copy.
    using List = std::shared_ptr<std::vector<Notification>>;
    static std::vector<Notification>& changeable(List& list);

    std::unordered_map<std::string, List, HashWithoutCase, EqualWithoutCase> notifications;
    std::deque<std::string> threadSafeNotificationQueue;
};

/// Tells all who observe that name.
inline void post(std::string_view notification, const Value& payload = {}) {
    NotificationServer::instance().postNotification(notification, payload);
}

}  // namespace game
