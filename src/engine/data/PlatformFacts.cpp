#include "engine/data/PlatformFacts.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <openssl/evp.h>
#include <sys/utsname.h>
#include <unicode/locid.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <cstring>
#include <fstream>
#include <stdexcept>
#include <thread>
#include <variant>

#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr std::string_view platformNames[] = {"linux", "windows", "macos", "ios", "tvos", "android", "web"};
constexpr std::string_view networkNames[] = {"none", "mobile", "local"};

using FactPlace = std::variant<bool PlatformFacts::*, int PlatformFacts::*, float PlatformFacts::*,
                               std::string PlatformFacts::*, Platform PlatformFacts::*, Network PlatformFacts::*>;

const struct {
    std::string_view name;
    FactPlace place;
} factTable[] = {
    {"platform", &PlatformFacts::platform},
    {"store", &PlatformFacts::store},
    {"television", &PlatformFacts::television},
    {"screenWidth", &PlatformFacts::screenWidth},
    {"screenHeight", &PlatformFacts::screenHeight},
    {"dpi", &PlatformFacts::dpi},
    {"safeLeft", &PlatformFacts::safeLeft},
    {"safeTop", &PlatformFacts::safeTop},
    {"safeRight", &PlatformFacts::safeRight},
    {"safeBottom", &PlatformFacts::safeBottom},
    {"deviceId", &PlatformFacts::deviceId},
    {"deviceModel", &PlatformFacts::deviceModel},
    {"deviceName", &PlatformFacts::deviceName},
    {"operatingSystem", &PlatformFacts::operatingSystem},
    {"graphicsName", &PlatformFacts::graphicsName},
    {"language", &PlatformFacts::language},
    {"processorCount", &PlatformFacts::processorCount},
    {"processorFrequency", &PlatformFacts::processorFrequency},
    {"memory", &PlatformFacts::memory},
    {"freeDisk", &PlatformFacts::freeDisk},
    {"batteryLevel", &PlatformFacts::batteryLevel},
    {"charging", &PlatformFacts::charging},
    {"network", &PlatformFacts::network},
};

/// Reads a value as the kind of the fact; what is wanted instead comes back if it does not fit.
struct ReadFact {
    std::string_view text;

    std::string operator()(std::string& fact) const { return fact = text, ""; }
    std::string operator()(bool& fact) const {
        fact = text == "yes";
        return fact || text == "no" ? "" : "yes or no";
    }
    std::string operator()(Platform& fact) const { return choose(fact, platformNames); }
    std::string operator()(Network& fact) const { return choose(fact, networkNames); }
    template <class Number>
    std::string operator()(Number& fact) const {
        const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), fact);
        const bool whole = error == std::errc() && stop == text.data() + text.size();
        return whole ? "" : std::is_integral_v<Number> ? "a whole number" : "a number";
    }

    template <class Choice, size_t count>
    std::string choose(Choice& fact, const std::string_view (&names)[count]) const {
        const auto found = std::find(names, names + count, text);
        if (found != names + count) return fact = Choice(found - names), "";
        std::string wanted = "one of";
        for (const std::string_view name : names) wanted.append(" ").append(name);
        return wanted;
    }
};

std::string firstLine(const std::filesystem::path& path) {
    std::string line;
    std::getline(std::ifstream(path), line);
    return trimmed(line);
}

/// What follows the name on the first line that starts with it.
std::string lineOf(const char* path, std::string_view name) {
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);)
        if (line.starts_with(name)) return trimmed(line.substr(name.size()));
    return {};
}

int numberIn(const std::string& text, int otherwise) {
    int number = otherwise;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

/// The machine's own identity is not to leave it, so this program derives its own from it.
std::string ownDeviceId() {
    const std::string machine = firstLine("/etc/machine-id");
    if (machine.empty()) return "n/a";
    const std::string text = "skies " + machine;
    unsigned char digest[EVP_MAX_MD_SIZE];
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_sha256(), nullptr);
    std::string id;
    for (int i = 0; i < 16; ++i) {
        id += "0123456789abcdef"[digest[i] >> 4];
        id += "0123456789abcdef"[digest[i] & 15];
    }
    return id;
}

