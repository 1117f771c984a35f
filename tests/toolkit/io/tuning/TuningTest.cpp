/*
 * Tests how settings travel between an editor and a device: cutting byte streams into messages,
 * decoding them, applying them to components and keeping them in files. The page tests share one
 * fixture whose open() replaces the whole world but keeps the folder, so a second open() acts as a
 * restart that finds the files saved before. Ports are real and local, with a plain server or
 * netcat playing the other side. Whatever arrives over them takes effect only as frames run, hence
 * the waiting with plays().
 */
#include <unistd.h>

#include "Eventually.h"
#include "TestScene.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/services/Outside.h"
#include "toolkit/geometry/motion/Rotater.h"
#include "toolkit/io/net/TcpClientConnection.h"
#include "toolkit/io/net/TcpServer.h"
#include "toolkit/io/tuning/NetworkSettingsController.h"
#include "toolkit/io/tuning/NetworkSettingsNode.h"
#include "toolkit/io/tuning/TwiddleController.h"

namespace Tessera {

namespace {

using Texts = std::vector<std::string>;

TEST(MessageCutters, GiveTheSameMessagesWhereverTheReadsEnd) {
    // The braces and the escaped quote inside the string must not count towards the nesting, and
    // the command is followed by the next document without any separator.
    const std::string documents = R"({"a":{"b":"}\"{"}})"
                                  "\nClientSend{}";
    const std::string framed = LengthCutter::withLength("one") + LengthCutter::withLength(std::string(300, 'x'));
    // The cutter is taken by value, so each split starts with a fresh one, and the same one sees
    // both halves. What it keeps between the two reads is what is tested.
    const auto inTwo = [](auto cutter, const std::string& bytes, std::size_t at) {
        Texts all = cutter.cut(bytes.substr(0, at));
        for (const std::string& text : cutter.cut(bytes.substr(at))) all.push_back(text);
        return all;
    };
    for (std::size_t at = 0; at < documents.size(); ++at) {
        EXPECT_EQ(inTwo(JsonCutter(), documents, at), (Texts{R"({"a":{"b":"}\"{"}})", "ClientSend", "{}"}));
        EXPECT_EQ(inTwo(LengthCutter(), framed, at), (Texts{"one", std::string(300, 'x')}));
    }
    // An impossible length gives one empty message, and the well-formed ones after it are no
    // longer cut.
    EXPECT_EQ(inTwo(LengthCutter(), "\xff\xff\xff\xff" + framed, 4), Texts{""});
    // An object that never closes is handed on once it outgrows the limit, instead of being
    // gathered for ever.
    EXPECT_EQ(JsonCutter().cut("{" + std::string(kLongestTuningMessage, 'x')).size(), 1u);
    const std::string webPage = "POST / HTTP/1.1\r\nContent-Length: 2\r\n\r\n{}";
    // The request departs from every known beginning at its first letter. Only that letter comes
    // out, and the {} in its body must not pass as a message, wherever the reads end.
    for (std::size_t at = 0; at < webPage.size(); ++at) EXPECT_EQ(inTwo(JsonCutter(), webPage, at), Texts{"P"});
    // Seven characters are given out, up to the one that no longer fits ClientSend; the closing
    // brace after it is dropped.
    EXPECT_EQ(JsonCutter().cut("Client{}"), Texts{"Client{"});
}

TEST(NodeMessage, IsTakenOnlyWhole) {
    NodeData node{"node", {}};
    node.data["flag"] = true;
    node.data["place"] = Vector3{1, 2, 3};
    const std::string bytes = encodeNodeMessage(std::vector{node});
    EXPECT_EQ(encodeNodeMessage(decodeNodeMessage(bytes)), bytes);
    // Every shorter piece must throw, the empty one included, and so must a single byte too many.
    for (std::size_t length = 0; length < bytes.size(); ++length)
        EXPECT_ANY_THROW(decodeNodeMessage(bytes.substr(0, length)));
    EXPECT_ANY_THROW(decodeNodeMessage(bytes + "x"));
}

