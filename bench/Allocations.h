#pragma once
// Included in one source of a bench, this counts what the whole program allocates.
#include <cstdlib>
#include <new>

// Both are ours, but the compiler sees that only half of the time.
#pragma GCC diagnostic ignored "-Wmismatched-new-delete"

static long allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
