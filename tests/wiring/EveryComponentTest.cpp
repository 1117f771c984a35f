#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Screen.h"
#include "engine/services/Outside.h"

namespace engine {
namespace {

std::string fieldsOf(Component& component) {
    return detail::writeRecord(component.type(), static_cast<Object*>(&component));
}

// Alone and with nothing wired, a component may complain. It may not crash, hang, or touch what is gone: this test is
// for the sanitizers above all.
TEST(EveryComponent, CanBeMadeCopiedRunAndDestroyedAlone) {
    const TemporaryFolder folder;
    log::listen([](log::Channel, const std::string&) {});
    for (const TypeInfo* type : TypeInfo::all()) {
        World world;
        if (type->family != TypeInfo::Family::component || !type->create) continue;
        SCOPED_TRACE(type->name);
        Outside::current().keepDataIn(folder.path);
        Screen::open(Screen::Kind::none, 1280, 720);
        const Ref<SceneObject> original = world.addAsleep("Alone", nullptr);
        Component& component = original->add(*type);
        for (const char* port : {"port", "serverPort", "targetPort"})  // none of those that other programs may have
            if (const FieldRow* row = type->field(port))
                row->kind->assign(row->address(static_cast<Object*>(&component)), 0);
        const Ref<SceneObject> copy = world.copyAsleep(*original, nullptr);
        ASSERT_EQ(copy->components().size(), 1u);
        EXPECT_EQ(fieldsOf(*copy->components()[0]), fieldsOf(component));

        world.wakeUp(*original);
        for (int frame = 0; frame < 8; ++frame) {
            world.frame(0.25);
            if (frame == 1 && copy) world.wakeUp(*copy);
            if ((frame == 3 || frame == 4) && original) original->setActive(frame == 4);
            if (frame == 6 && original) destroy(original);
        }
    }
    log::listen({});
}

}  // namespace
}  // namespace engine
