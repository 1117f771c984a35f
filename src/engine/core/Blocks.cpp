#include "engine/core/Blocks.h"

#include <sys/mman.h>

#include <cstdint>
#include <cstdlib>
#include <new>
#include <utility>

#include "engine/core/FetchAhead.h"

namespace engine::blocks {
namespace {

constexpr std::size_t kLargest = 32 * kCacheLine;  // larger ones are few, and come from the heap
constexpr std::size_t kRowSize = 16 << 10;         // a row begins with the address of its shelf
constexpr std::size_t kPageSize = 2 << 20;         // a huge page: the processor can keep track of only so many pages

constinit Shelf commonShelves[kLargest / kCacheLine + 1];

std::size_t linesFor(std::size_t size) { return (size + kCacheLine - 1) / kCacheLine; }

bool isForTheHeap([[maybe_unused]] std::size_t size) {
#ifdef __SANITIZE_ADDRESS__
    return true;  // it notices a use after the end only in memory that it has handed out itself
#else
    return size > kLargest;
#endif
}

void addRow(Shelf& shelf) {
    static std::byte *nextRow = nullptr, *endOfPage = nullptr;
    if (nextRow == endOfPage) {
        void* page = std::aligned_alloc(kPageSize, kPageSize);
        if (!page) throw std::bad_alloc();
        madvise(page, kPageSize, MADV_HUGEPAGE);  // refused, it is only slower
        nextRow = static_cast<std::byte*>(page);
        endOfPage = nextRow + kPageSize;
    }
    new (nextRow) Shelf*(&shelf);
    shelf.fresh = nextRow + 2 * kCacheLine;  // processors fetch lines in pairs
    shelf.end = nextRow += kRowSize;
}

Shelf& shelfOf(void* block) {
    return **reinterpret_cast<Shelf**>(reinterpret_cast<std::uintptr_t>(block) & ~(kRowSize - 1));
}

}  // namespace

void* take(std::size_t size, Shelf& shelf) {
    if (isForTheHeap(size)) return ::operator new(size);
    if (shelf.spare) return std::exchange(shelf.spare, shelf.spare->next);
    const std::size_t room = linesFor(size) * kCacheLine;
    if (std::size_t(shelf.end - shelf.fresh) < room) addRow(shelf);
    return std::exchange(shelf.fresh, shelf.fresh + room);
}

void* take(std::size_t size) {
    return isForTheHeap(size) ? ::operator new(size) : take(size, commonShelves[linesFor(size)]);
}

void giveBack(void* block, std::size_t size) {
    if (isForTheHeap(size)) return ::operator delete(block);
    Shelf& shelf = shelfOf(block);
    shelf.spare = new (block) Shelf::Spare{shelf.spare};
}

}  // namespace engine::blocks
