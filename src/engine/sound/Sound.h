#pragma once
#include <cmath>
#include <memory>
#include <string>

#include "engine/core/World.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/WavFile.h"

namespace engine {

class AudioClip;
class SoundRecipe;

/// Where all that plays goes. Without a sound device it passes unheard, at the same pace.
class Sound : public System {
public:
    static Mixer& mixer() { return *World::current().get<Sound>().mixer_; }
    /// Whether somebody listens, or will read it in a file.
    static bool isHeard() { return World::current().get<Sound>().isHeard_; }
    /// With a device, time goes on while a tune is made.
    static bool hasDevice() { return World::current().get<Sound>().device_ != 0; }
    /// A tune takes much room: but for the last ones they are made anew when they play again.
    static void hasBegun(AudioClip& clip);
    /// From now on sounds only take their time, and none is made.
    static void hearNothing() { World::current().get<Sound>().isHeard_ = false; }

    /// Plays to the machine's speakers from now on. Call it once the content is read, and before anything plays.
    static void openDevice();
    /// While no frames pass, nothing is heard either.
    static void pauseDevice(bool paused);
    /// Writes what would be heard to a WAV file instead, frame by frame. Throws std::runtime_error.
    static void writeTo(const std::string& path);

    Sound();
    ~Sound() override;
    void frameEnds() override;

private:
    /// Plays the mixer to the machine's speakers; false if there are none.
    bool connect();
    void closeDevice();
    void prepareNext();

    std::unique_ptr<Mixer> mixer_;
    unsigned device_ = 0;        // 0 is none
    double nextTry_ = INFINITY;  // to find a lost device again, in seconds since the start
    std::unique_ptr<WavWriter> file_;
    bool isHeard_ = true;
    double unheard_ = 0;  // part of a sample that is still due
    std::vector<float> piece_;
    std::vector<std::string> unprepared_;
    std::vector<Ref<SoundRecipe>> tunes_;  // that are kept, the last one first
};

}  // namespace engine
