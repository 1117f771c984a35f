// bench-sounds: nobody can listen to a whole game, but all of it can be measured.
//   bench-sounds [SOUND...]     each sound, or those named: how loud, how high, how sudden, and where its energy lies
//   bench-sounds tunes          each instrument within its tune, against all that sounds with it
//   bench-sounds flight [MIN]   the autoplayer plays: each group of the mix, and the loudest moments by name
// Loudness is in LUFS: decibels as ears weigh them.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <numeric>

#include "enemies/EnemyController.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/services/Outside.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundRecipe.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

using namespace game;

namespace {

constexpr double kSlice = 0.05;      // seconds
constexpr int kSlicesInAMoment = 8;  // what is shorter seems softer to us
constexpr float kSilence = -99;

float decibels(double energy) { return energy > 0 ? std::max(float(10 * std::log10(energy)), kSilence) : kSilence; }
float loudness(double energy) { return std::max(decibels(energy) - 0.691f, kSilence); }

/// Two poles, two zeros.
struct Filter {
    double b0 = 1, b1 = 0, b2 = 0, a1 = 0, a2 = 0;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    double operator()(double x) {
        const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = std::exchange(x1, x), y2 = std::exchange(y1, y);
        return y;
    }

    /// Lets through what lies below the edge.
    static Filter low(double edge, double rate) {
        const double k = std::tan(M_PI * edge / rate), a0 = 1 + k * M_SQRT2 + k * k;
        return {k * k / a0, 2 * k * k / a0, k * k / a0, 2 * (k * k - 1) / a0, (1 - k * M_SQRT2 + k * k) / a0};
    }
    /// The head lifts what is high ...
    static Filter head(double rate) {
        const double k = std::tan(M_PI * 1681.974 / rate), q = 0.70718, high = std::pow(10, 4 / 20.0);
        const double band = std::pow(high, 0.49967), a0 = 1 + k / q + k * k;
        return {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    }
    /// ... and ears hardly hear what is very low.
    static Filter ear(double rate) {
        const double k = std::tan(M_PI * 38.135 / rate), q = 0.50033, a0 = 1 + k / q + k * k;
        return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    }
};

float sample(const Waveform& wave, int64_t frame, int side) {
    return float(wave.samples[std::size_t(frame * wave.channels + std::min(side, wave.channels - 1))]) / 32768;
}

/// The energy of each slice as ears weigh it, both sides together.
std::vector<double> slicesOf(const Waveform& wave) {
    std::vector<double> slices(std::size_t(wave.seconds() / kSlice) + 1);
    for (const int side : {0, 1}) {
        Filter head = Filter::head(wave.rate), ear = Filter::ear(wave.rate);
        for (int64_t i = 0; i < wave.frames; ++i) {
            const double heard = ear(head(sample(wave, i, side)));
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
        sum += slices[i] - (i >= kSlicesInAMoment ? slices[i - kSlicesInAMoment] : 0);
        moments.push_back(std::max(sum, 0.0) / kSlicesInAMoment);
    }
    return moments;
}

/// The mean of all moments but the quiet ones, which nobody remembers.
double wholeOf(const std::vector<double>& slices) {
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

/// Of all that time, the quiet ones too, so that groups can be compared.
double meanOf(const std::vector<double>& slices) {
    return std::reduce(slices.begin(), slices.end()) / double(std::max<std::size_t>(1, slices.size()));
}

double loudestOf(const std::vector<double>& slices) {
    const std::vector<double> moments = momentsOf(slices);
    return moments.empty() ? 0 : *std::ranges::max_element(moments);
}

// --- Each sound

/// A loop whose end does not meet its beginning clicks: the jump there, in steps that are usual around it.
float seamOf(const Waveform& wave) {
    float usual = 1e-4f;
    for (int64_t i = 1; i < std::min<int64_t>(wave.frames, 400); ++i)
        usual = std::max({usual, std::fabs(sample(wave, i, 0) - sample(wave, i - 1, 0)),
                          std::fabs(sample(wave, wave.frames - i, 0) - sample(wave, wave.frames - i - 1, 0))});
    return std::fabs(sample(wave, 0, 0) - sample(wave, wave.frames - 1, 0)) / usual;
}

void tellSound(const std::string& name) {
    const Ref<SoundRecipe> recipe = Assets::current().get<SoundRecipe>(name);
    if (!recipe) return void(std::printf("%-24s no content describes it\n", name.c_str()));
    const Waveform& wave = *recipe->waveform();
    float peak = 1e-6f;
    for (const int16_t each : wave.samples) peak = std::max(peak, std::fabs(float(each)) / 32768);
    int64_t sudden = 0;
    while (sudden < wave.frames && std::fabs(sample(wave, sudden, 0)) < peak / 2) ++sudden;

    constexpr std::array<double, 4> kEdges = {150, 500, 2000, 5000};  // Hz
    std::array<double, kEdges.size() + 1> below = {};
    for (std::size_t edge = 0; edge < below.size(); ++edge) {
        Filter one, other;
        if (edge < kEdges.size()) one = other = Filter::low(kEdges[edge], wave.rate);
        for (int64_t i = 0; i < wave.frames; ++i) below[edge] += std::pow(other(one(sample(wave, i, 0))), 2);
    }
    const std::vector<double> slices = slicesOf(wave);
    std::printf("%-24s %6.2f s %6.1f %6.1f %6.1f %5.0f ms ", name.c_str(), wave.seconds(), loudness(loudestOf(slices)),
                loudness(wholeOf(slices)), decibels(peak * peak), 1000.0 * double(sudden) / wave.rate);
    for (std::size_t i = 0; i < below.size(); ++i)
        std::printf(" %3.0f", 100 * (below[i] - (i ? below[i - 1] : 0)) / below.back());
    if (recipe->loop) std::printf("  seam %.1f", seamOf(wave));
    std::printf("\n");
}

// --- Each instrument

/// What this track alone adds to its tune.
std::vector<double> slicesOf(const SoundRecipe& tune, std::size_t track) {
    SoundDescription part = tune;
    for (std::size_t i = 0; i < part.tracks.size(); ++i) {
        SoundTrack& each = part.tracks[i];
        if (each.instrument) each.layers = each.instrument->layers;
        if (i != track) each.volume = 0;
    }
    constexpr float kSoftEnough = 0.1f;  // so that nothing is cut off, and all tracks can be compared
    return slicesOf(part.render(kSoftEnough));
}

/// How each instrument stands against the loudest other one, where it plays: a tune should be 2 to 4 dB above.
void tellTune(const std::string& name) {
    const SoundRecipe& tune = *Assets::current().get<SoundRecipe>(name);
    std::printf("%s, %.0f s, %.1f LUFS\n", name.c_str(), tune.length(), loudness(wholeOf(slicesOf(*tune.waveform()))));
    std::vector<std::vector<double>> moments;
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
            if (moments[i][at] < loudest / 30) continue;
            ++count;
            for (std::size_t other = 0; other < moments.size(); ++other) sums[other] += moments[other][at];
        }
        const double own = std::exchange(sums[i], 0);
        const std::size_t rival = std::size_t(std::ranges::max_element(sums) - sums.begin());
        std::printf("    %-14s %6.1f LUFS, %+5.1f dB over the %s\n", nameOf(i).c_str(), loudness(own / count),
                    decibels(own) - decibels(sums[rival]), nameOf(rival).c_str());
    }
}

// --- The mix

/// What is heard, by the names of clips or groups, in slices.
class Listener {
public:
    /// Of one frame. All is uncorrelated, so energies add up.
    void hear(const std::string& phase) {
        for (const AudioSource* source : World::current().findAll<AudioSource>()) {
            if (!source->isPlaying() || !source->clip) continue;
            const Mixer::Sound sound = source->sound();
            const double energy = energyAt(*source->clip, source->samplePosition()) *
                                  double(sound.left * sound.left + sound.right * sound.right) / 2;
            const std::string group = source->group ? source->group->name : "no group";
            add(groups_[phase][group], energy);
            add(clips_[group + ": " + source->clip->name], energy);
            add(groups_[phase]["all"], energy);
        }
        for (auto& [name, slices] : groups_[phase]) pass(slices);
        for (auto& [name, slices] : clips_) pass(slices);
    }

