#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

namespace game {

class Command;

/// At exhibitions, shows one of the things that the stand has to offer.
class MerchAdPanel : public Component {
public:
    struct MerchAdInfo {
        std::string title, description, price, imageName;
    };

    Ref<Image> image;
    Ref<Label> titleLabel, descLabel, priceLabel;
    std::vector<Ref<Texture>> sprites;  // known by the names of their files

    /// The script word "merchadinfo": id, title, description, price, picture.
    static void AddAdInfo(Command& line);
    static bool hasAd(const std::string& id) { return allAds->contains(id); }
    void panelWillMoveIn();

private:
    static inline PerRun<std::map<std::string, MerchAdInfo>> allAds;
};

}  // namespace game
