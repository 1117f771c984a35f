/*
 * Two eased animations run on the host back to back: 0.1 s of growth to `scale * factor`, whose
 * end starts 0.05 s of shrinking, whose end restores the normal colour.
 */
#include "ui/motion/LabelPulse.h"

#include <algorithm>

#include "foundation/AnimationHelper.h"

namespace game {

void LabelPulse::play(Component& host, const Ref<Label>& label, float scale, float factor, const Color& color,
                      const Color& normalColor) {
    if (!host.object().isActive()) return;
    // A pulse still under way is dropped first, so that two never set the size at once.
    host.stop(running_);
    label->color = color;
    const auto grow = [label, scale, factor](float part) {
        const float size = scale * std::lerp(1.0f, factor, part);
        label->object().setLocalScale({size, size, size});
    };
    const auto atRest = [label, normalColor] { label->color = normalColor; };
    // `running_` then holds the second half, so a new pulse can stop that too.
    const auto shrink = [this, &host, grow, atRest] {
        running_ = AnimationHelper::lerpMe(
            &host, 0.05f, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
            [grow](float value) { grow(1 - std::clamp(value, 0.0f, 1.0f)); }, atRest);
    };
    running_ = AnimationHelper::lerpMe(
        &host, 0.1f, AnimationHelper::curveWithType(AnimationCurveType::easeIn),
        [grow](float value) { grow(std::clamp(value, 0.0f, 1.0f)); }, shrink);
}

}  // namespace game