TEST(NetworkSettingsReflectionEncoder, TakesOnlyWhatTheFieldCanHold) {
    TestScene scene;
    const Ref<SceneObject> eye =
        scene.build("object Eye\n    Camera\n    NetworkSettingsReflectionEncoder\n        componentType Camera");
    NetworkSettingsNode& node = *eye->component<NetworkSettingsNode>();
    const struct {
        const char* field;
        NodeValue value;
        bool fits;
    } rows[] = {
        {"depth", 2.5f, true},
        {"viewport", Rect{0, 0, 0.5f, 1}, true},
        {"clearing", EnumValue(1), true},
        {"clearing", EnumValue(77), false},
        {"clearing", 2, false},
    };
    for (const auto& row : rows) {
        NodeTable table;
        table[row.field] = row.value;
        if (row.fits)
            node.Decode(table);
        else
            EXPECT_ANY_THROW(node.Decode(table)) << row.field;
        // Reading the field back also covers the refused rows: after the throw it must not hold
        // the refused value. An enum takes neither an unknown number nor a plain integer.
        EXPECT_EQ(isNearlyEqual(node.Encode()[row.field], row.value), row.fits) << row.field;
    }
}

/// The gallery's page, on one side of a connection, with its files in a folder of the test's.
class Tuning : public testing::Test {
protected:
    // The old world is destroyed first, so references from before an open() must be fetched again.
    // Ports and files are set before the page is activated, for it to start with them. A port of 0
    // leaves the choice to the system, and listeningPort() tells the result.
    void open(bool asEditor, int nodePort, int twiddlePort) {
        scene.emplace();
        Assets::current().readFolder("content");
        Outside::current().set("editor", asEditor ? "yes" : "no");
        if (openToNetwork) Outside::current().set("openToNetwork", "yes");
        page = scene->build("object Page @TuningPage");
        page->component<Component>()->setEnabled(false);  // the log
        nodes = page->component<NetworkSettingsController>();
        nodes->targetPort = nodePort, nodes->dataFile = folder.path / "nodes";
        twiddles = page->component<TwiddleController>();
        twiddles->serverPort = twiddlePort, twiddles->saveFile = folder.path / "twiddles";
        page->setActive(true);
        scene->seconds(1.1);
    }
    bool plays(const std::function<bool()>& until) {
        return eventually([&] { return scene->frames(), until(); });
    }
    void press(Key key) {
        for (const bool down : {true, false}) Input::feed(KeyMoved{key, down}), scene->frames();
    }
    /// Keeps what a transport receives.
    void overhear(BytesReceived& event) {
        event.add([this](std::string_view bytes, const EndPoint&) {
            // The lock guards the text between the transport's handler and the test; overheard()
            // therefore gives out a copy.
            const std::lock_guard hold(lock_);
            overheard_ += bytes;
        });
    }
    std::string overheard() {
        const std::lock_guard hold(lock_);
        return overheard_;
    }

    bool openToNetwork = false;
    // Declared before the scene and so destroyed after it: the folder outlasts a page that may
    // still use its files.
    TemporaryFolder folder;
    std::optional<TestScene> scene;
    Ref<SceneObject> page;
    Ref<NetworkSettingsController> nodes;
    Ref<TwiddleController> twiddles;

private:
    std::mutex lock_;
    std::string overheard_;
};

