/*
 * Reads content files and makes assets, blueprints and scenes from them. Reading a folder only
 * files the outlines by type and name; an asset or blueprint is built when it is first asked for
 * and then kept. The builder makes the object trees first and fills the component fields
 * afterwards, asking back here for what the fields refer to. Objects of a scene stay asleep until
 * both passes are done. An error in one line or entry is mostly logged with its place, and the
 * rest is still read.
 */
#include "engine/data/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

// Throws if the file cannot be opened. Binary mode keeps the bytes as they are, line ends
// included.
std::string wholeFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("cannot read " + path);
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

/// Whether one slip of the finger makes the one name of the other. "Gun1" and "Gun2", "GunL" and "GunR" are two names.
bool isSlipOf(std::string_view one, std::string_view other) {
    constexpr std::size_t kShortest = 4;
    if (one == other || std::max(one.size(), other.size()) < kShortest) return false;
    // A difference in capitals alone is a slip, whatever its place or number of letters.
    if (lowered(one) == lowered(other)) return true;
    // Cuts off the common beginning and then the common end, so that only the difference is left:
    // "Turret" and "Turet" leave "r" and nothing.
    const std::size_t same = std::size_t(std::ranges::mismatch(one, other).in1 - one.begin());
    one.remove_prefix(same), other.remove_prefix(same);
    if (one.empty() || other.empty()) return false;  // "Gun" and "Guns"
    while (!one.empty() && !other.empty() && one.back() == other.back()) one.remove_suffix(1), other.remove_suffix(1);
    const auto isSmall = [](char letter) { return letter >= 'a' && letter <= 'z'; };
    // A difference in digits or capitals is taken as intended. An empty rest passes, which lets a
    // missing letter through to the tests below.
    if (!std::ranges::all_of(one, isSmall) || !std::ranges::all_of(other, isSmall)) return false;
    const bool isSwapped = one.size() == 2 && other.size() == 2 && one[0] == other[1] && one[1] == other[0];
    // Slips are two swapped letters ("Turret", "Turrte"), one letter too many or too few, or one
    // replaced after at least four equal ones. "Turret" and "Turrat" are alike, "Lamp" and "Limp"
    // are not.
    return isSwapped || one.size() + other.size() == 1 || (one.size() == 1 && other.size() == 1 && same >= kShortest);
}

/// Builds objects in two passes: first the trees, then the fields, whose references may lead to any of them.
class SceneBuilder : public Resolver {
public:
    explicit SceneBuilder(Assets& assets) : assets_(assets) {}

    /// Furnishes an object as the lines below a node say.
    void furnish(SceneObject& object, const Outline& node) {
        // Runs before any line is carried out, so names are compared with the children that stood
        // there before, not with those this node adds.
        for (const Outline& line : node.children) attempt([&] { refuseSlip(object, line); });
        for (const Outline& line : node.children) attempt([&] { furnishLine(object, line); });
    }

    // Finds or makes the object a node names. "Gun @Turret" makes a copy of the blueprint "Turret"
    // called "Gun"; a plain "Gun" makes an empty object. If the parent has a "Gun" already, that
    // one is furnished instead, which is how a copy's inner objects are changed. What is made here
    // stays asleep.
    SceneObject& place(const Outline& node, SceneObject* parent) {
        const std::string name = node.text.substr(0, node.text.find(" @"));
        if (name.empty()) throw ContentError(node, "this object has no name");
        if (parent)
            if (const Ref<SceneObject> there = parent->find(name)) {
                attempt([&] { refuseSecondPattern(*parent, node, name); });
                furnish(*there, node);
                return *there;
            }
        // A path such as "Body/Gun" can lead to an object that is there but cannot make one.
        if (name.find('/') != name.npos) throw ContentError(node, "nothing stands at \"" + name + "\"");
        SceneObject& object =
            name.size() == node.text.size()
                ? World::current().addAsleep(name, parent)
                : World::current().copyAsleep(pattern(node, node.text.substr(name.size() + 2)), parent);
        // Replaces the name that copying gave, which ends in "(Clone)".
        object.name = name;
        furnish(object, node);
        return object;
    }

