#pragma once
#include <cstddef>

/// Memory for what a frame goes through by the thousand: scene objects, components, routines. The blocks of a shelf lie
/// side by side in the order in which they were first taken, so that the processor fetches the next while it works on
/// one. What is given back is kept for the next who comes to that shelf. Main thread only.
namespace engine::blocks {

/// For blocks of one size. It must outlive them.
struct Shelf {
    struct Spare {
        Spare* next;
    };
    Spare* spare = nullptr;
    std::byte *fresh = nullptr, *end = nullptr;  // what is left of its newest row
};

void* take(std::size_t size, Shelf& shelf);
/// From the shelf for all blocks of that size whose type has no shelf of its own.
void* take(std::size_t size);
void giveBack(void* block, std::size_t size);

}  // namespace engine::blocks