// There is one world at a time: what the editor has sent is played to the device afterwards.
TEST_F(Tuning, WhatChangesInTheEditorReachesTheDeviceAndItsNextStart) {
    TcpServer wire(0);
    overhear(wire.BytesReceivedEvent);
    wire.Start();
    open(true, wire.Port(), 0);
    page->find("Tuned")->setLocalScale({1, 2, 3});
    page->find("Tuned")->component<Rotater>()->rotSpeed = 7;
    page->find("Film/Studio/Camera")->component<Camera>()->fieldOfView = 33;
    // Once 7 has gone out, the speed is changed to 8 and saved within one frame. The change has to
    // be sent ahead of the command, or the device would store 7.
    ASSERT_TRUE(plays([&] { return overheard().find("rotSpeed") != std::string::npos; }));
    page->find("Tuned")->component<Rotater>()->rotSpeed = 8;
    nodes->SaveToDisk();  // in the same frame
    ASSERT_TRUE(eventually([&] { return overheard().ends_with("SaveToDisk"); }));
    // With the file gone, the device cannot start from it, and its coming back later proves that
    // the device wrote it.
    std::filesystem::remove(nodes->dataFile);

    open(false, 0, 0);
    TcpClientConnection vandal("127.0.0.1", nodes->listeningPort()), editor("127.0.0.1", nodes->listeningPort());
    vandal.Start(), editor.Start();
    ASSERT_TRUE(eventually([&] { return vandal.IsConnected() && editor.IsConnected(); }));
    // The second message breaks off after 9 bytes and is never completed. It must not swallow what
    // the editor sends on its own connection.
    vandal.Send(LengthCutter::withLength("garbage") + LengthCutter::withLength("half a message").substr(0, 9));
    ASSERT_TRUE(plays([&] { return scene->logged("neither a command"); }));
    scene->expectError("neither a command");
    // The recording still has its lengths and ends with SaveToDisk, so once the file exists the
    // changes before it have been taken too.
    editor.Send(overheard());
    ASSERT_TRUE(plays([&] { return std::filesystem::exists(nodes->dataFile); }));

    open(false, 0, 0);
    EXPECT_EQ(page->find("Tuned")->localScale(), (Vector3{1, 2, 3}));
    EXPECT_EQ(page->find("Tuned")->component<Rotater>()->rotSpeed, 8);
    EXPECT_EQ(page->find("Film/Studio/Camera")->component<Camera>()->fieldOfView, 33);
    EXPECT_EQ(page->find("Tuned")->componentsOf<NetworkSettingsNode>()[1]->Identifier(), "Page\\Tuned\\:Rotater");

    page->setActive(false), page->setActive(true);
    scene->seconds(1.1);
    EXPECT_NE(nodes->listeningPort(), 0) << "the page was turned back to";
    // With so short a limit and nobody connected, the controller removes itself, which shows as an
    // empty reference.
    nodes->neverStopListening = false, nodes->stopAfterSecondsIfNoConnection = 0.01f;
    EXPECT_TRUE(plays([&] { return !nodes; }));
}

TEST_F(Tuning, NetcatChangesATwiddleInTheEditor) {
    open(true, 0, 0);
    const std::string document = R"({"type":"Dictionary","items":{"plane":{"type":"Dictionary","items":{)"
                                 R"("position":{"type":"Vector3","x":"1.","y":"2.","z":"3."},)"
                                 R"("scale":{"type":"Vector3","x":"1.","y":"1.","z":"1."},)"
                                 R"("rotation":{"type":"Vector3","x":"0.","y":"-90.","z":"0."}}}}})";
    // Neither plain text nor a document broken off after 70 characters may keep the next
    // connection from being served.
    for (const std::string& text : {std::string("no JSON at all"), document.substr(0, 70), document}) {
        const std::string port = std::to_string(twiddles->listeningPort());
        ASSERT_EQ(std::system(("echo '" + text + "' | timeout 30 nc -N 127.0.0.1 " + port + " >/dev/null").c_str()), 0);
        scene->frames();
    }
    EXPECT_TRUE(scene->logged("Failed to read twiddle data"));
    ASSERT_TRUE(plays([&] { return page->find("Twiddled")->localPosition() == Vector3{1, 2, 3}; }));
    // The rotation was sent as -90 and is given back as 360 - 90 = 270.
    EXPECT_NE(twiddles->ToJson().find(R"("y":"270.")"), std::string::npos);

    press(Key::S);
    open(true, 0, 0);
    EXPECT_EQ(page->find("Twiddled")->localPosition(), (Vector3{1, 2, 3}));
}

