#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/Text.h"
#include "engine/interface/ListLayout.h"
#include "ui/WholeGame.h"
#include "ui/language/LocalizationController.h"
#include "ui/language/LocalizedUIText.h"

namespace game {
namespace {

class TextsOnScreens : public WholeGame {
protected:
    /// Shows the label with all that it stands in, for as long as it takes to measure it.
    static void expectToFit(Label& label, const std::string& text) {
        const Ref<SceneObject> other = labelReplacedBy(label.object());
        if (other) other->setActive(false);
        std::vector<Ref<SceneObject>> above, hidden;
        for (Ref<SceneObject> each = &label.object(); each; each = each->parent()) above.insert(above.begin(), each);
        for (const Ref<SceneObject>& each : above)
            if (!each->isActive()) hidden.push_back(each), each->setActive(true);
        EXPECT_NE(text, "") << label.object().path() << " would show its key";
        label.text = replaced(replaced(replaced(text, "<1>", "250"), "<goldopen>", ""), "<goldclose>", "");
        // Twice: how high a card is depends on how wide its texts may be.
        for (int pass = 0; pass < 2; ++pass)
            for (const Ref<SceneObject>& each : above)
                if (const Ref<ListLayout> list = each->component<ListLayout>()) list->arrange();
        const bool hidesItself = !label.object().isActive();  // what is not offered on this device
        EXPECT_TRUE(hidesItself || fits(label)) << label.object().path() << ": " << label.text;
        for (const Ref<SceneObject>& each : hidden) each->setActive(false);
        if (other) other->setActive(true);
    }

    /// A button's hidden caption takes the place of the one that shows.
    static Ref<SceneObject> labelReplacedBy(SceneObject& caption) {
        if (caption.activeSelf() || !caption.parent()->component<Selectable>()) return {};
        for (SceneObject* each : caption.parent()->children())
            if (each->activeSelf() && each->component<Label>()) return each;
        return {};
    }

    /// A single line may be higher than its room: most of its height is air.
    static bool fits(Label& label) {
        const float width = label.object().component<WidgetRect>()->width();
        const auto& lines = label.lines();
        const bool isNarrow = std::ranges::all_of(lines, [&](const auto& line) { return line.width <= width + 1; });
        return isNarrow && (lines.size() < 2 || lines.back().baseline >= 0);
    }
};

TEST_F(TextsOnScreens, FitTheirRoomInEveryLanguage) {
    // Labels that code fills, and how the keys of their texts begin and end.
    const struct {
        const char *label, *begin, *end = "";
    } filled[] = {
        {"StatusBanner/StatusStrip/Text", "item_"},
        {"StatusBanner/StatusStrip/Text", "boss_"},
        {"StatusBanner/StatusStrip/Text", "wingcat_"},
        {"Carousels/CharacterSelectName/Lines/nameButton", "goodguy_"},
        {"Carousels/CharacterSelectName/Lines/Hint", "story_"},
        {"Carousels/CharacterSelectName/Lines/Hint", "secret_"},
        {"Carousels/ItemSelectPanelName/Lines/Description", "boost_", "_info"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Chooser/1/Description", "ability_", "_info"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Chooser/1/Description", "sidekick_", "_info"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Chooser/1/Title", "plane_"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Chooser/1/Title", "", "_terrain_table"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/OpensLater", "OUTFIT_OPENS"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Tabs/Plane/Caption", "OUTFIT_PLANE"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Tabs/Plane/Caption", "OUTFIT_LANDSCAPE"},
        {"Prizes/CharacterDetailButtons/Card/Outfit/Tabs/Plane/Caption", "OUTFIT_ABILITY"},
        {"Prizes/CharacterDetailButtons/Card/Story", "PILOT_GOLD"},
        {"Offers/GameOverEasier/Banner/Take/Text", "offer_"},
        {"DifficultyPanel/Card/Description", "difficulty_description_"},
        {"DifficultyDetailPanel/Card/Description", "difficulty_description_"},
        {"Calendar/DailyMissionDetailPanel/Card/Goal", "objective_name_"},
        {"Calendar/DailyMissionDetailPanel/Card/Hint", "objective_hint_"},
        {"Calendar/DailyMissionDetailPanel/Card/Rule2/Name", "mod_name_"},
    };
    launch();
    const Ref<LocalizationController> texts = LocalizationController::instance();
    SceneObject& interface = game->menuController->object();
    for (const Vector2 screen : {Vector2{1280, 720}, Vector2{720, 1280}}) {
        Screen::open(Screen::Kind::none, int(screen.x), int(screen.y));
        game->interfacePanels->showAll();
        scene->frames(2);
        for (const SystemLanguage language : texts->supportedLanguages) {
            SCOPED_TRACE(nameOf(language) + ", " + toText(screen.x) + " wide");
            texts->setLanguage(language);
            for (LocalizedUIText* each : interface.componentsBelow<LocalizedUIText>(true))
                if (const Ref<Label> label = each->object().component<Label>(); label && each->isEnabled())
                    expectToFit(*label, LocalizationController::stringForKey(each->key));
            for (const auto& row : filled) {
                const Ref<SceneObject> label = interface.find(row.label);
                ASSERT_TRUE(label) << row.label;
                for (const auto& [key, text] : texts->currentLanguageDictionary)
                    if (key.starts_with(row.begin) && key.ends_with(row.end))
                        expectToFit(*label->component<Label>(), LocalizationController::stringForKey(key));
            }
        }
    }
}

}  // namespace
}  // namespace game
