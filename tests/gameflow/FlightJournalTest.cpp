/*
 * Compares two small recordings to check the order and wording of the report.
 */
#include "gameflow/FlightJournal.h"

#include <gtest/gtest.h>

namespace game {

TEST(FlightJournal, TellsFirstWhatPartedFirstAndLastWhatWasSaved) {
    // Kills part at index 1 and coins at index 2, so kills come first although coins precede them
    // in the alphabet.
    const FlightJournal::Pages first{{"coins", {"0", "1", "1"}}, {"kills", {"0", "1", "1"}}, {"saved coins", {"1"}}};
    const FlightJournal::Pages later{{"coins", {"0", "1", "2"}}, {"kills", {"0", "2", "2"}}, {"saved coins", {"2"}}};
    EXPECT_EQ(FlightJournal::difference(first, later),
              "After 1 tenths of a second: kills\n- 1\n+ 2\n"
              "After 2 tenths of a second: coins\n- 1\n+ 2\n"
              "At the end: saved coins\n- 1\n+ 2\n");
}

}  // namespace game
