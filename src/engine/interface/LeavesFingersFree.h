#pragma once

namespace engine {

/// One finger presses at a time. But while it holds a thing with a component that derives from this, another one may
/// press something else.
class LeavesFingersFree {
public:
    virtual ~LeavesFingersFree() = default;
};

}  // namespace engine
