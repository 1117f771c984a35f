#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/World.h"
#include "engine/data/Outline.h"

namespace engine {

/// All content by name: scenes, blueprints, data assets, and assets with a file of their own.
///
/// `content/scenes/NAME.scene` holds the objects of a scene; every `.content` file holds blueprints and data assets:
///
///     blueprint Drone
///         layer enemies
///         Turret
///             interval 1.5
///             shot @DroneShot          (a blueprint)
///             muzzle Barrel/Tip        (a path from this object; / starts at the top of the scene)
///         object Barrel
///             object Tip
///                 position 0 0 1
///     WaveDefinition first_wave
///         count 5
///
/// `blueprint Wasp @Drone` begins as a copy of another one. `object Left @Drone` places a copy of a blueprint. What
/// stands below it changes the copy: components it has get other values, objects it has are found by name, the rest is
/// added.
class Assets : public System {
public:
    static Assets& current() { return World::current().get<Assets>(); }

    /// Remembers what stands where; nothing is built before it is asked for.
    void readFolder(const std::string& folder);
    void read(std::string_view text, std::string file);
    const std::string& folder() const { return folder_; }

    /// None when nothing has that name.
    Ref<SceneObject> blueprint(std::string_view name);
    std::vector<std::string> blueprintNames() const;
    /// Whether it is just being built: then it can be referred to, but not copied.
    bool isUnderWay(std::string_view name) const;

    /// Says once what is missing. A type with files then gives a plain stand-in, any other null.
    template <class T>
    Ref<T> get(std::string_view name) {
        return static_cast<T*>(find(name, TypeOf<T>::info));
    }
    Asset* find(std::string_view name, const TypeInfo& type, const Outline* asker = nullptr);
    bool has(std::string_view name, const TypeInfo& type) const;
    /// The names of all data assets of a type, in the order of the files.
    std::vector<std::string> names(const TypeInfo& type) const;
    /// Only the assets of a type that have a file of their own, in the order of the alphabet.
    std::vector<std::string> fileNames(const TypeInfo& type) const;
    /// Empty when there is none.
    std::string fileOf(const TypeInfo& type, std::string_view name) const;

    // --- Names that content gives as texts (FIELD_NAMING). What they name is known only when the game has started.
    void mention(std::string_view kind, const Outline& entry);
    /// The names of a kind that were read since the last time.
    std::vector<Outline> takeMentions(const std::string& kind);
    /// Takes these names, and reports each that names nothing with its file and line.
    void checkNames(const std::string& kind, const std::function<bool(const std::string&)>& exists);

    /// An asset that is made at run time; it lives until it is discarded.
    template <class T>
    T& make(std::string name = {}) {
        return static_cast<T&>(make(TypeOf<T>::info, std::move(name)));
    }
    Asset& make(const TypeInfo& type, std::string name);
    /// A copy with the same field values.
    template <class T>
    T& copy(const T& original) {
        return static_cast<T&>(copyOf(original));
    }
    void discard(Asset& asset);

    /// Destroys the old scene and builds the new one. False, with a message, when there is none of that name; then the
    /// old one stays.
    bool loadScene(std::string_view name);
    /// Builds objects described by a text into the running scene; for tests and tools.
    std::vector<SceneObject*> build(std::string_view text, std::string file);

private:
    struct Entry {
        Outline outline;
        std::unique_ptr<Asset> asset;
        Ref<SceneObject> blueprint;
        bool underWay = false;
    };
    using Key = std::pair<const TypeInfo*, std::string>;
    struct KeyHash {
        std::size_t operator()(const Key& key) const {
            return std::hash<const void*>()(key.first) ^ std::hash<std::string>()(key.second);
        }
    };

    SceneObject& beginBlueprint(Entry& entry, std::string name);
    std::vector<SceneObject*> buildAll(const Outline& outline);
    Asset& copyOf(const Asset& original);
    using FileIndex = std::map<std::string, std::string, std::less<>>;  // name to path
    const FileIndex& filesOf(const TypeInfo& type) const;

    std::string folder_;
    std::unordered_map<std::string, std::string> scenes_;  // name to path
    std::unordered_map<Key, Entry, KeyHash> entries_;
    std::vector<Key> inOrder_;
    mutable std::unordered_map<const TypeInfo*, FileIndex> files_;
    std::vector<std::unique_ptr<Asset>> made_;
    std::map<std::string, std::vector<Outline>> mentions_;  // by kind
};

/// A copy of the blueprint of that name. None, with a message, when there is no such blueprint.
Ref<SceneObject> instantiate(std::string_view blueprint, SceneObject* parent = nullptr);

}  // namespace engine
