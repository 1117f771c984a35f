#pragma once
#include <optional>
#include <string>
#include <vector>

#include "devtools/sheets/GoogleAPIRequest.h"
#include "engine/core/OrderedMap.h"
#include "toolkit/io/data/GoogleDocUri.h"

namespace game {

struct GoogleAuthToken {
    std::string access_token, token_type;
    int expires_in = 0;  // seconds
};

/// For tools: reads the spreadsheets that the configuration is written in, and pushes achievements, pictures and
/// packages to the store, in the name of a service account. It has no host and no account of its own. They are the
/// settings "googleGenericAPIHost" and "googleSheetAPIHost" (each ends in "/"), "clientEmail", "scope", "certBase64" (a
/// PKCS#12 container) and "certPassword".
class GoogleAPIController : public Component {
public:
    using Text = const std::string&;
    using Answer = std::function<void(Text)>;

    std::string authURI = "oauth2/v4/token";
    std::string sheetsURI = "v4/spreadsheets/";
    std::string sheetsCommandAllValues = "/values/";

    void start() override;

    /// Makes one if the scene has no place for it.
    static Ref<GoogleAPIController> Instance();

    // --- Signing in
    /// "exp" and "iat" are written as numbers.
    static std::string createJWT(const OrderedMap<std::string, std::string>& claims);
    /// The bytes of the signature; none, with an error in the log, when the key cannot be used. Throws when the
    /// container is not Base64.
    static std::string RsaSign(Text input);
    static void ResetToken() { Instance()->token.reset(); }

    // --- Work for the main thread, from any thread. Those with an argument go first.
    static void Call(std::function<void(const Value&)> function, Value parameter);
    static void Call(std::function<void()> function);

    // --- Sheets, by number or title, as lines whose cells each end in a tab. They are joined as they arrive.
    static void requestSpreadsheet(Text document, const std::vector<std::string>& sheets, Answer answer);
    static void requestSpreadsheet(const std::vector<Tessera::GoogleDocUri>& documents, Answer answer);

    // --- The store. The answer comes whether it is good or bad.
    static void requestAllAchievements(Text application, Answer answer);
    static void updateAchievement(Text achievement, Text json, Answer answer);
    static void insertAchievement(Text application, Text json, Answer answer);
    static void uploadAchievementIcon(Text achievement, Text file, Answer answer);
    // An edit is created, gets its changes, and is committed.
    static void createGooglePlayEdit(Text package, Answer answer);
    static void commitGooglePlayEdit(Text package, Text edit, Answer answer);
    static void deleteGooglePlayImages(Text package, Text edit, Text language, Text imageType, Answer answer);
    static void uploadGooglePlayImage(Text package, Text edit, Text language, Text imageType, Text file, Answer answer);
    static void uploadGooglePlayAPK(Text package, Text edit, Text file, Answer answer);
    static void updateGooglePlayAPKListing(Text package, Text edit, int versionCode, Text language, Text json,
                                           Answer answer);
    static void updateGooglePlayTrack(Text package, Text edit, Text track, Text json, Answer answer);

private:
    /// What a push sends: a text, or a file that is read once the token is there.
    struct Body {
        std::string contentType = {}, text = {}, file = {};
    };

    bool ready() const;
    void whenReady(std::function<void()> go);
    void makeRequest(const GoogleAPIRequest::Shared& request);
    void authenticate(const GoogleAPIRequest::Shared& followUp, std::function<void()> done);
    /// False, with an error in the log, when the answer holds none that can be used.
    bool takeToken(Text answer);
    Routine drain();

    void get(Text url, Answer answer);
    void requestSpreadsheetMapping(Text document, Answer answer);
    void requestSpreadsheetByName(Text document, const std::vector<std::string>& titles, Answer answer);
    void readDocument(Text document, const std::vector<std::string>& sheets, Answer answer);
    static std::string sheetJsonToFlatFile(Text json);
    static void push(HttpMethod method, Text path, Body body, Answer answer);

    std::optional<GoogleAuthToken> token;
    double tokenExpiryTime = 0;  // game seconds
};

}  // namespace game