    // The second pass, to be called once all trees stand. The outline must live until then,
    // because `unread_` points to its lines.
    void readFields() {
        for (const auto& [component, node] : unread_) {
            // Lets `find` look up paths from the object of the component whose fields are being
            // read.
            reading_ = component;
            for (const Outline& line : node->children)
                attempt([&, component = component, node = node] {  // a bad field costs only itself
                    detail::readRecordField(component->type(), static_cast<Object*>(component), *node, line, *this);
                });
        }
        unread_.clear();
    }

    // Needs no second pass, as an asset has no tree. No component is being read here, so its
    // fields can name assets and "@" blueprints, but not a path in a scene.
    void readAsset(Asset& asset, const Outline& node) {
        for (const Outline& line : node.children)
            attempt([&] { detail::readRecordField(asset.type(), static_cast<Object*>(&asset), node, line, *this); });
    }

    void mention(std::string_view kind, const Outline& entry) override { assets_.mention(kind, entry); }

    Object* find(std::string_view reference, const TypeInfo& type, const Outline& asker) override {
        if (type.family == TypeInfo::Family::asset) {
            Asset* asset = assets_.find(reference, type, &asker);
            if (!asset)
                throw std::invalid_argument("there is no " + std::string(type.name) + " \"" + std::string(reference) +
                                            "\"");
            return asset;
        }
        SceneObject* object = nullptr;
        if (reference.starts_with('@')) {
            // "@Wasp/Gun" gives "Wasp" here and "Gun" below. Without a slash, the count wraps
            // round to a huge one and the whole rest is the name.
            const std::string_view name = reference.substr(1, reference.find('/') - 1);
            object = assets_.blueprint(name);
            if (!object) throw std::invalid_argument("there is no blueprint \"" + std::string(name) + "\"");
            if (name.size() + 1 < reference.size()) object = object->find(reference.substr(name.size() + 2));
        } else if (reading_) {
            object = reading_->object().find(reference);
        }
        if (!object) throw std::invalid_argument("nothing stands at \"" + std::string(reference) + "\"");
        if (type.family == TypeInfo::Family::sceneObject) return object;
        // The first component that fits is taken; one of a derived type fits, too.
        for (Component* component : object->components())
            if (component->type().is(type)) return component;
        throw std::invalid_argument("there is no " + std::string(type.name) + " on \"" + std::string(reference) + "\"");
    }

private:
    // Logs the error and goes on, so that one bad line does not cost those after it.
    template <class Step>
    void attempt(Step&& step) {
        try {
            step();
        } catch (const std::exception& error) { log::error(error.what()); }
    }

    /// A misspelt name of an object in a copy would add a new one, and leave the one that was meant as it is.
    static void refuseSlip(const SceneObject& object, const Outline& line) {
        // A line with a pattern, or one whose object is found, is no slip.
        if (line.key != "object" || line.text.find(" @") != line.text.npos || object.find(line.text)) return;
        for (const SceneObject* child : object.children())
            if (isSlipOf(line.text, child->name))
                throw ContentError(line, object.name + " has no object \"" + line.text + "\", but one called \"" +
                                             child->name + "\"; a new one needs a name that is less alike");
    }

    static void refuseSecondPattern(const SceneObject& parent, const Outline& node, const std::string& name) {
        // The name is shorter than the text just when a pattern follows it. The object that is
        // there is not replaced by a copy of that pattern.
        if (name.size() < node.text.size())
            throw ContentError(node, parent.name + " has an object \"" + name +
                                         "\" already, which stays what it is: \"" + node.text.substr(name.size() + 1) +
                                         "\" counts for new ones only");
    }

