// bench-sounds: nobody can listen to a whole game, but all of it can be measured.
//   bench-sounds [SOUND...]     each sound, or those named: how loud, how high, how sudden, and where its energy lies
//   bench-sounds tunes          each instrument within its tune, against all that sounds with it
//   bench-sounds flight [CAREERS [MINUTES]]
//                               what players with human hands hear in their first half hour, and in one after so many
//                               minutes of play (150): how a fight stands against its music, when that is missing,
//                               cheers, how often the limiter turns all down, each group of the mix, and the loudest
//                               moments
// Loudness is in LUFS: decibels as ears weigh them.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <numeric>
#include <optional>
#include <set>

#include "Player.h"
#include "enemies/EnemyController.h"
#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundRecipe.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

using namespace game;

namespace {

constexpr double kSlice = 0.05;      // seconds
// Eight slices of 0.05 s make a moment of 0.4 s.
constexpr int kSlicesInAMoment = 8;  // what is shorter seems softer to us
// A finite floor for what has no energy, so that it can be printed, subtracted and compared.
constexpr float kSilence = -99;

// Takes energy, not amplitude, hence 10 and not 20 times the logarithm: 0.01 gives -20 dB. Zero is
// caught first, as its logarithm is minus infinity.
float decibels(double energy) { return energy > 0 ? std::max(float(10 * std::log10(energy)), kSilence) : kSilence; }
float loudness(double energy) { return std::max(decibels(energy) - 0.691f, kSilence); }

/// Two poles, two zeros.
struct Filter {
    // The defaults pass a signal on unchanged, which tellSound() uses to measure the whole energy.
    // The functions below set only these five and leave the memory at zero.
    double b0 = 1, b1 = 0, b2 = 0, a1 = 0, a2 = 0;
    // The last two inputs and outputs. A filter therefore belongs to one signal: each side and
    // each pass needs a fresh one, and samples must come in order.
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    double operator()(double x) {
        const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        // Shifts the memory by one sample: the old x1 moves to x2 and x takes its place; the same
        // goes for y. This must follow the sum, which needs the old values.
        x2 = std::exchange(x1, x), y2 = std::exchange(y1, y);
        return y;
    }

