/*
 * Checks how the QZData elements are written as JSON and read back, and how they refuse bad input.
 * tableIn() parses text and insists that it is JSON, so a later refusal comes from the decoder and
 * not from the parser. textOf() goes the other way. Records are tested first, then nested arrays,
 * and last a set that holds both.
 */
#include "TestScene.h"
#include "foundation/collections/VJJSONParser.h"
#include "toolkit/io/data/QZDataList.h"
#include "toolkit/io/data/QZDataSet.h"

namespace Tessera {

using namespace engine;

namespace {

game::JsonValue tableIn(const std::string& text) {
    bool isJson = false;
    game::JsonValue table = game::VJJSONParser::JsonDecode(text, isJson);
    EXPECT_TRUE(isJson) << text;
    return table;
}
std::string textOf(const QZDataElement& element) {
    return *game::VJJSONParser::JsonEncode(element.EncodeToCollection());
}

TEST(QZDataRecord, IsWrittenAsPeersExpectAndReadBack) {
    const auto curve =
        std::make_shared<QZAnimationCurve>(QZAnimationCurve{{{0, 1, 2, 3, 4}}, WrapMode::Once, WrapMode::Loop});
    // These texts are the format shared with peers, so even the spelling of "Unintialised" must
    // stay. Numbers travel as strings. Floats keep seven digits and a point and use no exponent:
    // 12345678 becomes 12345680. and 1e-12 becomes 0., while doubles may use an exponent.
    const std::pair<QZDataRecord::Data, const char*> rows[] = {
        {{}, R"("Unintialised")"},
        {true, R"("Bool","data":"True")"},
        {std::int16_t(-7), R"("Short","data":"-7")"},
        {std::int64_t(1) << 40, R"("Long","data":"1099511627776")"},
        {1 / 3.0f, R"("Float","data":"0.3333333")"},
        {12345678.0f, R"("Float","data":"12345680.")"},
        {1e20f, R"("Float","data":"100000000000000000000.")"},
        {1e-12f, R"("Float","data":"0.")"},
        {1e-5, R"("Double","data":"1E-05")"},
        {Vector3{100, -2.5f, 0.1f}, R"("Vector3","x":"100.","y":"-2.5","z":"0.1")"},
        {Quaternion{}, R"("Quaternion","x":"0.","y":"0.","z":"0.","w":"1.")"},
        {Pixel(255, 128, 0), R"("Color32","r":"255","g":"128","b":"0","a":"255")"},
        {std::string("a \"b\""), R"("String","data":"a \"b\"")"},
        {curve, R"("AnimationCurve","length":"1","preWrapMode":"Clamp","postWrapMode":"Loop","k0_time":"0.",)"
                R"("k0_value":"1.","k0_inTangent":"2.","k0_outTangent":"3.","k0_tangentMode":"4")"},
    };
    for (const auto& [value, middle] : rows) {
        const std::string text = std::string("{\"type\":") + middle + "}";
        EXPECT_EQ(textOf(QZDataRecord(value)), text);
        // Texts are compared and not values, because rounding has already changed some values by
        // the time they are written.
        EXPECT_EQ(textOf(*QZDataElement::HashtableToElement(tableIn(text))), text);
    }
    // A lone comma is a decimal comma, but beside a point it separates thousands.
    EXPECT_EQ(QZDataRecord::StringToFloat(" +2,5 "), 2.5f);
    EXPECT_EQ(QZDataRecord::StringToFloat("1,000.5"), 1000.5f);
    // Once and Clamp are one mode to this format, so a curve with Once is also written as Clamp.
    EXPECT_EQ(QZDataRecord::StringToWrapMode("Once"), WrapMode::Clamp);
}

TEST(QZDataRecord, AFailedDecodingLeavesNothingThatCanBeMisread) {
    QZDataRecord record(2.5f);
    // 40000 is above the 32767 that a short can hold. The record has already taken the new type by
    // then but has no value, so reading it throws rather than giving the old 2.5.
    EXPECT_THROW(record.DecodeFromCollection(tableIn(R"({"type":"Short","data":"40000"})")), std::overflow_error);
    EXPECT_EQ(record.Type(), QZDataRecord::DataType::Short);
    EXPECT_THROW(record.GetShort(), std::invalid_argument);
    EXPECT_FALSE(QZDataRecord().GetString());
}

TEST(QZDataElement, RefusesWhatIsNoTree) {
    std::string deep = R"({"type":"Int","data":"1"})";
    // 80 arrays inside one another are valid JSON, yet the decoder limits the depth, which keeps
    // hostile or broken input from using up the stack.
    for (int i = 0; i < 80; ++i) deep = R"({"type":"Array","items":[)" + deep + "]}";
    // Each text has one fault: a number that is not a string, a word that is no truth value, a
    // colour part above 255, a huge length without keys, missing items, items of the wrong kind,
    // or an item that is no table.
    for (const std::string text : {R"({"type":"Float","data":2})", R"({"type":"Bool","data":"yes"})",
                                   R"({"type":"Color32","r":"256","g":"0","b":"0","a":"0"})",
                                   R"({"type":"AnimationCurve","length":"2000000000"})", R"({"type":"Dictionary"})",
                                   R"({"type":"Array","items":{}})", R"({"type":"Array","items":[1]})", deep.c_str()})
        EXPECT_ANY_THROW(QZDataElement::HashtableToElement(tableIn(text))) << text;
}

TEST(QZDataSet, MergesWhatItDecodesAndPassesItsMarkDown) {
    TestScene scene;
    QZDataSet set;
    set.Add("a", 1.5f);
    set.Add("b", std::string("stays"));
    // Decoding replaces an entry of the same name, even by another type, and leaves the others
    // alone: a turns from a float into a list and b stays.
    set.DecodeFromCollection(tableIn(R"({"items":{"a":{"type":"Array","items":[{"type":"Int","data":"5"}]}}})"));
    std::shared_ptr<QZDataList> list;
    set.Get("a", list);
    EXPECT_EQ(list->GetInt(0), 5);
    EXPECT_EQ(set.GetString("b"), "stays");
    // A missing index or name and a wrong type throw different exceptions, so callers can tell
    // them apart.
    EXPECT_THROW(list->GetInt(1), std::out_of_range);
    EXPECT_THROW(set.GetFloat("c"), std::out_of_range);
    EXPECT_THROW(set.GetSet("a"), std::invalid_argument);

    set.setReadOnly(true);
    // The mark goes one way. Taking it back is reported as an error without throwing and changes
    // nothing, and the mark has reached the record inside the list too.
    set.setReadOnly(false);
    scene.expectError("Cannot mark a readonly QZDataSet as not readonly.");
    EXPECT_TRUE(set.ReadOnly() && list->GetRecord(0)->ReadOnly());
}

}  // namespace

}  // namespace Tessera
