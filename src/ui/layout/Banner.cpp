/*
 * Copies the look of another banner: first the height, which is also applied to the widget, then
 * the measures of its row. normalizedYPosition stays as it is, so the banner keeps its own value.
 */
#include "ui/layout/Banner.h"

#include "engine/interface/ListLayout.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(Banner) {
    FIELD(height);
    FIELD(normalizedYPosition);
}

void Banner::copyTemplate(const Ref<Banner>& templateBanner) {
    height = templateBanner->height;
    object().component<WidgetRect>()->setHeight(height);
    updateHorizontalLayout(templateBanner->object().component<ListLayout>());
}

void Banner::updateHorizontalLayout(const Ref<ListLayout>& templateRow) {
    const Ref<ListLayout> row = object().component<ListLayout>();
    // Only two horizontal rows can be matched; otherwise the row stays untouched, though
    // copyTemplate has already set the height.
    if (!row || !templateRow || row->vertical || templateRow->vertical) return;
    row->left = templateRow->left;
    row->right = templateRow->right;
    row->top = templateRow->top;
    row->bottom = templateRow->bottom;
    row->spacing = templateRow->spacing;
    row->childAnchor = templateRow->childAnchor;
    row->expandsWidth = templateRow->expandsWidth;
    row->expandsHeight = templateRow->expandsHeight;
}

}  // namespace game