    static void refuseSecond(const SceneObject& object, const TypeInfo& type, const Outline& line) {
        // Goes up through the base types, since the rule may stand on one of them: two different
        // types derived from a base that allows one per object shut each other out.
        for (const TypeInfo* family = &type; family; family = family->base)
            for (const Component* other : object.components())
                if (family->onePerObject && other->type().is(*family))
                    throw ContentError(line, object.name + " has a " + std::string(other->type().name) +
                                                 " already, and only one " + std::string(family->name) + " is taken");
    }

    SceneObject& pattern(const Outline& node, const std::string& name) {
        SceneObject* blueprint = assets_.blueprint(name);
        if (!blueprint) throw ContentError(node, "there is no blueprint \"" + name + "\"");
        // A blueprint under way is not complete, and a copy of it inside itself would have no end.
        if (assets_.isUnderWay(name)) throw ContentError(node, "the blueprint \"" + name + "\" is a part of itself");
        return *blueprint;
    }

    // Carries out one line below an object. A key that is none of the fixed words is taken for a
    // component type.
    void furnishLine(SceneObject& object, const Outline& line) {
        try {
            if (line.key == "object")
                place(line, &object);
            else if (line.key == "position")
                object.setLocalPosition(parseField<Vector3>(line.text));
            else if (line.key == "rotation")
                object.setLocalRotation(parseField<Quaternion>(line.text));
            else if (line.key == "scale")
                object.setLocalScale(scaleOf(line.text));
            else if (line.key == "tag")
                object.tag = line.text;
            else if (line.key == "layer")
                object.setLayer(layerNumber(line));
            else if (line.key == "active")
                object.setActive(parseField<bool>(line.text));
            else
                addComponent(object, line);
        } catch (const ContentError&) { throw; } catch (const std::exception& error) {
            // Adds the place in the file to errors that lack it. A ContentError passes unchanged,
            // as it names its line already.
            throw ContentError(line, object.name + ": " + line.key + ": " + error.what());
        }
    }

    static Vector3 scaleOf(const std::string& text) {
        // One number scales all axes: "2" is the same as "2 2 2".
        return text.find_first_of(" ,") == text.npos ? Vector3::one * parseField<float>(text)
                                                     : parseField<Vector3>(text);
    }

    static int layerNumber(const Outline& line) {
        const int layer = World::current().layers.number(line.text);
        if (layer < 0) throw ContentError(line, "there is no layer \"" + line.text + "\"");
        return layer;
    }

    void addComponent(SceneObject& object, const Outline& line) {
        const TypeInfo* type = TypeInfo::named(line.key);
        if (!type || type->family != TypeInfo::Family::component)
            throw ContentError(line, object.name + ": there is no component type \"" + line.key + "\"");
        const auto& there = object.components();
        // Looks for a component that came with a copied pattern, to change it instead of adding
        // another. Those in `unread_` were named by an earlier line already and are passed over.
        const auto same = std::find_if(there.begin(), there.end(), [&](Component* each) {
            const bool isNew =
                std::any_of(unread_.begin(), unread_.end(), [&](const auto& pair) { return pair.first == each; });
            return &each->type() == type && !isNew;  // two lines of one type make two components
        });
        // Checked only when one is to be added; changing the one that is there breaks no rule.
        if (same == there.end()) refuseSecond(object, *type, line);
        Component& component = same == there.end() ? object.add(*type) : **same;
        // A line without "off" switches the component on, even if the pattern had it off.
        component.setEnabled(line.text != "off");
        // Keeps the address of the line, not a copy; its children are the fields for `readFields`.
        unread_.emplace_back(&component, &line);
    }

    Assets& assets_;
    std::vector<std::pair<Component*, const Outline*>> unread_;
    Component* reading_ = nullptr;
};

}  // namespace

