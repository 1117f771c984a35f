/*
 * Only registers the component's fields, so that a scene can fill them in; it has no behaviour of
 * its own.
 */
#include "devtools/debug/PlaylistTester.h"

#include "gameflow/playlist/QuestDefinition.h"

namespace game {

COMPONENT(PlaylistTester) {
    FIELD(testActive);
    FIELD(repeatTestQuest);
    FIELD(testQuest);
    FIELD(initialChunkCountOffset);
    FIELD(initialQuestCountOffset);
    FIELD(startingScore);
}

}  // namespace game
