#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"

namespace Tessera {

/// Knows sounds that lie in a folder of their own, by a list there: `{"BANKS": {"birds": {"owl": {"file":
/// "owl.ogg"}}}}`.
class AudioBankExternal : public Component {
public:
    struct StreamingBank {
        std::string bankName;
        OrderedMap<std::string, std::string> files;  // from the key of a sound to its address
    };

    std::string
        fileLocation;  // has the folder "ogg" with the list and the sounds; without "/" in front, it is in the content
    std::string filename = "FileList.json";

    std::vector<StreamingBank> streamingBanks;

    void start() override;
    /// The first address that has this in it, in any letter case.
    std::optional<std::string> GetClipStreamByFileName(const std::string& name) const;
    /// What the file at one of these addresses holds. Throws when it cannot be read.
    static std::string read(const std::string& address);

private:
    void readBanks(const std::string& list, const std::string& folder);
};

}  // namespace Tessera
