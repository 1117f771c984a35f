#pragma once
#include <memory>
#include <vector>

#include "engine/core/World.h"

namespace engine {

class Body2D;
class Collider2D;

/// The flat world in screen pixels, in which a ball truly bounces.
class Physics2D : public System {
public:
    static Physics2D& current() { return World::current().get<Physics2D>(); }
    Physics2D();
    ~Physics2D() override;

    void step() override;

private:
    friend class Body2D;
    friend class Collider2D;
    struct Library;
    struct Part;

    void add(Collider2D& collider);
    void remove(Collider2D& collider);
    void bodyCame(Body2D& body);
    void tellContacts();

    std::unique_ptr<Library> library_;
    std::vector<std::unique_ptr<Part>> parts_;
};

}  // namespace engine
