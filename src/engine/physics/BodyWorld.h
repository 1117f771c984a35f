#pragma once
#include <memory>
#include <vector>

namespace engine {

class Body;
class Collider;

/// Moves the bodies. What is solid but belongs to no body is where the game puts it, as a kinematic body would be.
class BodyWorld {
public:
    BodyWorld();
    ~BodyWorld();

    void add(Collider& solid);
    void remove(Collider& collider);  // if it is there
    /// The solid colliders at and below it are its own from now on.
    void bodyCame(Body& body);
    void step();

private:
    struct Library;
    class Part;

    std::unique_ptr<Library> library_;
    std::vector<std::unique_ptr<Part>> parts_;
};

}  // namespace engine
