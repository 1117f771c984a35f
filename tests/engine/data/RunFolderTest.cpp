/*
 * Checks that the folder left by a killed process is removed while that of the running process
 * stays, using a forked child as the killed one.
 */
#include "engine/data/RunFolder.h"

#include <gmock/gmock.h>
#include <sys/wait.h>

#include "engine/data/TemporaryFolder.h"

TEST(RunFolder, OfAKilledRunIsRemovedAndThatOfOneUnderWayIsNot) {
    const engine::TemporaryFolder place;
    const RunFolder ours(place.path);
    const auto names = [&] {
        std::vector<std::filesystem::path> all;
        for (const auto& each : std::filesystem::directory_iterator(place.path)) all.push_back(each.path());
        return all;
    };
    const pid_t other = ::fork();
    if (other == 0) {
        // SIGKILL lets no destructor run, so the child's folder stays behind under its process
        // number.
        const RunFolder theirs(place.path);
        ::raise(SIGKILL);
    }
    ::waitpid(other, nullptr, 0);
    // The child has been waited for by now; until then its number would still exist, and its
    // folder would count as in use.
    EXPECT_EQ(names().size(), 2u);
    RunFolder::removeForsaken(place.path);
    EXPECT_THAT(names(), testing::ElementsAre(ours.path));
}