void Assets::readFolder(const std::string& folder) {
    folder_ = folder;
    // The file indexes belong to the old folder and are built again on demand.
    files_.clear();
    std::vector<std::string> files;
    std::error_code error;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, error))
        files.push_back(entry.path().string());
    if (error) log::error("cannot read the content folder " + folder + ": " + error.message());
    // A folder is listed in no fixed order. Sorting makes the order of entries, and which of two
    // equal names is kept, the same on each machine.
    std::sort(files.begin(), files.end());
    for (const std::string& file : files) {
        const std::filesystem::path path(file);
        if (path.extension() == ".scene") scenes_[path.stem().string()] = file;
        if (path.extension() == ".content") read(wholeFile(file), file);
    }
    const std::string layers = folder + "/layers.txt";
    // Can come after the content, because reading that only stores outlines; layer names are
    // looked up when objects are built.
    if (std::filesystem::exists(layers)) World::current().layers.read(Outline::parse(wholeFile(layers), layers));
}

// Files each top node under its type and name without building anything. Later texts can therefore
// hold what earlier ones refer to.
void Assets::read(std::string_view text, std::string file) {
    for (Outline& node : Outline::parse(text, std::move(file)).children) {
        const TypeInfo* type = node.key == "blueprint" ? &TypeOf<SceneObject>::info : TypeInfo::named(node.key);
        if (!type || type->family == TypeInfo::Family::component || type->family == TypeInfo::Family::record) {
            log::error(ContentError(node, "\"" + node.key + "\" is neither \"blueprint\" nor a type of asset").what());
            continue;
        }
        // "Wasp @Insect" is filed as "Wasp"; the pattern stays in the outline for
        // `beginBlueprint`.
        const Key key{type, node.text.substr(0, node.text.find(" @"))};
        // The first entry of a name stays, the second is logged and dropped.
        if (entries_.contains(key)) {
            log::error(ContentError(node, "there is a " + node.key + " \"" + node.text +
                                              "\" already: " + entries_[key].outline.where())
                           .what());
            continue;
        }
        // The key was taken from the node before this, as moving empties it.
        entries_[key].outline = std::move(node);
        inOrder_.push_back(key);
    }
}

// Builds the blueprint at the first call and gives the same one later. An unknown name gives null
// without a log line, so callers report it themselves.
Ref<SceneObject> Assets::blueprint(std::string_view name) {
    const auto found = entries_.find({&TypeOf<SceneObject>::info, std::string(name)});
    if (found == entries_.end()) return nullptr;
    Entry& entry = found->second;
    if (!entry.blueprint) {
        // Known before it is furnished: blueprints may refer to each other, only not consist of each other.
        entry.blueprint = beginBlueprint(entry, std::string(name));
        SceneBuilder builder(*this);
        // Until it is cleared, `pattern` refuses to copy this blueprint into itself, while a field
        // may already refer to it.
        entry.underWay = true;
        builder.furnish(*entry.blueprint, entry.outline);
        builder.readFields();
        entry.underWay = false;
    }
    return entry.blueprint;
}

SceneObject& Assets::beginBlueprint(Entry& entry, std::string name) {
    const std::string& text = entry.outline.text;
    const auto at = text.find(" @");
    if (at == text.npos) return World::current().addBlueprint(std::move(name));
    // "blueprint Wasp @Insect" begins as a copy of the insect.
    const std::string baseName = text.substr(at + 2);
    // The mark is set before the base is asked for. With "A @B" and "B @A", the way leads from A
    // to B and back to A, finds the mark and throws instead of going round for ever.
    if (std::exchange(entry.underWay, true))
        throw ContentError(entry.outline, "the blueprint \"" + name + "\" is a part of itself");
    const Ref<SceneObject> base = blueprint(baseName);
    // A base that is still being furnished lacks some of its parts, so it is not copied; an empty
    // blueprint takes its place.
    if (!base || isUnderWay(baseName)) {
        log::error(ContentError(entry.outline, "there is no blueprint \"" + baseName + "\" to begin with").what());
        return World::current().addBlueprint(std::move(name));
    }
    SceneObject& made = World::current().copyAsBlueprint(*base);
    made.name = std::move(name);
    return made;
}

bool Assets::isUnderWay(std::string_view name) const {
    const auto found = entries_.find({&TypeOf<SceneObject>::info, std::string(name)});
    return found != entries_.end() && found->second.underWay;
}