    /// Lets through what lies below the edge.
    static Filter low(double edge, double rate) {
        // The tangent makes the edge land at the right pitch for any sample rate, as long as it
        // lies below half of that rate. What is far below the edge passes at full strength, and
        // the edge itself loses 3 dB.
        const double k = std::tan(M_PI * edge / rate), a0 = 1 + k * M_SQRT2 + k * k;
        return {k * k / a0, 2 * k * k / a0, k * k / a0, 2 * (k * k - 1) / a0, (1 - k * M_SQRT2 + k * k) / a0};
    }
    /// The head lifts what is high ...
    static Filter head(double rate) {
        // A shelf: low tones keep their level, while the highest are raised by 4 dB, a factor of
        // about 1.585 in amplitude. It is worked out from the rate, so waves of different rates
        // weigh alike.
        const double k = std::tan(M_PI * 1681.974 / rate), q = 0.70718, high = std::pow(10, 4 / 20.0);
        const double band = std::pow(high, 0.49967), a0 = 1 + k / q + k * k;
        return {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    }
    /// ... and ears hardly hear what is very low.
    static Filter ear(double rate) {
        // The weights 1, -2, 1 add up to zero, so a constant offset in a wave counts for nothing
        // once the filter has settled.
        const double k = std::tan(M_PI * 38.135 / rate), q = 0.50033, a0 = 1 + k / q + k * k;
        return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    }
};

float sample(const Waveform& wave, int64_t frame, int side) {
    // Samples of the channels alternate: frame 10, side 1 of a stereo wave is at index 21. A wave
    // with one channel gives the same sample for both sides. The division maps 16 bits to -1 up to
    // just below 1.
    return float(wave.samples[std::size_t(frame * wave.channels + std::min(side, wave.channels - 1))]) / 32768;
}

/// The energy of each slice as ears weigh it, both sides together.
std::vector<double> slicesOf(const Waveform& wave) {
    // One more than the full slices, for the rest at the end: 1.02 s make 21. The result is thus
    // never empty, which energyAt() relies on to tell a clip it has not measured yet.
    std::vector<double> slices(std::size_t(wave.seconds() / kSlice) + 1);
    for (const int side : {0, 1}) {
        // Made anew for each side, or the end of the left one would ring on into the start of the
        // right one.
        Filter head = Filter::head(wave.rate), ear = Filter::ear(wave.rate);
        for (int64_t i = 0; i < wave.frames; ++i) {
            const double heard = ear(head(sample(wave, i, side)));
            // Dividing by the frames of a full slice turns the sum into a mean square. The last
            // slice is divided by the same number even if it is only partly filled. Both sides add
            // up here, so a wave with one channel counts twice.
            slices[std::size_t(double(i) / wave.rate / kSlice)] += heard * heard / (kSlice * wave.rate);
        }
    }
    return slices;
}

/// Of each moment, one beginning with each slice.
std::vector<double> momentsOf(const std::vector<double>& slices) {
    std::vector<double> moments;
    double sum = 0;
    for (std::size_t i = 0; i < slices.size(); ++i) {
        // A running sum: slice i comes in and slice i - 8 drops out, so entry i covers slice i and
        // up to seven before it.
        sum += slices[i] - (i >= kSlicesInAMoment ? slices[i - kSlicesInAMoment] : 0);
        // Adding and subtracting can leave a tiny negative rest where there is silence, hence the
        // zero. The division is by 8 even at the beginning: a sound of a single slice comes out at
        // an eighth of its energy, 9 dB softer.
        moments.push_back(std::max(sum, 0.0) / kSlicesInAMoment);
    }
    return moments;
}

/// The mean of all moments but the quiet ones, which nobody remembers.
double wholeOf(const std::vector<double>& slices) {
    // Goes over the moments twice: the first mean leaves out near silence, the second all that is
    // more than 10 dB below the first mean. Moments of 0.1, 0.1 and 0.001 first give 0.067; the
    // limit is then 0.0067, the last one drops out, and the result is 0.1. So pauses do not make a
    // sound seem softer.
    const std::vector<double> moments = momentsOf(slices);
    const auto meanAbove = [&](double least) {
        double sum = 0;
        int count = 0;
        for (const double moment : moments)
            if (moment > least) sum += moment, ++count;
        return count ? sum / count : 0;
    };
    return meanAbove(meanAbove(1e-7) / 10);
}

double loudestOf(const std::vector<double>& slices) {
    const std::vector<double> moments = momentsOf(slices);
    return moments.empty() ? 0 : *std::ranges::max_element(moments);
}

// --- Each sound

/// A loop whose end does not meet its beginning clicks: the jump there, in steps that are usual around it.
float seamOf(const Waveform& wave) {
    // The largest step between neighbours among the first and the last 400 frames, on the left
    // side. It starts above zero so that a silent loop does not divide by zero.
    float usual = 1e-4f;
    for (int64_t i = 1; i < std::min<int64_t>(wave.frames, 400); ++i)
        usual = std::max({usual, std::fabs(sample(wave, i, 0) - sample(wave, i - 1, 0)),
                          std::fabs(sample(wave, wave.frames - i, 0) - sample(wave, wave.frames - i - 1, 0))});
    // About 1 or less means that the seam is no rougher than the wave around it. A jump of 0.2
    // where steps reach 0.01 gives 20. The wave needs at least one frame.
    return std::fabs(sample(wave, 0, 0) - sample(wave, wave.frames - 1, 0)) / usual;
}

void tellSound(const std::string& name) {
    const Ref<SoundRecipe> recipe = Assets::current().get<SoundRecipe>(name);
    if (!recipe) return void(std::printf("%-24s no content describes it\n", name.c_str()));
    const Waveform& wave = *recipe->waveform();
    // Starts just above zero, so that in a silent sound the search for the attack runs to the end
    // instead of stopping at the first frame.
    float peak = 1e-6f;
    for (const int16_t each : wave.samples) peak = std::max(peak, std::fabs(float(each)) / 32768);
    // The attack is the time until the left side first reaches half the peak, while the peak is
    // taken over all channels.
    int64_t sudden = 0;
    while (sudden < wave.frames && std::fabs(sample(wave, sudden, 0)) < peak / 2) ++sudden;

    constexpr std::array<double, 4> kEdges = {150, 500, 2000, 5000};  // Hz
    // below[i] is the energy under edge i; the extra last entry stays unfiltered and holds all of
    // it.
    std::array<double, kEdges.size() + 1> below = {};
    for (std::size_t edge = 0; edge < below.size(); ++edge) {
        Filter one, other;
        // The same filter twice in a row separates neighbouring bands more sharply than one pass.
        // Both start afresh for each edge.
        if (edge < kEdges.size()) one = other = Filter::low(kEdges[edge], wave.rate);
        for (int64_t i = 0; i < wave.frames; ++i) below[edge] += std::pow(other(one(sample(wave, i, 0))), 2);
    }
    const std::vector<double> slices = slicesOf(wave);
    // The peak is an amplitude and decibels() wants energy, so it is squared.
    std::printf("%-24s %6.2f s %6.1f %6.1f %6.1f %5.0f ms ", name.c_str(), wave.seconds(), loudness(loudestOf(slices)),
                loudness(wholeOf(slices)), decibels(peak * peak), 1000.0 * double(sudden) / wave.rate);
    // Each band is the difference of two neighbours: energies of 10, 30, 60, 90 and 100 print as
    // 10, 20, 30, 30 and 10 percent.
    for (std::size_t i = 0; i < below.size(); ++i)
        std::printf(" %3.0f", 100 * (below[i] - (i ? below[i - 1] : 0)) / below.back());
    if (recipe->loop) std::printf("  seam %.1f", seamOf(wave));
    std::printf("\n");
}

// --- Each instrument

/// What this track alone adds to its tune.
std::vector<double> slicesOf(const SoundRecipe& tune, std::size_t track) {
    // Works on a copy, so the recipe shared through the assets keeps its tracks and volumes. The
    // other tracks are muted and not erased, so that track still points at the right one.
    SoundDescription part = tune;
    for (std::size_t i = 0; i < part.tracks.size(); ++i) {
        SoundTrack& each = part.tracks[i];
        if (each.instrument) each.layers = each.instrument->layers;
        if (i != track) each.volume = 0;
    }
    constexpr float kSoftEnough = 0.1f;  // so that nothing is cut off, and all tracks can be compared
    // Every track is rendered with the same value, so their energies may be compared with each
    // other, but not with the finished tune.
    return slicesOf(part.render(kSoftEnough));
}

/// How each instrument stands against the loudest other one, where it plays: a tune should be 2 to 4 dB above.
void tellTune(const std::string& name) {
    const SoundRecipe& tune = *Assets::current().get<SoundRecipe>(name);
    std::printf("%s, %.0f s, %.1f LUFS\n", name.c_str(), tune.length(), loudness(wholeOf(slicesOf(*tune.waveform()))));
    std::vector<std::vector<double>> moments;
    // The same index must mean the same time in every track: the sums below read all the lists at
    // one position without checking their lengths.
    for (std::size_t i = 0; i < tune.tracks.size(); ++i) moments.push_back(momentsOf(slicesOf(tune, i)));
    const auto nameOf = [&](std::size_t track) {
        const SoundTrack& each = tune.tracks[track];
        return each.instrument ? each.instrument->name : std::string("its own layers");
    };
    for (std::size_t i = 0; i < moments.size(); ++i) {
        const double loudest = *std::ranges::max_element(moments[i]);
        std::vector<double> sums(moments.size());  // of each, while this one plays
        int count = 0;
        for (std::size_t at = 0; at < moments[i].size(); ++at) {
            // An instrument plays where it is at most about 15 dB below its own loudest moment:
            // with 0.3 at its loudest, moments under 0.01 do not count. The loudest one itself
            // always passes, so count is at least 1.
            if (moments[i][at] < loudest / 30) continue;
            ++count;
            for (std::size_t other = 0; other < moments.size(); ++other) sums[other] += moments[other][at];
        }
        // Takes its own sum out, so that the search in the next line finds the loudest other
        // instrument and not this one.
        const double own = std::exchange(sums[i], 0);
        const std::size_t rival = std::size_t(std::ranges::max_element(sums) - sums.begin());
        // Both sums run over the same moments, so their difference in dB needs no division by
        // count; the loudness does.
        std::printf("    %-14s %6.1f LUFS, %+5.1f dB over the %s\n", nameOf(i).c_str(), loudness(own / count),
                    decibels(own) - decibels(sums[rival]), nameOf(rival).c_str());
    }
}

// --- The mix

enum Phase { screens, flight, boss };
// In the order of Phase, which serves as the index.
constexpr const char* kPhases[] = {"screens", "flight", "boss"};
// The order carries meaning. Music and drums come first, so that "group <= drums" asks for either.
// The groups with names of their own stand before others, because groupOf() searches only up to
// there. The last one, all, is a sum and no group of a source. kGroups must follow the same order.
enum Group { music, drums, effects, characters, surroundings, interface, others, all };
constexpr const char* kGroups[] = {"music",        "drums",     "effects", "characters",
                                   "surroundings", "interface", "others",  "all"};
constexpr int kLoudest = 25, kLongestClip = 40;

/// What players have heard. Seconds, cheers and hits are those in flight.
struct Heard {
    // Counted for every phase, screens too; these counts later turn the sums of energy into means.
    long frames[std::size(kPhases)] = {};
    double energies[std::size(kPhases)][std::size(kGroups)] = {};  // the sums of all frames
    float withoutMusic = 0, longestWithoutMusic = 0;
    // limited counts seconds, not frames: those in which the headroom fell below 1 at least once.
    int cheers = 0, hits = 0, limited = 0;
    float lowestHeadroom = 1;
    // A free place has energy 0 and no name, so add() fills free places before it drives anyone
    // out. The name lies in the struct itself and has room for 39 characters.
    struct Clip {
        double energy = 0;  // in its loudest moment
        char name[kLongestClip] = "";
    } loudest[kLoudest];

