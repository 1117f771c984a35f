/*
 * Builds a label with each kind of text component in turn and checks what it shows after a frame,
 * using the real texts from the content folder.
 */
#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "engine/interface/Label.h"
#include "ui/language/LocalizationController.h"

namespace game {

TEST(LocalizedLabel, EachKindShowsItsOwnText) {
    const struct {
        const char *component, *text;
    } rows[] = {
        {"LocalizedUIText\n        key RESUME", "Resume"},
        {"LocalizedUIText\n        key NOTHING", "NOT FOUND: NOTHING"},
        {"LocalizedUIDemoText\n        key NOTHING", ""},
        {"LanguageUIText\n        key LANGUAGE_NAME\n        language German", "Deutsch"},
    };
    TestScene scene;
    scene.add<ConfigurationController>();
    Assets::current().readFolder("content");
    instantiate("Texts")->component<LocalizationController>()->loadConfiguration();
    for (const auto& row : rows) {
        // The label starts with "old", so an expected text can only come from the component. For a
        // key that is not found, LocalizedUIText names it and the demo kind clears the label.
        SceneObject& label =
            *scene.build(std::string("object Text\n    Label\n        text old\n    ") + row.component);
        scene.frames();
        EXPECT_EQ(label.component<Label>()->text, row.text) << row.component;
    }
}

}  // namespace game
