#pragma once

namespace engine {
class WidgetRect;
}

namespace game {

/// What keys and controllers can ask of a list.
class IScrollPanel {
public:
    virtual void ShowPreviousList() = 0;
    virtual void ShowNextList() = 0;
    virtual void GoToPreviousItem() = 0;
    virtual void GoToNextItem() = 0;
    /// Entries a second, towards the top.
    virtual void Scroll(float velocity) = 0;
    virtual void EndScroll() = 0;
    virtual void Select() = 0;
    virtual void ShowInfo() = 0;

protected:
    ~IScrollPanel() = default;
};

/// A row of a ScrollPanel.
class IScrollListing {
public:
    /// Drops the look of the row in focus.
    virtual void revertFocus() = 0;
    virtual engine::WidgetRect& rectTransform() = 0;

protected:
    ~IScrollListing() = default;
};

}  // namespace game
