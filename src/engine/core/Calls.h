#pragma once
#include <vector>

#include "engine/core/SceneObject.h"

namespace engine {

/// Calls that content binds to an event, such as the click on a button. An entry is a path, a message and perhaps a
/// constant: `clicks /Menu showOptions, /Sounds play "ding"`. The path ^ is whoever answers, from the widget upwards.
struct Call {
    Ref<SceneObject> object;
    Name message;
    Value argument;
    bool goesUp = false;
};

struct CallList {
    std::vector<Call> calls;

    /// `event` goes to the calls that have no constant of their own.
    void operator()(const Value& event = {}) const;
};

namespace detail {
class CallListKind : public FieldKind {
public:
    void read(void* field, const Outline& node, Resolver& resolver) const override;
    std::string write(const void* field) const override;
    void copy(void* to, const void* from, const CopyMap& map) const override;
};
template <>
struct KindOf<CallList> {
    static const FieldKind& get() {
        static const CallListKind kind;
        return kind;
    }
};
}  // namespace detail

}  // namespace engine
