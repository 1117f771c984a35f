/*
 * Checks how a list of command line words becomes run options and which message each bad list
 * gets. Parsing either returns a whole set of options or throws, so the second test counts a
 * normal return as a failure.
 */
#include "engine/RunOptions.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace engine {
namespace {

TEST(RunOptions, AreReadFromTheCommandLine) {
    const RunOptions options =
        RunOptions::parse({"--headless", "--seconds", "2.5", "--seed", "7", "--set", "store=google", "--set", "url=a=b",
                           "--input", "played", "--picture", "last.png"});
    EXPECT_TRUE(options.headless);
    EXPECT_EQ(options.seconds, 2.5);
    EXPECT_EQ(options.seed, 7u);
    EXPECT_EQ(options.input, "played");
    EXPECT_EQ(options.picture, "last.png");
    ASSERT_EQ(options.settings.size(), 2u);
    // Only the first equals sign divides key from value, so a value may hold more of them:
    // "url=a=b" gives "url" and "a=b".
    EXPECT_EQ(options.settings[1], std::pair(std::string("url"), std::string("a=b")));
    EXPECT_FALSE(RunOptions::parse({}).isRepeatable());
}

TEST(RunOptions, SayWhatIsWrong) {
    const struct {
        std::vector<std::string> arguments;
        const char* message;
    } rows[] = {
        {{"--fast"}, "there is no option --fast; --help lists them all"},
        {{"--headless", "--seconds"}, "--seconds needs N after it"},
        {{"--seconds", "-1"}, "--seconds: \"-1\" is not above 0"},
        {{"--seconds", "soon"}, "--seconds: \"soon\" is not a number of the kind wanted here"},
        {{"--set", "store"}, "--set: \"store\" is not KEY=VALUE"},
        {{"--headless"}, "--headless needs --seconds: nobody is there to end it"},
        {{"--input", "a", "--record", "b"}, "--input and --record do not go together"},
    };
    // The messages are compared in full, so changing the wording of one means changing its row.
    // Some rows are wrong only as a pair or for lack of a partner, which shows after single
    // options have been read.
    for (const auto& row : rows) {
        try {
            RunOptions::parse(row.arguments);
            ADD_FAILURE() << "accepted: " << row.message;
        } catch (const std::invalid_argument& error) { EXPECT_STREQ(error.what(), row.message); }
    }
}

}  // namespace
}  // namespace engine
