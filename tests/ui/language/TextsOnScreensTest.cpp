#include <algorithm>
#include <string>
#include <vector>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "engine/core/Text.h"
#include "engine/interface/ListLayout.h"
#include "progression/achievements/AchievementController.h"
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
        if (label.object().isActive()) {  // else it is not offered on this device
            EXPECT_TRUE(fits(label)) << label.object().path() << ": " << label.text;
            EXPECT_TRUE(isOnTheScreen(label)) << label.object().path() << " leaves the screen: " << label.text;
        }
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

    /// To the left and right; what lies above or below comes by scrolling, as does what stands in a window.
    static bool isOnTheScreen(Label& label) {
        for (const SceneObject* each = &label.object(); each; each = each->parent())
            if (const Ref<WidgetRect> rect = each->component<WidgetRect>(); rect && rect->clips) return true;
        const auto corners = label.object().component<WidgetRect>()->worldCorners();
        const float left = corners[0].x, right = corners[2].x, width = label.object().component<WidgetRect>()->width();
        const float part = float(int(label.anchor) % 3) / 2;  // of the free room that lies left of the text
        return std::ranges::all_of(label.lines(), [&](const auto& line) {
            const float length = line.width * (right - left) / width, start = lerp(left, right - length, part);
            return start >= -1 && start + length <= Screen::size().x + 1;
        });
    }

    /// What the game puts together from several texts: news of what is met for the first time, and medals.
    void expectComposedTextsToFit() {
        SceneObject& interface = game->menuController->object();
        Label& banner = *interface.find("StatusBanner/StatusStrip/Text")->component<Label>();
        for (const std::string& line : split(ConfigurationController::instance()->localConfigFile->text, '\n'))
            if (const Command command(line); command[0] == "newcomer" && command[4].ends_with("_news"))
                expectToFit(banner, LocalizationController::stringForKey(
                                        command[4], LocalizationController::stringForKey(command[5])));
        Label& description = *interface.find("AchievementsPanel/Card/Details/Text")->component<Label>();
        Label& name = *interface.find("AchievementsPanel/Card/List/Rows/View/List/1/Name")->component<Label>();
        for (const AchievementGroup& group : AchievementController::instance()->achievementGroups)
            for (int level = 1; level <= group.levelCount(); ++level) {
                expectToFit(description, group.LocalizedDescription(level));
                expectToFit(name, group.LocalizedName(level));
            }
    }
};

TEST_F(TextsOnScreens, FitTheirRoomInEveryLanguage) {
    needsFirstTime = true;  // what was seen before and is hidden now would keep its place on a screen of another shape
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
        {"EndOfGame LevelUpPanel/Card/Chooser/1/Description", "ability_", "_info"},
        {"EndOfGame LevelUpPanel/Card/Chooser/1/Description", "sidekick_", "_info"},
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
        {"MissionEnd/DailyMissionsFailScreen/Advice/Text", "objective_hint_"},
    };
    const Settings desktop, phone = {{"platform", "android"}, {"store", "google"}};
    const struct {
        const Settings& device;
        Vector2 screen;
    } devices[] = {{desktop, {1280, 720}}, {desktop, {720, 1280}}, {phone, {720, 1280}}, {phone, {720, 1560}}};
    const Settings* device = nullptr;
    for (const auto& [settings, screen] : devices) {
        if (std::exchange(device, &settings) != &settings) launch(settings);
        const Ref<LocalizationController> texts = LocalizationController::instance();
        SceneObject& interface = game->menuController->object();
        Screen::open(Screen::Kind::none, int(screen.x), int(screen.y));
        game->interfacePanels->showAll();
        // None is much smaller than its neighbours, who are read with it.
        interface.find("EndOfGame LevelUpPanel/Card/Chooser/1/Description")->component<Label>()->leastSize = 20;
        scene->frames(2);
        for (const SystemLanguage language : texts->supportedLanguages) {
            SCOPED_TRACE(nameOf(language) + ", " + toText(screen.x) + " by " + toText(screen.y) +
                         (&settings == &phone ? ", a phone" : ""));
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
            expectComposedTextsToFit();
        }
    }
}

}  // namespace
}  // namespace game
