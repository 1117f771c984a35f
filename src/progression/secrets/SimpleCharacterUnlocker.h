#pragma once
#include <string>
#include <vector>

#include "foundation/NotificationServer.h"

namespace game {

/// A deed that earns a secret pilot. It listens while one of its pilots flies and its own is still locked. Success only
/// names the pilot in the save: the offer after the flight hands him over. Each needs an object of its own, as
/// observers are taken away by object.
class SimpleCharacterUnlocker : public Component {
public:
    std::string unlockCharacterID;
    std::vector<std::string> playableCharacters;  // in lower case; their gold forms count too
    bool useAnyCharacter = false;                 // then the list says nothing
    bool unlockerIsActive = false;

    void start() override;

    virtual void activateUnlocker() { unlockerIsActive = true; }
    virtual void deactivateUnlocker();
    virtual bool shouldActivateForPlayableCharacter(const std::string& pilot);

    void checkForActivation(const Value& pilot);
    /// False once the pilot has been unlocked, in whatever way; from then on it hears nothing.
    bool shouldStayActive();
    void unlockMyCharacter();
    void stopObserving();

protected:
    /// The unlocker hears it until it is deactivated.
    template <class T, class... Argument>
    void listenFor(const std::string& notification, void (T::*method)(Argument...)) {
        NotificationServer::instance().addObserver(static_cast<T&>(*this), notification, method);
        listensFor_.push_back(notification);
    }
    /// One more under that key of the save, and success when there are enough. Gives the new count.
    int countTowards(const std::string& key, int needed);
    /// False for an enemy of no known type.
    static bool enemyHasTag(const std::string& enemyID, const std::string& tag);

private:
    void retire();

    std::vector<std::string> listensFor_;
};

}  // namespace game
