/*
 * Checks that a client builds a picture from pieces sent over TCP, and that the textures made for
 * a screen go away with it. A plain TcpServer plays the camera's side, so the test can send any
 * bytes it likes. Bytes arrive on the network's side, while the texture is made when frames run,
 * so each step waits for the status and then runs a frame.
 */
#include "toolkit/io/net/StreamCameraClient.h"

#include <climits>

#include "Eventually.h"
#include "TestScene.h"
#include "engine/draw/models/Material.h"
#include "toolkit/io/net/CameraToRenderTextureOnRenderer.h"
#include "toolkit/io/net/StreamCameraServer.h"
#include "toolkit/io/net/TcpServer.h"

namespace Tessera {

namespace {

TEST(StreamCameraClient, PutsBucketsTogetherAndRefusesWhatCannotBe) {
    TestScene scene;
    Assets::current().readFolder("content");
    // Port 0 lets the system choose, so the server must be started before its port can be written
    // into the scene.
    TcpServer source(0);
    source.Start();
    SceneObject& screen = *scene.build(
        "object Screen\n    MeshRenderer\n    StreamCameraClient\n        outputRenderer .\n"
        "        port " +
        std::to_string(source.Port()));
    const Ref<StreamCameraClient> client = screen.component<StreamCameraClient>();
    scene.frames(2);
    ASSERT_TRUE(eventually([&] { return source.NumClients() == 1; }));

    using Bucket = StreamCameraServer::Bucket;
    const std::vector<Pixel> three = {{1, 2, 3}, {4, 5, 6}, {7, 8, 9}};
    // A bucket holds a start index, width, height and pixels. Pixels outside the frame are
    // skipped: from 2 only two of the three fit into 2 by 2, and from -2 only the last lands, at
    // 0. From INT_MAX none does, and adding to that index as an int would overflow. Two negative
    // sides multiply to a plausible 4 and must be refused all the same.
    const struct {
        std::string bytes;
        bool isCopied;
    } rows[] = {
        {Bucket{0, 2, 2, three}.ToBytes(), false},  // there is no frame of that size yet
        {Bucket{2, 2, 2, three}.ToBytes() + "xy", true}, {Bucket{-2, 2, 2, three}.ToBytes(), true},
        {Bucket{INT_MAX, 2, 2, three}.ToBytes(), true},  {Bucket{0, 16384, 16384, three}.ToBytes(), false},
        {Bucket{0, -2, -2, three}.ToBytes(), false},     {"short", false},
    };
    int count = 0;
    for (const auto& row : rows) {
        source.Send(row.bytes);
        ++count;
        // Waiting for each message before sending the next keeps TCP from joining them into one
        // read. Refused messages count as received too.
        ASSERT_TRUE(eventually([&] { return client->status().receiveCount == count; }));
        EXPECT_EQ(client->status().hasError, !row.isCopied) << count;
        scene.frames();
    }
    const auto shown = screen.component<Renderer>()->material()->texture->picture().pixels();
    // Index 1 was covered by no bucket and stays zero, and alpha is 0 throughout. The refused
    // messages at the end have not disturbed the picture.
    const std::vector<Pixel> expected = {{7, 8, 9, 0}, {0, 0, 0, 0}, {1, 2, 3, 0}, {4, 5, 6, 0}};
    EXPECT_TRUE(std::ranges::equal(shown, expected));

    const Ref<Texture> texture = screen.component<Renderer>()->material()->texture;
    // Switching off and on must keep the texture; only destroying the screen may release it.
    screen.setActive(false), screen.setActive(true);
    EXPECT_TRUE(texture);
    destroy(&screen);
    scene.frames();
    EXPECT_FALSE(texture) << "nobody shows it any more";
}

TEST(CameraToRenderTextureOnRenderer, TakesItsTextureAlongWhenItGoes) {
    TestScene scene;
    Assets::current().readFolder("content");
    const Ref<Camera> camera = scene.add<Camera>();
    const Ref<SceneObject> screen = scene.build(
        "object Screen\n    MeshRenderer\n    CameraToRenderTextureOnRenderer\n"
        "        sourceCamera /Camera\n        targetRenderer .");
    const Ref<RenderTexture> film = camera->target;
    ASSERT_TRUE(film);
    destroy(screen);
    scene.frames();
    EXPECT_FALSE(film);
    // Losing its target must not send the camera's picture to the screen.
    EXPECT_FALSE(camera->drawsOnScreen());
}

}  // namespace

}  // namespace Tessera