    float seconds() const { return float(frames[flight] + frames[boss]) / kRate; }
    // Counts at least one second of flight, so that players who never flew give no division by
    // zero. 30 cheers in 600 seconds are 3 a minute.
    float aMinute(int count) const { return float(count) * 60 / std::max(seconds(), 1.0f); }
    float level(Phase phase, Group group) const {
        return loudness(energies[phase][group] / double(std::max(frames[phase], 1L)));
    }
    // Both sides are sums over the same frames, so the number of frames cancels out.
    float overMusic(Phase phase) const {
        return decibels(energies[phase][effects]) - decibels(energies[phase][music] + energies[phase][drums]);
    }

    // Joins another player's half hour to this one. Times and counts add up, but the longest
    // silence and the lowest headroom are extremes: a silence does not go on from one career into
    // the next.
    void add(const Heard& other) {
        for (std::size_t phase = 0; phase < std::size(kPhases); ++phase) {
            frames[phase] += other.frames[phase];
            for (std::size_t group = 0; group < std::size(kGroups); ++group)
                energies[phase][group] += other.energies[phase][group];
        }
        withoutMusic += other.withoutMusic, limited += other.limited;
        longestWithoutMusic = std::max(longestWithoutMusic, other.longestWithoutMusic);
        lowestHeadroom = std::min(lowestHeadroom, other.lowestHeadroom);
        cheers += other.cheers, hits += other.hits;
        for (const Clip& each : other.loudest) add(each.name, each.energy);
    }
    // Keeps the loudest clips, each name once with its highest energy. A new name competes with
    // the weakest place: if that holds 0.02, a clip with 0.05 replaces it and one with 0.01 is
    // dropped. The places are not in order, so they are sorted before printing.
    void add(const std::string& name, double energy) {
        Clip* place = std::ranges::find_if(loudest, [&](const Clip& each) { return each.name == name; });
        if (place == std::end(loudest)) place = std::ranges::min_element(loudest, {}, &Clip::energy);
        if (energy <= place->energy) return;
        place->energy = energy;
        std::snprintf(place->name, sizeof place->name, "%s", name.c_str());
    }
};

// Lives through one window of listening: hear() is called after each frame, and whole() at the end
// adds the loudest moment of each clip. The constructor reads the library of the running
// SoundController, so the game must be up before.
class Listener {
public:
    Listener() {
        const SoundLibrary& library = *SoundController::instance()->library;
        for (const KeyedPitchedAudioList& each : library.playerKillSounds)
            cheers_.insert(each.audioList.clipList.begin(), each.audioList.clipList.end());
        hits_.insert(library.bulletHits.clipList.begin(), library.bulletHits.clipList.end());
    }

