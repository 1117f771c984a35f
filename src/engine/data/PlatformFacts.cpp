/*
 * Gathers facts about the device from Linux system files, ICU and the network interfaces.
 * `ofThisDevice` makes the full reading, where a missing source leaves a default or a fallback.
 * `refresh` renews only the free disk space and the network, and `set` overrides a single fact by
 * its name.
 */
#include "engine/data/PlatformFacts.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>
#include <openssl/evp.h>
#include <sys/utsname.h>
#include <unicode/locid.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <fstream>
#include <thread>

#include "engine/core/Component.h"
#include "engine/core/Text.h"

namespace engine {

// `set` looks names up in this record, so a fact needs its row here to be set by name.
RECORD(PlatformFacts) {
    FIELD(platform);
    FIELD(store);
    FIELD(television);
    FIELD(editor);
    FIELD(screenWidth);
    FIELD(screenHeight);
    FIELD(dpi);
    FIELD(safeLeft);
    FIELD(safeTop);
    FIELD(safeRight);
    FIELD(safeBottom);
    FIELD(deviceId);
    FIELD(deviceModel);
    FIELD(deviceName);
    FIELD(operatingSystem);
    FIELD(graphicsName);
    FIELD(language);
    FIELD(processorCount);
    FIELD(processorFrequency);
    FIELD(memory);
    FIELD(freeDisk);
    FIELD(batteryLevel);
    FIELD(charging);
    FIELD(network);
}

namespace {

// Empty if the file cannot be read, which callers treat as an unknown fact.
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

// Reads the digits at the start and ignores the rest: "2400.123" gives 2400. Without digits there,
// `otherwise` is left in place.
int numberIn(const std::string& text, int otherwise) {
    int number = otherwise;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

/// The machine's own identity is not to leave it, so this program derives its own from it.
std::string ownDeviceId() {
    const std::string machine = firstLine("/etc/machine-id");
    if (machine.empty()) return "n/a";
    // The prefix is part of the hash: another one would give every device a new id.
    const std::string text = "skies " + machine;
    unsigned char digest[EVP_MAX_MD_SIZE];
    EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_sha256(), nullptr);
    std::string id;
    // The first 16 bytes of the digest make 32 hexadecimal digits, the high half of each byte
    // first: 0xa7 becomes "a7".
    for (int i = 0; i < 16; ++i) {
        id += "0123456789abcdef"[digest[i] >> 4];
        id += "0123456789abcdef"[digest[i] & 15];
    }
    return id;
}

std::string languageOfThisUser() {
    const icu::Locale locale;  // as the environment says
    const std::string_view code = locale.getLanguage(), country = locale.getCountry();
    // Any country but these two, or none at all, means simplified characters.
    if (code == "zh") return country == "TW" || country == "HK" ? "ChineseTraditional" : "ChineseSimplified";
    if (code == "nb" || code == "nn") return "Norwegian";
    icu::UnicodeString name;
    std::string text;
    // Always the English name, whatever the user's language is: "de" gives "German".
    locale.getDisplayLanguage(icu::Locale::getEnglish(), name).toUTF8String(text);
    return text.empty() || code == "en" ? "English" : text;
}

Network networkNow() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return Network::none;
    Network best = Network::none;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        // Compares three flags at once: up and running have to be set, loopback must not be.
        const bool up = (one->ifa_flags & (IFF_UP | IFF_RUNNING | IFF_LOOPBACK)) == (IFF_UP | IFF_RUNNING);
        // An interface may have no address at all; it then counts as AF_UNSPEC and is skipped.
        const int family = up && one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        if (family != AF_INET && family != AF_INET6) continue;
        if (family == AF_INET6 && IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<sockaddr_in6*>(one->ifa_addr)->sin6_addr))
            continue;  // every interface has one of these, also when it leads nowhere
        const std::string_view name = one->ifa_name;
        const bool mobile = name.starts_with("ww") || name.starts_with("ppp");
        // The order of the values in Network decides which one wins when several interfaces are
        // up.
        best = std::max(best, mobile ? Network::mobile : Network::local);
    }
    freeifaddrs(all);
    return best;
}

}  // namespace

PlatformFacts PlatformFacts::ofThisDevice() {
    PlatformFacts facts;
    facts.deviceId = ownDeviceId();
    if (const std::string model = firstLine("/sys/class/dmi/id/product_name"); !model.empty())
        facts.deviceModel = model;
    if (utsname system; uname(&system) == 0) facts.deviceName = system.nodename;
    std::string system = lineOf("/etc/os-release", "PRETTY_NAME=");
    std::erase(system, '"');
    if (!system.empty()) facts.operatingSystem = system;
    facts.language = languageOfThisUser();
    // The library may answer 0 when it does not know.
    facts.processorCount = std::max(1, int(std::thread::hardware_concurrency()));
    facts.processorFrequency = numberIn(lineOf("/proc/cpuinfo", "cpu MHz\t\t: "), facts.processorFrequency);
    // The page size is turned into KiB first, then the product into MiB: 4194304 pages of 4096
    // bytes give 4194304 * 4 >> 10 = 16384.
    facts.memory = int(sysconf(_SC_PHYS_PAGES) * (sysconf(_SC_PAGESIZE) >> 10) >> 10);
    std::error_code error;
    // If the folder cannot be opened, the loop does not run and the battery facts keep their
    // defaults.
    for (const auto& supply : std::filesystem::directory_iterator("/sys/class/power_supply", error)) {
        if (firstLine(supply.path() / "type") != "Battery") continue;
        // A percentage becomes a fraction, 87 giving 0.87; an unreadable one counts as full. With
        // several batteries the last one listed stays.
        facts.batteryLevel = float(numberIn(firstLine(supply.path() / "capacity"), 100)) / 100;
        facts.charging = firstLine(supply.path() / "status") == "Charging";
    }
    return facts;
}

void PlatformFacts::refresh(const std::filesystem::path& dataFolder) {
    std::error_code error;
    const auto space = std::filesystem::space(dataFolder, error);
    // In MiB, capped so that a huge disk still fits an int. On an error the former value stays.
    if (!error) freeDisk = int(std::min<std::uintmax_t>(space.available >> 20, INT32_MAX));
    network = networkNow();
}

bool PlatformFacts::set(const std::string& name, const std::string& value) {
    const FieldRow* fact = TypeOf<PlatformFacts>::info.field(name);
    if (!fact) return false;
    // A value that does not fit the field's kind may throw here, before the store is touched.
    fact->kind->assign(fact->address(this), value);
    // No phone has the store that a desktop begins with.
    if (name == "platform" && store == PlatformFacts().store) {
        // Reached only while the store still has its default, so one that was chosen earlier is
        // kept. Setting the store after the platform overrides this choice.
        if (platform == Platform::ios || platform == Platform::tvos) store = "ios";
        if (platform == Platform::android) store = "google";
    }
    return true;
}

}  // namespace engine