std::vector<std::string> Assets::blueprintNames() const { return names(TypeOf<SceneObject>::info); }

// In the order of reading, with derived types included. Assets known only as files are not listed
// here; `fileNames` has those.
std::vector<std::string> Assets::names(const TypeInfo& type) const {
    std::vector<std::string> found;
    for (const auto& [kind, name] : inOrder_)
        if (kind->is(type)) found.push_back(name);
    return found;
}

const Assets::FileIndex& Assets::filesOf(const TypeInfo& type) const {
    // The folder is searched once per type. The index is then kept until `readFolder` clears it,
    // so files added in between are not seen.
    const auto [known, isNew] = files_.try_emplace(&type);
    FileIndex& index = known->second;
    if (!isNew) return index;
    const std::filesystem::path top = std::filesystem::path(folder_) / type.folder;
    std::error_code missing;  // no folder, no files
    for (const auto& entry : std::filesystem::recursive_directory_iterator(top, missing)) {
        const std::filesystem::path& path = entry.path();
        if (!path.has_extension() || type.endings.find(path.extension().string()) == std::string_view::npos) continue;
        // "ships/wasp.png" below the type's folder is called "wasp" or "ships/wasp", depending on
        // the type.
        const std::string name = type.knownByBareName ? path.stem() : path.lexically_relative(top).replace_extension();
        // Bare names can meet from two folders. The file found first keeps the name, the other is
        // logged.
        if (const auto [other, isFirst] = index.try_emplace(name, path); !isFirst)
            log::error(path.string() + ": there is a " + std::string(type.name) + " \"" + name +
                       "\" already: " + other->second);
    }
    return index;
}

std::vector<std::string> Assets::fileNames(const TypeInfo& type) const {
    std::vector<std::string> found;
    for (const auto& [name, path] : filesOf(type)) found.push_back(name);
    return found;
}

// An empty text means that there is no such file.
std::string Assets::fileOf(const TypeInfo& type, std::string_view name) const {
    const FileIndex& index = filesOf(type);
    const auto found = index.find(name);
    return found == index.end() ? std::string() : found->second;
}

bool Assets::has(std::string_view name, const TypeInfo& type) const {
    return entries_.contains({&type, std::string(name)}) || (!type.folder.empty() && !fileOf(type, name).empty());
}

// Gives the one shared asset of this name and makes it at the first call. Content entries come
// before files: the exact type first, then derived types. Null comes back only if there is no
// entry and the type has no folder.
Asset* Assets::find(std::string_view name, const TypeInfo& type, const Outline* asker) {
    auto found = entries_.find({&type, std::string(name)});
    if (found == entries_.end())  // perhaps of a derived type
        for (const Key& key : inOrder_)
            if (key.second == name && key.first->is(type)) found = entries_.find(key);
    const bool isNew = found == entries_.end();
    if (isNew && type.folder.empty()) return nullptr;
    Entry& entry = isNew ? entries_[{&type, std::string(name)}] : found->second;
    if (entry.asset) return entry.asset.get();

    // For an entry of a derived type, the object made is of that type, not of the one asked for.
    const TypeInfo& own = isNew ? type : *found->first.first;
    // Stored before its fields are read, so two assets that refer to each other find the one
    // already begun instead of making new ones without end.
    entry.asset.reset(static_cast<Asset*>(own.create()));
    Asset& asset = *entry.asset;
    asset.type_ = &own;
    asset.name = name;
    try {
        if (!isNew) {
            SceneBuilder(*this).readAsset(asset, entry.outline);
        } else if (const std::string path = fileOf(own, name); !path.empty()) {
            asset.load(path);
        } else {
            log::error((asker ? asker->where() + ": " : "") + "there is no " + std::string(own.name) + " \"" +
                       std::string(name) + "\" in " + folder_ + "/" + std::string(own.folder));
            asset.standIn();
        }
    } catch (const std::exception& error) {
        log::error(std::string(own.name) + " \"" + std::string(name) + "\": " + error.what());
        if (isNew) asset.standIn();
    }
    return &asset;
}

