/*
 * Sends a list of messages to scene objects, and reads, writes and copies such lists as fields of
 * the content. An entry is a path, a message and perhaps a constant, with a space between them.
 * The path "^" stands for the object itself, from which the message goes up.
 */
#include "engine/core/Calls.h"

#include "engine/core/Component.h"

namespace engine {

// A call may change the list, or destroy what it is in.
void CallList::operator()(const Value& event) const {
    for (const Call& call : std::vector<Call>(calls)) {
        // Tested right before its own call, since an earlier call may have destroyed the object.
        if (!call.object) continue;
        // A constant from the content takes the place of what the event brings.
        const Value& argument = call.argument.empty() ? event : call.argument;
        if (call.goesUp)
            call.object->sendUp(call.message, argument);
        else
            call.object->send(call.message, argument);
    }
}

}  // namespace engine

namespace engine::detail {

void CallListKind::read(void* field, const Outline& node, Resolver& resolver) const {
    auto& calls = static_cast<CallList*>(field)->calls;
    calls.clear();
    for (const Outline& entry : listEntries(node)) {
        const auto first = entry.text.find(' ');
        if (first == entry.text.npos)
            throw ContentError(entry, "a call is a path and a message: \"" + entry.text + "\"");
        const auto second = entry.text.find(' ', first + 1);
        Call& call = calls.emplace_back();
        const std::string path = entry.text.substr(0, first);
        call.goesUp = path == "^";
        call.object =
            static_cast<SceneObject*>(resolver.find(call.goesUp ? "." : path, TypeOf<SceneObject>::info, entry));
        // Without a second space the length comes out huge, and substr stops at the end of the
        // text.
        call.message = entry.text.substr(first + 1, second - first - 1);
        if (second == entry.text.npos) continue;
        // The constant is all the rest, further spaces included; one outer pair of quotes is taken
        // off.
        std::string constant = entry.text.substr(second + 1);
        if (constant.size() > 1 && constant.front() == '"' && constant.back() == '"')
            constant = constant.substr(1, constant.size() - 2);
        call.argument = constant;
        if (!call.message.text().ends_with("WithName")) continue;
        Outline name = entry;
        name.text = constant;
        resolver.mention(call.message.text(), name);  // "showPanelWithName ScorePanel"
    }
}

// An entry whose object is gone is written with "none" as its path.
std::string CallListKind::write(const void* field) const {
    std::vector<std::string> entries;
    for (const Call& call : static_cast<const CallList*>(field)->calls)
        entries.push_back((call.goesUp   ? "^"
                           : call.object ? call.object->path()
                                         : "none") +
                          " " + call.message.text() + (call.argument.empty() ? "" : " " + call.argument.toText()));
    return joinEntries(entries);
}

void CallListKind::copy(void* to, const void* from, const CopyMap& map) const {
    auto& calls = static_cast<CallList*>(to)->calls;
    calls = static_cast<const CallList*>(from)->calls;
    // The copied calls still point at the objects of the source; without this step the copy would
    // send its messages there.
    for (Call& call : calls) static_cast<AnyRef&>(call.object) = map.mapped(call.object);
}

}  // namespace engine::detail
