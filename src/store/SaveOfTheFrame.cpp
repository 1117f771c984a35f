/*
 * Keeps only the latest save asked for in a frame and runs it once, when the frame or scene ends.
 */
#include "store/SaveOfTheFrame.h"

#include <utility>

namespace game {

void SaveOfTheFrame::write(std::function<void()> save) {
    save_ = std::move(save);
    if (lastEnded_ == Time::frame) writeNow();
}

void SaveOfTheFrame::frameEnds() {
    writeNow();
    lastEnded_ = Time::frame;
}

void SaveOfTheFrame::writeNow() {
    if (const auto save = std::exchange(save_, nullptr)) save();
}

}  // namespace game