// Collects names whose kind cannot be checked while reading. The entry is copied, so it outlives
// the outline it came from.
void Assets::mention(std::string_view kind, const Outline& entry) {
    if (!entry.text.empty()) mentions_[std::string(kind)].push_back(entry);
}

void Assets::checkNames(const std::string& kind, const std::function<bool(const std::string&)>& exists) {
    // Taking the list empties it, so a wrong name is reported once, even if this is called again.
    for (const Outline& entry : takeMentions(kind))
        if (!exists(entry.text)) log::error(entry.where() + ": there is no " + kind + " \"" + entry.text + "\"");
}

std::vector<Outline> Assets::takeMentions(const std::string& kind) { return std::exchange(mentions_[kind], {}); }

// Owned by `made_` and not filed under its name, so `find` does not give it out. It lives until
// `discard` or the end of this store.
Asset& Assets::make(const TypeInfo& type, std::string name) {
    Asset& asset = *made_.emplace_back(static_cast<Asset*>(type.create()));
    asset.type_ = &type;
    asset.name = std::move(name);
    return asset;
}

Asset& Assets::copyOf(const Asset& original) {
    struct Same : CopyMap {
        // Nothing is mapped: references in the copy lead to the same things as in the original.
        AnyRef mapped(const AnyRef& from) const override { return from; }
    };
    Asset& copy = make(original.type(), original.name);
    detail::copyRecordReferences(original.type(), static_cast<Object*>(&copy), static_cast<const Object*>(&original),
                                 Same());
    return copy;
}

// Frees the asset, so no one may use it afterwards. One that did not come from `make` or `copyOf`
// is not in the list and stays.
void Assets::discard(Asset& asset) {
    std::erase_if(made_, [&](const auto& each) { return each.get() == &asset; });
}

// Places all trees, fills the fields, then wakes the top objects in the order of the outline.
// Waking sooner would call `created` with fields still unread, or with references to objects that
// do not stand yet.
std::vector<SceneObject*> Assets::buildAll(const Outline& outline) {
    SceneBuilder builder(*this);
    std::vector<SceneObject*> built;
    for (const Outline& node : outline.children) try {
            if (node.key != "object")
                throw ContentError(node, "a scene consists of objects, not of \"" + node.key + "\"");
            // Without a parent no existing object is looked for, so two nodes of the same name
            // make two objects.
            built.push_back(&builder.place(node, nullptr));
        } catch (const std::exception& error) { log::error(error.what()); }
    builder.readFields();
    for (SceneObject* object : built) World::current().wakeUp(*object);
    return built;
}

std::vector<SceneObject*> Assets::build(std::string_view text, std::string file) {
    return buildAll(Outline::parse(text, std::move(file)));
}

bool Assets::loadScene(std::string_view name) {
    const auto found = scenes_.find(std::string(name));
    if (found == scenes_.end()) {
        log::error("there is no scene \"" + std::string(name) + "\" in " + folder_ + "/scenes");
        return false;
    }
    // Read before the old scene is cleared: if the file cannot be opened, this throws and the
    // running scene is untouched.
    const Outline outline = Outline::parse(wholeFile(found->second), found->second);
    World::current().clearScene();
    // Set before the build, so hooks called while the new objects wake already count from this
    // scene.
    Time::sceneStart = Time::now;
    buildAll(outline);
    return true;
}

Ref<SceneObject> instantiate(std::string_view blueprint, SceneObject* parent) {
    // The copy is woken at once and keeps the blueprint's local place. An unknown name is logged
    // and gives null.
    if (const Ref<SceneObject> pattern = Assets::current().blueprint(blueprint)) return &instantiate(*pattern, parent);
    log::error("there is no blueprint \"" + std::string(blueprint) + "\"");
    return nullptr;
}

}  // namespace engine