    /// One frame. All is uncorrelated, so energies add up.
    void hear() {
        // The local name hides the function, hence this->.
        const Phase phase = this->phase();
        const bool flies = phase == flight || phase == boss;
        bool hasMusic = false;
        ++heard_.frames[phase];
        for (const AudioSource* source : World::current().findAll<AudioSource>()) {
            if (!source->isPlaying() || !source->clip) continue;
            const Mixer::Sound sound = source->sound();
            const Group group = groupOf(*source);
            // The clip's energy at this position, scaled by how loud the source plays on either
            // side. slicesOf() has added both sides already, so the two squared volumes are
            // averaged: full volume on both gives a factor of 1.
            const double energy = energyAt(*source->clip, source->samplePosition()) *
                                  double(sound.left * sound.left + sound.right * sound.right) / 2;
            heard_.energies[phase][group] += energy;
            heard_.energies[phase][all] += energy;
            // Sources that play the same clip at once add up under its name, as they do in the
            // ear.
            moments_[source->clip->name].now += energy;
            hasMusic |= group <= drums && sound.left > 0;
            if (!flies || !hasJustBegun(*source, sound)) continue;
            heard_.cheers += cheers_.contains(source->clip);
            heard_.hits += hits_.contains(source->clip);
        }
        // Comes after the loop and goes over all clips ever heard, even those silent now: their
        // zero has to enter the window, or their last sounds would never leave it.
        for (auto& [name, moment] : moments_) moment.pass();
        if (flies) judge(hasMusic);
    }

