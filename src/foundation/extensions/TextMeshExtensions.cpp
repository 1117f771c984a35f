/*
 * Fits text to a width by trial: each candidate is put into the mesh and measured there. The mesh
 * therefore holds the last candidate tried, and both public functions must leave it with the final
 * text.
 */
#include "foundation/extensions/TextMeshExtensions.h"

#include "engine/core/Text.h"

namespace game::TextMeshExtensions {
namespace {

// Changes the mesh even when the answer is false.
bool fits(engine::Text3D& mesh, std::string text, float maximumWidth) {
    mesh.text = std::move(text);
    return mesh.width() <= maximumWidth;
}

// Removes a whole UTF-8 character: for E2 82 AC the loop drops AC and 82, and the last pop drops
// E2. The text must not be empty.
void dropLastLetter(std::string& text) {
    while ((text.back() & 0xC0) == 0x80 && text.size() > 1) text.pop_back();
    text.pop_back();
}

}  // namespace

void SetTextTruncated(engine::Text3D& mesh, std::string_view text, std::string_view marker, float maximumWidth) {
    std::string kept(text);
    if (fits(mesh, kept, maximumWidth)) return;
    while (!kept.empty()) {
        dropLastLetter(kept);
        // The last round tries the marker alone, once all letters are gone.
        if (fits(mesh, kept + std::string(marker), maximumWidth)) return;
    }
    mesh.text.clear();
}

void SetTextLineWrapped(engine::Text3D& mesh, std::string_view text, float maximumWidth, int maximumLines) {
    if (maximumLines <= 0) return mesh.text.clear();
    std::string lines, line;
    int closed = 0;
    for (const std::string& word : engine::split(text, ' ')) {
        // A first word is not measured, so an overwide one cannot hold up the loop.
        if (!line.empty() && !fits(mesh, line + " " + word, maximumWidth)) {
            lines += (lines.empty() ? "" : "\n") + std::exchange(line, "");
            if (++closed == maximumLines) break;
        }
        line += " " + word;
    }
    // After the break all lines are used up, and the word that did not fit is dropped with the
    // rest.
    if (closed < maximumLines) lines += (lines.empty() ? "" : "\n") + line;
    mesh.text = lines;
}

}  // namespace game::TextMeshExtensions
