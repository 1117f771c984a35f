#pragma once
#include <memory>
#include <vector>

namespace engine {

class Collider;

/// Moves the bodies. What is solid but belongs to no body is where the game puts it, as a kinematic body would be.
class BodyWorld {
public:
    BodyWorld();
    ~BodyWorld();

    void add(Collider& solid);
    void remove(Collider& collider);  // if it is there
    void bodiesChanged() { changed_ = true; }
    void step();

private:
    struct Library;
    class Part;

    void regroup();

    std::vector<Collider*> solids_;
    bool changed_ = false;
    std::unique_ptr<Library> library_;
    std::vector<std::unique_ptr<Part>> parts_;
};

}  // namespace engine