TEST_F(Tuning, KeysMeanLettersWhileSomebodyTypesTheServersName) {
    open(false, 0, 0);
    const auto click = [&](float x, float fromTop) {
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended})
            Input::feed(Touched{1, phase, {x, Screen::size().y - fromTop}}), scene->frames();
    };
    const auto saves = [&] {
        // Removed first, so that finding the file afterwards means this very key press wrote it.
        std::filesystem::remove(folder.path / "twiddles.txt");
        press(Key::S);
        return std::filesystem::exists(folder.path / "twiddles.txt");
    };
    EXPECT_TRUE(saves());
    click(120, 88);
    // The typed text and the key are separate events: the letter goes into the field, while the
    // key S must not save.
    Input::feed(TextTyped{"s"});
    EXPECT_FALSE(saves());
    EXPECT_EQ(twiddles->serverIp, "127.0.0.1s");
    click(400, 300);
    EXPECT_TRUE(saves()) << "done with typing";
    click(120, 88);
    // The page goes while its field is still being typed in. The keys must not stay blocked by a
    // field that is no longer there.
    page->setActive(false), scene->frames(2), page->setActive(true);
    EXPECT_TRUE(saves()) << "the field has gone in between";
}

TEST_F(Tuning, OtherMachinesReachTheGalleryOnlyWhereTheyMay) {
    // Another address of this machine stands for that by which others know it.
    const auto isReached = [](int port) {
        return std::system(("nc -z -w 5 127.0.0.2 " + std::to_string(port)).c_str()) == 0;
    };
    // For example, process 45123 gets 10000 + 5123 = 15123; the result lies between 10000 and
    // 29999.
    const int port = 10000 + ::getpid() % 20000;  // below those that the system hands out to other tests
    for (const bool isOpen : {false, true}) {
        SCOPED_TRACE(isOpen);
        openToNetwork = isOpen;
        open(true, 0, 0);
        EXPECT_EQ(isReached(twiddles->listeningPort()), isOpen);
        open(false, 0, 0);
        EXPECT_EQ(isReached(nodes->listeningPort()), isOpen);
        for (const std::string stream : {"StreamCameraServer", "SendsPictures"}) {
            const Ref<SceneObject> source =
                scene->build("object Source\n    " + stream + "\n        port " + std::to_string(port));
            EXPECT_EQ(isReached(port), isOpen) << stream;
            // The next source is given the same port, so this one has to let go of it first.
            source->setActive(false);
        }
    }
}

TEST_F(Tuning, ADeviceWithABrokenSnapshotStillTakesAndGivesTwiddles) {
    files::write(folder.path / "twiddles.txt", R"({"items":{"plane":{"type":"Dictionary","items":{}}}})");
    TcpServer editor(0);
    overhear(editor.BytesReceivedEvent);
    editor.Start();
    open(false, 0, editor.Port());
    scene->expectError("position");
    // The device calls the editor here, and a message sent before it has connected would reach
    // nobody.
    ASSERT_TRUE(eventually([&] { return editor.NumClients() == 1; }));

    const Ref<SceneObject> plane = page->find("Twiddled");
    plane->setLocalPosition({4, 5, 6});
    // The message is made by the page itself with the plane at 4, 5, 6. The plane is then put back
    // to zero, so only the received message can move it there again.
    const std::string wanted = twiddles->ToJson();
    plane->setLocalPosition({});
    editor.Send(wanted + "ClientSend");
    // ClientSend asks for the device's own values, and five closing braces mark the end of that
    // answer.
    ASSERT_TRUE(plays([&] { return plane->localPosition() == Vector3{4, 5, 6} && overheard().ends_with("}}}}}"); }));
    destroy(page);
    EXPECT_TRUE(plays([&] { return editor.NumClients() == 0; }));
}

}  // namespace

}  // namespace Tessera