    Heard whole() {
        for (const auto& [name, moment] : moments_) heard_.add(name, moment.most);
        return heard_;
    }

private:
    /// What is shorter than this seems softer to us.
    struct Moment {
        double now = 0, sum = 0, most = 0;
        // A ring with the energy of each frame in the last 0.4 seconds; at 60 frames a second that
        // is 24 places.
        std::array<double, std::size_t(kSlice* kSlicesInAMoment* kRate)> frames = {};
        std::size_t next = 0;

        void pass() {
            // Takes out the oldest frame before its place is overwritten below. The ring starts
            // with zeros, so a short sound is spread over the whole moment.
            sum += now - frames[next];
            most = std::max(most, sum / double(frames.size()));
            // Stores the frame and sets now back to 0, so that hear() can gather the next one.
            frames[next] = std::exchange(now, 0);
            next = (next + 1) % frames.size();
        }
    };

    // Screens are all times without a living, active player. One boss among the enemies is enough
    // to make it a boss fight.
    static Phase phase() {
        const GameController* game = GameController::instance();
        if (!game->player || !game->playerIsActive || game->player->isDead) return screens;
        for (const EnemyController* each : World::current().findAll<EnemyController>())
            if (each->isBoss) return boss;
        return flight;
    }
    static Group groupOf(const AudioSource& source) {
        const std::string name = source.group ? source.group->name : "";
        // Searches the names before others. If none fits, find() returns the end of that range,
        // which is just the index of others; so a source without a group lands there too.
        return Group(std::ranges::find(kGroups, kGroups + others, name) - kGroups);
    }
    static bool hasJustBegun(const AudioSource& source, const Mixer::Sound& sound) {
        // True while the source has moved on by no more than one frame of the game: at 44,100 Hz,
        // pitch 1 and 60 frames a second, up to sample 736. A higher pitch covers more samples in
        // a frame.
        return source.samplePosition() <= int64_t(float(source.clip->sampleRate()) * sound.pitch / kRate) + 1;
    }
    double energyAt(const AudioClip& clip, int64_t position) {
        std::vector<double>& slices = clipSlices_[&clip];
        // Each clip is filtered only once, when it is first heard, as that is far too slow for
        // every frame.
        if (slices.empty()) slices = slicesOf(*clip.waveform());
        // At 44,100 Hz, sample 5,292 is at 0.12 s and so in slice 2. A position at or past the end
        // takes the last slice.
        return slices[std::min(std::size_t(double(position) / clip.sampleRate() / kSlice), slices.size() - 1)];
    }