std::string languageOfThisUser() {
    const icu::Locale locale;  // as the environment says
    const std::string_view code = locale.getLanguage(), country = locale.getCountry();
    if (code == "zh") return country == "TW" || country == "HK" ? "ChineseTraditional" : "ChineseSimplified";
    if (code == "nb" || code == "nn") return "Norwegian";
    icu::UnicodeString name;
    std::string text;
    locale.getDisplayLanguage(icu::Locale::getEnglish(), name).toUTF8String(text);
    return text.empty() || code == "en" ? "English" : text;
}

Network networkNow() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Network::none;
    Network best = Network::none;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        const bool up = (one->ifa_flags & (IFF_UP | IFF_RUNNING | IFF_LOOPBACK)) == (IFF_UP | IFF_RUNNING);
        const int family = up && one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        if (family != AF_INET && family != AF_INET6) continue;
        if (family == AF_INET6 && IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<sockaddr_in6*>(one->ifa_addr)->sin6_addr))
            continue;  // every interface has one of these, also when it leads nowhere
        const std::string_view name = one->ifa_name;
        const bool mobile = name.starts_with("ww") || name.starts_with("ppp");
        best = std::max(best, mobile ? Network::mobile : Network::local);
    }
    freeifaddrs(all);
    return best;
}

}  // namespace

std::string_view nameOf(Platform platform) { return platformNames[int(platform)]; }
std::string_view nameOf(Network network) { return networkNames[int(network)]; }

PlatformFacts PlatformFacts::ofThisDevice(const std::filesystem::path& dataFolder) {
    PlatformFacts facts;
    facts.deviceId = ownDeviceId();
    if (const std::string model = firstLine("/sys/class/dmi/id/product_name"); !model.empty())
        facts.deviceModel = model;
    if (utsname system; uname(&system) == 0) facts.deviceName = system.nodename;
    std::string system = lineOf("/etc/os-release", "PRETTY_NAME=");
    std::erase(system, '"');
    if (!system.empty()) facts.operatingSystem = system;
    facts.language = languageOfThisUser();
    facts.processorCount = std::max(1, int(std::thread::hardware_concurrency()));
    facts.processorFrequency = numberIn(lineOf("/proc/cpuinfo", "cpu MHz\t\t: "), facts.processorFrequency);
    facts.memory = int(sysconf(_SC_PHYS_PAGES) * (sysconf(_SC_PAGESIZE) >> 10) >> 10);
    facts.refresh(dataFolder);
    return facts;
}

void PlatformFacts::refresh(const std::filesystem::path& dataFolder) {
    std::error_code error;
    const auto space = std::filesystem::space(dataFolder, error);
    if (!error) freeDisk = int(std::min<std::uintmax_t>(space.available >> 20, INT32_MAX));
    network = networkNow();
    const std::filesystem::path supplies = "/sys/class/power_supply";
    for (const auto& supply : std::filesystem::directory_iterator(supplies, error)) {
        if (firstLine(supply.path() / "type") != "Battery") continue;
        batteryLevel = float(numberIn(firstLine(supply.path() / "capacity"), 100)) / 100;
        charging = firstLine(supply.path() / "status") == "Charging";
    }
}

bool PlatformFacts::set(std::string_view name, std::string_view value) {
    const auto row =
        std::find_if(std::begin(factTable), std::end(factTable), [&](auto& row) { return row.name == name; });
    if (row == std::end(factTable)) return false;
    const std::string wanted = std::visit([&](auto place) { return ReadFact{value}(this->*place); }, row->place);
    if (!wanted.empty())
        throw std::invalid_argument(std::string(name) + " takes " + wanted + ", not \"" + std::string(value) + '"');
    return true;
}

}  // namespace engine
