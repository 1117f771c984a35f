/*
 * Checks which text a GoogleDocConfig ends up with when a local server offers a newer one. The
 * server answers a request for a manifest and then one for a bundle. VersionedConfig supplies the
 * version and name and records the text that was loaded. Whatever goes wrong on the way, the local
 * text must be loaded instead.
 */
#include "toolkit/io/data/GoogleDocConfig.h"

#include "Eventually.h"
#include "TestScene.h"
#include "config/Bundle.h"
#include "engine/net/LoopbackServer.h"
#include "engine/net/WebRequests.h"

namespace Tessera {

class VersionedConfig : public GoogleDocConfig {
public:
    void loadConfiguration() override { loaded = configFile(); }
    std::string configurationName() const override { return "prices"; }
    bool shouldLoadFromCloud() const override { return true; }
    std::string bundleVersion() const override { return ownVersion; }

    std::string ownVersion, loaded;
};

COMPONENT(VersionedConfig) { BASE(GoogleDocConfig); }

namespace {

TEST(GoogleDocConfig, TakesANewerTextAndFallsBackOnEveryFailure) {
    // The first two parts of the version name the folder and the third is compared with the
    // manifest: 5 against 5 takes the newer text, 4 does not. A manifest of "soon" counts like 0,
    // which is enough for 2.1.0. Version 2.1 has no third part, and for 9.9.9 the server answers
    // 404.
    const struct {
        const char *version, *manifest, *fileInBundle, *loaded;
        int completions;
    } rows[] = {
        {"2.1.5", "5\n", "shop.txt", "newer", 1},  {"2.1.5", "4", "shop.txt", "factory", 1},
        {"2.1.0", "soon", "shop.txt", "newer", 1}, {"2.1.5", "-1", "shop.txt", "factory", 1},
        {"2.1.5", "6", "other.txt", "factory", 2}, {"2.1", "5", "shop.txt", "factory", 1},
        {"9.9.9", "99", "shop.txt", "factory", 1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(std::string(row.version) + " " + row.manifest);
        TestScene scene;
        webRequests().offline = false;
        const std::string bundle = game::bundleWith(row.fileInBundle, "newer");
        const LoopbackServer server([&](const std::string& request) {
            // The space after each path ends it in the request line, so a longer path does not
            // match. The empty part in the bundle's path is what the client asks for.
            if (request.starts_with("GET /2.1/manifest ")) return LoopbackServer::answer(200, row.manifest);
            return LoopbackServer::answer(request.starts_with("GET /2.1//prices ") ? 200 : 404, bundle);
        });
        VersionedConfig& config = *scene.add<VersionedConfig>();
        config.ownVersion = row.version;
        config.localConfigFile = Assets::current().make<TextAsset>("shop");
        config.localConfigFile->text = "factory";
        config.configurationUrl = server.address();
        int completions = 0;
        config.getLatestConfigFromCloud([&] { ++completions; });
        // Frames must keep running while waiting, as the answers are taken up there.
        ASSERT_TRUE(eventually([&] { return scene.frames(1, 0.001), !config.loaded.empty(); }));
        // A second request follows with no more frames before the count is read, and completions
        // covers both calls.
        config.getLatestConfigFromCloud([&] { ++completions; });
        EXPECT_EQ(config.loaded, row.loaded);
        EXPECT_EQ(completions, row.completions);
    }
}

}  // namespace

}  // namespace Tessera