    void judge(bool hasMusic) {
        constexpr float kFrame = 1.0f / kRate;
        // Runs only on frames in flight: time on screens neither lengthens a silence nor ends it.
        silence_ = hasMusic ? 0 : silence_ + kFrame;
        heard_.withoutMusic += hasMusic ? 0 : kFrame;
        heard_.longestWithoutMusic = std::max(heard_.longestWithoutMusic, silence_);
        lowestHeadroom_ = std::min(lowestHeadroom_, Sound::mixer().headroom());
        // From here on only once in kRate frames of flight. The lowest headroom of that second
        // counts once, however many frames were limited, and is then set back to 1 for the next.
        if (++judged_ % kRate != 0) return;
        heard_.limited += lowestHeadroom_ < 1;
        heard_.lowestHeadroom = std::min(heard_.lowestHeadroom, std::exchange(lowestHeadroom_, 1.0f));
    }

    Heard heard_;
    std::set<Ref<AudioClip>> cheers_, hits_;
    std::map<std::string, Moment> moments_;
    std::map<const AudioClip*, std::vector<double>> clipSlices_;
    float silence_ = 0;         // seconds without music until now
    float lowestHeadroom_ = 1;  // in this second
    long judged_ = 0;           // frames
};

/// For half an hour, after so many minutes of play.
Heard listen(World& world, int seed, float after) {
    constexpr float kWindow = 30, kLeadIn = 3;  // minutes; what began unheard stays mute
    Player player(world, seed);
    std::optional<Listener> listener;
    long frames = 0;
    // Runs within playOn() below, so what it captures by reference is still there. Minutes count
    // from the start of the career.
    player.afterFrame = [&] {
        const float minute = float(++frames) / kRate / 60;
        // The sound starts three minutes before the window and goes nowhere; with a window from
        // minute 0 it is on from the first frame.
        if (minute >= after - kLeadIn && !Sound::isHeard()) Sound::writeTo("/dev/null");
        if (minute < after) return;
        // Made only when the window opens, so nothing earlier gets into its sums.
        if (!listener) listener.emplace();
        listener->hear();
    };
    // In hours: a window after 150 minutes ends at 180, so 3 hours are played.
    player.playOn((after + kWindow) / 60);
    return listener->whole();
}

void tellFlights(World& world, int careers, float late) {
    boot(world, false);
    std::vector<Heard> all;
    // Two columns: the first half hour, and the one after so many minutes. Each is the sum of its
    // own set of careers.
    for (const float after : {0.0f, late}) {
        Heard& sum = all.emplace_back();
        for (const Heard& each : many(careers, [&](int seed) { return listen(world, seed, after); })) sum.add(each);
    }
    const auto row = [&](const char* name, const char* format, auto value) {
        std::printf("%-46s", name);
        for (const Heard& each : all) std::printf(format, value(each));
        std::printf("\n");
    };
    std::printf("%d careers, upright; half an hour after %40.0f %9.0f minutes\n", careers, 0.0f, late);
    row("minutes in flight", " %9.1f", [](const Heard& each) { return each.seconds() / 60; });
    row("    without music or drums", " %9.2f", [](const Heard& each) { return each.withoutMusic / 60; });
    row("    longest such time, in seconds", " %9.1f", [](const Heard& each) { return each.longestWithoutMusic; });
    row("fight over its music, in dB (goal: 5 to 7)", " %9.1f",
        [](const Heard& each) { return each.overMusic(flight); });
    row("boss over his drums", " %9.1f", [](const Heard& each) { return each.overMusic(boss); });
    row("seconds in a hundred that are limited (below 1)", " %9.2f",
        [](const Heard& each) { return 100 * float(each.limited) / std::max(each.seconds(), 1.0f); });
    // Turns a factor into dB: 1 gives 0, and 0.5 gives about 6.
    row("    by up to so many dB", " %9.1f", [](const Heard& each) { return -20 * std::log10(each.lowestHeadroom); });
    row("cheers a minute (at most 4)", " %9.1f", [](const Heard& each) { return each.aMinute(each.cheers); });
    row("bullets heard to hit, a minute", " %9.0f", [](const Heard& each) { return each.aMinute(each.hits); });
    for (std::size_t phase = 0; phase < std::size(kPhases); ++phase)
        for (std::size_t group = 0; group < std::size(kGroups); ++group) {
            const auto level = [&](const Heard& each) { return each.level(Phase(phase), Group(group)); };
            // A group that was silent in both columns gets no row.
            if (std::ranges::any_of(all, [&](const Heard& each) { return level(each) > kSilence; }))
                row((std::string(kPhases[phase]) + ", " + kGroups[group]).c_str(), " %9.1f", level);
        }
    // Merges the second column into the first for the common list of loudest clips. It must stay
    // behind the rows, which still need the two apart.
    all[0].add(all[1]);
    std::ranges::sort(all[0].loudest, std::greater(), &Heard::Clip::energy);
    std::printf("The loudest moments\n");
    for (const Heard::Clip& each : all[0].loudest) std::printf("    %6.1f LUFS %s\n", loudness(each.energy), each.name);
}

}  // namespace

int main(int count, char** arguments) {
    engine::log::listen([](engine::log::Channel, const std::string&) {});
    World world;
    std::vector<std::string> names(arguments + 1, arguments + count);
    // Comes before the content is read below, because tellFlights() boots the whole game by
    // itself.
    if (!names.empty() && names[0] == "flight") {
        tellFlights(world, count > 2 ? std::atoi(arguments[2]) : 3, count > 3 ? float(std::atof(arguments[3])) : 150);
        return 0;
    }
    Assets& assets = Assets::current();
    assets.readFolder("content");
    if (names.empty() || names[0] == "tunes") {
        // Must be settled first: the next line replaces names, and the word "tunes" with it.
        const bool tunes = !names.empty();
        names = assets.names(TypeOf<SoundRecipe>::info);
        constexpr float kShortestTune = 20;  // seconds; what is shorter is a fanfare
        if (tunes)
            std::erase_if(names, [&](auto& name) { return assets.get<SoundRecipe>(name)->length() < kShortestTune; });
        for (const std::string& name : names) tunes ? tellTune(name) : tellSound(name);
        return 0;
    }
    std::printf("%-24s  length loudest  whole   peak  attack   %% below 150, 500, 2000, 5000 Hz, above\n", "");
    for (const std::string& name : names) tellSound(name);
}
