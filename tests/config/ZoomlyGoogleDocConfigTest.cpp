/*
 * Downloads a configuration from a loopback server and checks what ends up in the local cache
 * file. The server offers a manifest with a number and a bundle with the text, and each row leaves
 * out or spoils one of them. Whatever the answers are, the configuration is loaded once and the
 * completion is called once.
 */
#include "config/ZoomlyGoogleDocConfig.h"

#include "Eventually.h"
#include "TestScene.h"
#include "config/Bundle.h"
#include "engine/data/Files.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/WebRequests.h"

namespace game {

class ServedConfig : public ZoomlyGoogleDocConfig {
public:
    // Counts instead of loading, which tells the test when the download has come to its end.
    void loadConfiguration() override { ++loads; }
    std::string configurationName() const override { return "prices"; }
    bool shouldLoadFromCloud() const override { return true; }
    std::string bundleVersion() const override { return "2.25.3"; }
    std::string currentPlatform() const override { return "desk/"; }

    int loads = 0;
};

COMPONENT(ServedConfig) { BASE(ZoomlyGoogleDocConfig); }

namespace {

TEST(ZoomlyGoogleDocConfig, KeepsANewerTextAndLoadsWhateverTheServerSays) {
    const struct {
        const char* manifest;  // empty: there is none
        bool hasBundle, isKept;
    } rows[] = {{"3\n", true, true}, {"2", true, false}, {"soon", true, false}, {"", true, false}, {"4", false, false}};
    // For version 2.25.3 a manifest of 3 is followed and one of 2 is not. With 4 the bundle itself
    // is answered with 404, so nothing is stored.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.manifest);
        TestScene scene;
        webRequests().offline = false;
        const std::string bundle = bundleWith("shop.txt", "cheaper");
        const LoopbackServer server([&](const std::string& request) {
            if (request.starts_with("GET /2.25/manifest ") && *row.manifest)
                return LoopbackServer::answer(200, row.manifest);
            if (request.starts_with("GET /2.25/desk/prices ") && row.hasBundle)
                return LoopbackServer::answer(200, bundle);
            return LoopbackServer::answer(404, "");
        });
        ServedConfig& config = *scene.add<ServedConfig>();
        config.localConfigFile = Assets::current().make<TextAsset>("shop");
        config.configurationUrl = server.address();
        int completions = 0;
        config.getLatestConfigFromCloud([&] { ++completions; });
        // The comma plays a frame first and then looks at the counter.
        EXPECT_TRUE(eventually([&] { return scene.frames(1, 0.001), config.loads == 1; }));
        EXPECT_EQ(completions, 1);
        EXPECT_EQ(files::read(config.localConfigCacheFilepath()).value_or(""), row.isKept ? "cheaper" : "");
    }
}

}  // namespace
}  // namespace game
