/*
 * Keeps a map of typed values in step with one file. The constructor reads the file, `set` and
 * `remove` alter only the map and raise `changed_`, and both ways of saving write the whole map as
 * text. `changed_` means that the disk may lack something; a background write lowers it early, and
 * its result, fetched later from `writing_`, raises it again after a failure.
 */
#include "engine/data/Preferences.h"

#include <array>
#include <chrono>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Field.h"
#include "engine/data/Files.h"

// A line of the file is the key, the kind and the value, with tabs between; keys and texts have theirs escaped.
namespace engine {
namespace {

constexpr std::array preferenceKinds = {"int", "float", "text"};  // in the order of Preferences::Value

// The backslash is escaped too; otherwise a text holding a backslash and a t would come back as a
// tab.
std::string onOneLine(std::string_view text) {
    std::string result;
    for (const char c : text) {
        if (c == '\\')
            result += "\\\\";
        else if (c == '\t')
            result += "\\t";
        else if (c == '\n')
            result += "\\n";
        else
            result += c;
    }
    return result;
}

std::string fromOneLine(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\' || i + 1 == text.size())
            result += text[i];
        else if (const char c = text[++i]; c == 't')
            result += '\t';
        else
            result += c == 'n' ? '\n' : c;
    }
    return result;
}

}  // namespace

Preferences::Preferences(std::filesystem::path file) : file_(std::move(file)) {
    int number = 0;
    try {
        for (const std::string& line : split(files::read(file_).value_or(""), '\n')) {
            // Empty lines count as well, so that the warning names the line an editor shows.
            ++number;
            if (!line.empty() && !readLine(line))
                log::warning(file_.string() + ":" + std::to_string(number) + ": not a preference, left out");
        }
    } catch (const std::filesystem::filesystem_error& error) {
        log::error(std::string("The preferences start empty: ") + error.what());
    }
}

bool Preferences::readLine(const std::string& line) {
    const std::vector<std::string> parts = split(line, '\t');
    if (parts.size() != 3) return false;
    const std::string &kind = parts[1], text = fromOneLine(parts[2]);
    // Text is the start; a number kind replaces it, and a number that does not parse rejects the
    // whole line.
    Value value = text;
    try {
        if (kind == "int") value = parseField<int>(text);
        if (kind == "float") value = parseField<float>(text);
    } catch (const std::invalid_argument&) { return false; }
    values_.insert_or_assign(fromOneLine(parts[0]), std::move(value));
    return true;
}

void Preferences::set(std::string_view key, Value value) {
    const auto found = values_.find(key);
    // Variants are equal only with the same kind, so an int 1 over a float 1 is a change, while
    // storing the same value again causes no write.
    if (found != values_.end() && found->second == value) return;
    values_.insert_or_assign(std::string(key), std::move(value));
    changed_ = true;
}

void Preferences::remove(std::string_view key) {
    const auto found = values_.find(key);
    if (found == values_.end()) return;
    values_.erase(found);
    changed_ = true;
}

std::string Preferences::content() const {
    std::string content;
    for (const auto& [key, value] : values_) {
        const std::string text = std::visit([](const auto& held) { return printField(held); }, value);
        content += onOneLine(key) + '\t' + preferenceKinds[value.index()] + '\t' + onOneLine(text) + '\n';
    }
    return content;
}

bool Preferences::write(const std::filesystem::path& file, const std::string& content) {
    try {
        std::filesystem::create_directories(file.parent_path());
        files::write(file, content);
        return true;
    } catch (const std::filesystem::filesystem_error& error) {
        log::error(std::string("The preferences are not saved: ") + error.what());
        return false;
    }
}

bool Preferences::save() {
    // Waiting for the background write first keeps two writes from meeting in one file; `get`
    // empties the future, so its result counts once.
    if (writing_.valid()) changed_ |= !writing_.get();
    if (changed_) changed_ = !write(file_, content());
    return !changed_;
}

void Preferences::saveBehind() {
    if (writing_.valid()) {
        // Still busy: `changed_` stays as it is, and a later call picks the change up.
        if (writing_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
        changed_ |= !writing_.get();
    }
    // The thread gets copies of the path and the finished text, so the map may change while it
    // writes.
    if (changed_) writing_ = std::async(std::launch::async, write, file_, content());
    changed_ = false;
}

}  // namespace engine
