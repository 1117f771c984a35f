#pragma once
#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "engine/data/Assets.h"

/// A world of its own for one test. Time passes when the test says so. An error in the log that the test did not ask
/// for with `expectError` fails it.
class TestScene {
public:
    using Fields = std::vector<std::pair<std::string_view, engine::Value>>;

    TestScene() {
        engine::log::listen([this](engine::log::Channel channel, const std::string& text) {
            log.push_back(text);
            if (channel == engine::log::Channel::error) errors_.push_back(text);
        });
    }
    ~TestScene() {
        engine::log::listen({});
        for (const std::string& error : errors_) ADD_FAILURE() << "unexpected error in the log: " << error;
    }

    /// An object with this one component, whose fields are set before it wakes.
    template <class T>
    T* add(const Fields& fields = {}, engine::SceneObject* parent = nullptr) {
        const engine::TypeInfo& type = engine::TypeOf<T>::info;
        engine::SceneObject& object = world.addAsleep(std::string(type.name), parent);
        T& component = object.add<T>();
        for (const auto& [name, value] : fields) {
            const engine::FieldRow* row = type.field(name);
            if (row)
                row->kind->assign(row->address(static_cast<engine::Object*>(&component)), value);
            else
                ADD_FAILURE() << type.name << " has no field " << name;
        }
        world.wakeUp(object);
        return &component;
    }
    engine::SceneObject& object(std::string name, engine::SceneObject* parent = nullptr) {
        return world.add(std::move(name), parent);
    }
    /// Objects as a scene file describes them; gives the first.
    engine::SceneObject* build(std::string_view text) {
        const auto built = engine::Assets::current().build(text, "test.scene");
        return built.empty() ? nullptr : built.front();
    }
    /// Blueprints and data assets as a content file describes them.
    void content(std::string_view text) { engine::Assets::current().read(text, "test.content"); }

    void frames(int count = 1, double seconds = 1 / 60.0) {
        for (int i = 0; i < count; ++i) world.frame(seconds);
    }
    void seconds(double time) { frames(int(time * 60 + 0.5)); }

    /// The oldest error that is still waiting must hold this text.
    void expectError(std::string_view part) {
        if (errors_.empty()) {
            ADD_FAILURE() << "no error came that says: " << part;
            return;
        }
        EXPECT_NE(errors_.front().find(part), std::string::npos) << errors_.front();
        errors_.erase(errors_.begin());
    }
    bool logged(std::string_view part) const {
        for (const std::string& line : log)
            if (line.find(part) != line.npos) return true;
        return false;
    }

    std::vector<std::string> log;
    engine::World world;

private:
    std::vector<std::string> errors_;
};
