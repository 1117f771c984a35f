/*
 * Checks where ListLayout puts its children and how it sizes itself to them. Each case is written
 * as scene text, built on a Stage and given frames to settle, and only then are the rectangles
 * read. The first test runs a table of lists of fixed size, the second a list that grows with a
 * text and a nested list.
 */
#include "engine/interface/ListLayout.h"

#include "engine/interface/Stage.h"

namespace engine {
namespace {

TEST(ListLayout, SharesOutItsRoom) {
    const struct {
        const char* name;
        const char* list;  // its fields; it is 200 by 100
        std::vector<std::string> children;
        // In units, with y upwards. The first column starts at 100 - 20 = 80, and its second child
        // lies at 80 - 10 - 30 = 40. In the row, the last child gets 200 - 50 - 30 = 120. With too
        // little room, the least widths take 150 of 200; the 50 left are a quarter of the 200
        // still wished for, which gives 100 + 25 and 50 + 25.
        std::vector<Rect> places;  // from its lower left corner
    } rows[] = {
        {"a column from the top",
         "spacing 10",
         {"WidgetRect\n extraSize 50 20", "WidgetRect\n extraSize 60 30"},
         {{0, 80, 200, 20}, {0, 40, 200, 30}}},
        {"with free edges, widths as they are",
         "left 10, right 20, top 5, expandsWidth no",
         {"WidgetRect\n extraSize 50 20"},
         {{10, 75, 50, 20}}},
        {"in the lower right corner",
         "expandsWidth no, childAnchor lowerRight",
         {"WidgetRect\n extraSize 50 20"},
         {{150, 0, 50, 20}}},
        {"a row whose last takes the rest",
         "vertical no, expandsWidth no, expandsHeight yes",
         {"WidgetRect\n extraSize 50 20", "LayoutElement\n minWidth 30", "LayoutElement\n widthShare 1"},
         {{0, 0, 50, 100}, {50, 0, 30, 100}, {80, 0, 120, 100}}},
        {"too little room takes what they can do without",
         "vertical no, expandsWidth no, expandsHeight yes",
         {"LayoutElement\n minWidth 100\n preferredWidth 200", "LayoutElement\n minWidth 50\n preferredWidth 150"},
         {{0, 0, 125, 100}, {125, 0, 75, 100}}},
        {"who ignores it",
         "spacing 10",
         {"WidgetRect\n extraSize 10 10\nLayoutElement\n ignoresLayout yes", "WidgetRect\n extraSize 60 30"},
         {{95, 45, 10, 10}, {0, 70, 200, 30}}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Stage stage;
        // Puts the text on a line of its own and shifts each of its lines by the same depth, since
        // nesting in scene text is told by indentation.
        const auto indented = [](std::string text, int depth) {
            std::string result = "\n" + std::string(size_t(depth), ' ');
            for (char c : text) result += c == '\n' ? "\n" + std::string(size_t(depth), ' ') : std::string(1, c);
            return result;
        };
        std::string fields = row.list, text = "object List\n WidgetRect\n  extraSize 200 100\n ListLayout";
        // The table separates fields with a comma and a space, while the scene text wants one to a
        // line.
        for (size_t comma; (comma = fields.find(", ")) != fields.npos;) fields.replace(comma, 2, "\n");
        text += indented(fields, 2);
        // The text grows with each child, so its length gives each one a different name. Children
        // that bring no WidgetRect get one in front, because the places are read from it.
        for (const std::string& child : row.children)
            text += "\n object Child" + std::to_string(text.size()) +
                    indented(child.starts_with("WidgetRect") ? child : "WidgetRect\n" + child, 2);
        stage.build(text);
        stage.frames();
        WidgetRect& list = *stage.rect("List");
        for (size_t i = 0; i < row.places.size(); ++i) {
            WidgetRect& rect = *list.object().children()[i]->component<WidgetRect>();
            const Rect box = Stage::boxOf(rect), frame = Stage::boxOf(list);
            // Boxes are in pixels of the screen, two to the unit, so the list's corner is taken
            // off and the rest halved.
            const Rect place{(box.x - frame.x) / 2, (box.y - frame.y) / 2, box.width / 2, box.height / 2};
            EXPECT_EQ(place, row.places[i])
                << i << ": " << place.x << ' ' << place.y << ' ' << place.width << ' ' << place.height;
        }
    }
}

TEST(ListLayout, GrowsWithWhatIsInIt) {
    Stage stage;
    stage.build(R"(
object List
    WidgetRect
        extraSize 100 10
        pivot 0.5 1
    ListLayout
        growsWithChildren yes
        spacing 5
        top 1
        bottom 2
    object Text
        Label
            text one two three four five six seven
            fontSize 20
    object Inner
        WidgetRect
        ListLayout
            growsWithChildren yes
        object A
            WidgetRect
                extraSize 10 30
        object B
            WidgetRect
                extraSize 10 30
)");
    stage.frames();
    const float text = stage.rect("List/Text")->height();
    // At font size 20 this takes more than one line, so the text was wrapped to the list's 100
    // units.
    EXPECT_GT(text, 40);
    // Top, text, spacing, the two children of 30 in the inner list, which has no spacing, and
    // bottom.
    EXPECT_FLOAT_EQ(stage.rect("List")->height(), 1 + text + 5 + 60 + 2);
    // A child that is switched off takes no room, and the change has to pass through the inner
    // list to the outer one.
    stage.find("List/Inner/B")->setActive(false);
    stage.frames();
    EXPECT_FLOAT_EQ(stage.rect("List")->height(), 1 + text + 5 + 30 + 2);
    // The pivot is on the upper edge, so growth goes downwards and the position needs no
    // correction.
    EXPECT_EQ(stage.rect("List")->anchoredPosition(), Vector2()) << "the top stays where it is";
}

}  // namespace
}  // namespace engine
