/*
 * Presses one key in each of four small scenes while a KeyChooser waits for one, and checks the
 * message, the shown name and whether it still waits. A free key is taken, a key that turns the
 * pages is refused and the wait goes on, and Escape gives up.
 */
#include "devtools/gallery/KeyChooser.h"

#include "TestScene.h"
#include "devtools/gallery/GalleryPages.h"
#include "engine/input/Input.h"
#include "engine/interface/Label.h"

namespace game {

TEST(KeyChooser, TakesAFreeKeyRefusesATakenOneAndKeepsTheOldOneWhenCancelled) {
    const struct {
        Key pressed;
        std::string message, name;
        bool stillWaits;
    } rows[] = {
        {Key::F, "F fires from now on.", "F", false},
        {Key::Space, "Space fires from now on.", "Space", false},
        {Key::PageDown, "PageDown is taken by \"Next page\".", "...", true},
        {Key::Escape, "All stays as it was.", "Space", false},
    };
    // Each row starts with a new scene, so the name Space after Escape is the key from before, not
    // one chosen in an earlier row.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.message);
        TestScene scene;
        scene.build(R"(
object Camera
    Camera
    WidgetInput
object Pages
    GalleryPages
        input /Camera
        camera /Camera
        title /Title
        focus /Focus
    object Page
        KeyChooser
            keyName Name
            message Message
        object Name
            Label
        object Message
            Label
object Title
    Label
object Focus
    WidgetRect
)");
        SceneObject& pages = *scene.world.find("Pages");
        scene.frames(2);
        KeyChooser& chooser = *pages.componentBelow<KeyChooser>();
        // The chooser has to be waiting before the key is fed, and the frame after that handles
        // the key.
        chooser.choose();
        Input::feed(KeyMoved{row.pressed, true});
        scene.frames();
        EXPECT_EQ(chooser.message->text, row.message);
        EXPECT_EQ(chooser.keyName->text, row.name);
        EXPECT_EQ(pages.component<GalleryPages>()->actions.isListening(), row.stillWaits);
        // The keys that turn pages must do nothing here, even PageDown, which was refused.
        EXPECT_TRUE(chooser.isActive()) << "the page must not turn";
    }
}

}  // namespace game