    void tell() {
        for (const auto& [phase, groups] : groups_) {
            std::printf("%-10s", phase.c_str());
            for (const auto& [group, heard] : groups)
                std::printf("  %s %.1f", group.c_str(), loudness(meanOf(heard.slices)));
            std::printf("\n");
        }
        std::vector<std::pair<double, std::string>> loudest;
        for (const auto& [name, heard] : clips_) loudest.emplace_back(-loudestOf(heard.slices), name);
        std::ranges::sort(loudest);
        loudest.resize(std::min<std::size_t>(loudest.size(), 25));
        std::printf("The loudest moments\n");
        for (const auto& [energy, name] : loudest) std::printf("    %6.1f LUFS %s\n", loudness(-energy), name.c_str());
    }

private:
    static constexpr int kFramesInASlice = 3;
    struct Heard {
        std::vector<double> slices;
        double energy = 0;
        int frames = 0;
    };

    static void add(Heard& heard, double energy) { heard.energy += energy; }
    static void pass(Heard& heard) {
        if (++heard.frames % kFramesInASlice == 0)
            heard.slices.push_back(std::exchange(heard.energy, 0) / kFramesInASlice);
    }
    double energyAt(const AudioClip& clip, int64_t position) {
        std::vector<double>& slices = clipSlices_[&clip];
        if (slices.empty()) slices = slicesOf(*clip.waveform());
        return slices[std::min(std::size_t(double(position) / clip.sampleRate() / kSlice), slices.size() - 1)];
    }

    std::map<std::string, std::map<std::string, Heard>> groups_;
    std::map<std::string, Heard> clips_;
    std::map<const AudioClip*, std::vector<double>> clipSlices_;
};

std::string phase() {
    const GameController* game = GameController::instance();
    if (!game || !game->player || !game->playerIsActive) return "hangar";
    if (game->player->isDead) return "end";
    for (const EnemyController* each : World::current().findAll<EnemyController>())
        if (each->isBoss) return "boss";
    return "flight";
}

void tellFlight(World& world, int minutes) {
    constexpr int kRate = 60;
    Outside::current().set("startAutoPlayerAutomatically", "yes");
    Random::seed(3);
    Sound::hearNothing();
    Screen::open(Screen::Kind::none, 720, 1280);
    Assets::current().loadScene("main");
    Listener listener;
    for (int frame = 0; frame < minutes * 60 * kRate; ++frame) {
        world.frame(1.0 / kRate);
        listener.hear(phase());
    }
    listener.tell();
}

}  // namespace

int main(int count, char** arguments) {
    log::listen([](log::Channel, const std::string&) {});
    World world;
    Assets& assets = Assets::current();
    assets.readFolder("content");
    std::vector<std::string> names(arguments + 1, arguments + count);
    if (!names.empty() && names[0] == "flight") {
        tellFlight(world, count > 2 ? std::max(1, std::atoi(arguments[2])) : 30);
        return 0;
    }
    if (names.empty() || names[0] == "tunes") {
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
