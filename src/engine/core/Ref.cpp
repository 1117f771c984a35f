/*
 * Gives each object a numbered slot with a generation, which references compare to notice that it
 * is gone.
 */
#include "engine/core/Ref.h"

#include <vector>

namespace engine {
namespace {

// Outlives every object, also those that static variables hold.
struct SlotTable {
    std::vector<detail::Slot> slots{detail::Slot{}};
    std::vector<std::uint32_t> free;
};

SlotTable& slotTable() {
    static SlotTable& table = *new SlotTable;
    return table;
}

detail::Slot emptySlot;

}  // namespace

// Set before any dynamic initialization, so empty references can be read before the first object
// exists.
constinit detail::Slot* detail::slots = &emptySlot;

void detail::throwMissingReference(const AnyRef* used) { throw MissingReference(used); }

Object::Object() {
    SlotTable& table = slotTable();
    if (table.free.empty()) {
        slot_ = std::uint32_t(table.slots.size());
        table.slots.push_back({nullptr, 1});
        // Growing may have moved the slots.
        detail::slots = table.slots.data();
    } else {
        slot_ = table.free.back();
        table.free.pop_back();
    }
    detail::Slot& slot = table.slots[slot_];
    slot.object = this;
    generation_ = slot.generation;
}

void Object::retire() {
    detail::Slot& slot = detail::slots[slot_];
    // The destructor retires again; by then the slot may belong to another object.
    if (slot.object != this || slot.generation != generation_) return;
    slot.object = nullptr;
    // Older references no longer match, even once the slot is reused.
    ++slot.generation;
    slotTable().free.push_back(slot_);
}

Object::~Object() { retire(); }

}  // namespace engine
