/*
 * Puts questions to a FakeTimeServer and checks that askTimeServer takes a proper NTP answer,
 * refuses spoilt ones and comes back empty when nobody answers.
 */
#include "store/TimeServer.h"

#include <gtest/gtest.h>

#include "store/FakeTimeServer.h"

namespace game {
namespace {

using namespace std::chrono_literals;

TEST(TimeServer, BelievesOnlyAProperAnswer) {
    const struct {
        const char* name;
        // Changes the packet in place. Byte 0 holds the leap, version and mode bits, byte 1 the
        // stratum, byte 24 begins the echo of the question's own timestamp, and bytes 40 to 47
        // hold the sending time.
        void (*spoil)(FakeTimeServer::Packet&);
        bool believed;
    } rows[] = {
        {"proper", [](auto&) {}, true},
        {"another's question", [](auto& p) { p[24] ^= 1; }, false},
        {"a client", [](auto& p) { p[0] = 0x23; }, false},
        {"not synchronised", [](auto& p) { p[0] |= 0xC0; }, false},
        {"kiss of death", [](auto& p) { p[1] = 0; }, false},
        {"stratum 16", [](auto& p) { p[1] = 16; }, false},
        {"no time", [](auto& p) { std::fill(p.begin() + 40, p.end(), 0); }, false},
        {"too short", [](auto& p) { p.resize(47); }, false},
    };
    const auto time = std::chrono::system_clock::from_time_t(1'700'000'000);
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        FakeTimeServer server(time, row.spoil);
        const auto answer = askTimeServer(server.name(), row.believed ? 10s : 50ms);
        ASSERT_EQ(answer.has_value(), row.believed);
        // A refused row has no answer, so value_or puts in the time itself and the difference is
        // 0.
        EXPECT_LT(std::chrono::abs(answer.value_or(time) - time), 5s);
    }
}

TEST(TimeServer, CountsOnAfter2036) {
    // NTP counts seconds from 1900 in 32 bits: 2'100'000'000 + 2'208'988'800 is past 2^32, so the
    // field starts over at 14'021'504.
    const auto time = std::chrono::system_clock::from_time_t(2'100'000'000);
    FakeTimeServer server(time);
    EXPECT_LT(std::chrono::abs(*askTimeServer(server.name(), 10s) - time), 5s);
}

TEST(TimeServer, NobodyThere) {
    EXPECT_FALSE(askTimeServer("127.0.0.1:9", 1s));
    EXPECT_FALSE(askTimeServer("no.such.name.invalid", 1s));
    EXPECT_FALSE(askTimeServer("", 1s));
}

}  // namespace
}  // namespace game
