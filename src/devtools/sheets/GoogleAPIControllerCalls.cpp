#include <map>

#include "config/EnvironmentController.h"
#include "devtools/sheets/GoogleAPIController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "engine/net/UrlEncoding.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"

namespace game {

namespace {

using Answer = GoogleAPIController::Answer;
constexpr const char* kJson = "application/json";

/// One step of a path, whatever signs it holds.
std::string pathStep(const std::string& text) {
    const bool leadsElsewhere = text == "." || text == "..";
    return leadsElsewhere ? replaced(text, ".", "%2E") : urlEncoded(text);
}

std::string pathOfEdit(const std::string& package, const std::string& edit) {
    return "androidpublisher/v2/applications/" + pathStep(package) + "/edits/" + pathStep(edit);
}

std::string pathOfAchievements(const std::string& application) {
    return "games/v1configuration/applications/" + pathStep(application) + "/achievements";
}

template <class T>
const T& partOfAnswer(const JsonValue& value, const char* what) {
    if (const T* found = value.as<T>()) return *found;
    throw std::invalid_argument(std::string("the answer lacks ") + what);
}

JsonValue decodedAnswer(const std::string& text) {
    bool isJson = false;
    return VJJSONParser::JsonDecode(text, isJson);
}

std::map<std::string, std::string> titlesByNumber(const std::string& description) {
    std::map<std::string, std::string> titles;
    const JsonValue document = decodedAnswer(description);
    for (const JsonValue& sheet : partOfAnswer<JsonValue::List>(document["sheets"], "a list of sheets")) {
        const double number = partOfAnswer<double>(sheet["properties"]["sheetId"], "a sheet's number");
        titles[std::to_string(std::llround(number))] =
            partOfAnswer<std::string>(sheet["properties"]["title"], "a title");
    }
    return titles;
}

/// Gives what takes the pieces; with the last of them, or at once if none are to come, `answer` gets them all.
Answer joining(std::size_t pieces, Answer answer) {
    if (pieces == 0) answer("");
    const auto soFar = std::make_shared<std::pair<std::string, std::size_t>>("", pieces);
    return [soFar, answer](const std::string& piece) {
        soFar->first += piece;
        if (--soFar->second == 0) answer(soFar->first);
    };
}

}  // namespace

// --- Sheets

void GoogleAPIController::requestSpreadsheet(Text document, const std::vector<std::string>& sheets, Answer answer) {
    requestSpreadsheet({Tessera::GoogleDocUri{"", document, false, sheets}}, std::move(answer));
}

void GoogleAPIController::requestSpreadsheet(const std::vector<Tessera::GoogleDocUri>& documents, Answer answer) try {
    Instance()->whenReady([documents, answer] {
        const Answer documentCame = joining(documents.size(), answer);
        for (const Tessera::GoogleDocUri& each : documents)
            Instance()->readDocument(each.googleDocID, each.sheetIDs, documentCame);
    });
} catch (const std::exception& error) {
    ZDebug::LogError("Error making request (Did you share the sheet with ",
                     EnvironmentController::stringForKey("clientEmail"), "): ", error.what());
}

void GoogleAPIController::readDocument(Text document, const std::vector<std::string>& sheets, Answer answer) {
    requestSpreadsheetMapping(document, [this, document, sheets, answer](Text description) {
        const std::map<std::string, std::string> known = titlesByNumber(description);
        std::vector<std::string> titles;
        for (Text sheet : sheets) titles.push_back(known.contains(sheet) ? known.at(sheet) : sheet);
        requestSpreadsheetByName(document, titles, answer);
    });
}

void GoogleAPIController::requestSpreadsheetMapping(Text document, Answer answer) {
    get(sheetsURI + pathStep(document), std::move(answer));
}

void GoogleAPIController::requestSpreadsheetByName(Text document, const std::vector<std::string>& titles,
                                                   Answer answer) {
    const Answer sheetCame = joining(titles.size(), std::move(answer));
    for (Text title : titles)
        get(sheetsURI + pathStep(document) + sheetsCommandAllValues + pathStep(title) + "?majorDimension=ROWS",
            [sheetCame](Text json) { sheetCame(sheetJsonToFlatFile(json)); });
}

void GoogleAPIController::get(Text path, Answer answer) {
    makeRequest(std::make_shared<GoogleAPIRequest>(EnvironmentController::stringForKey("googleSheetAPIHost") + path,
                                                   [answer](Text text, bool, const auto&) { answer(text); }));
}

std::string GoogleAPIController::sheetJsonToFlatFile(Text json) try {
    const JsonValue sheet = decodedAnswer(json);
    std::string flat;
    for (const JsonValue& row : partOfAnswer<JsonValue::List>(sheet["values"], "a list of values")) {
        for (const JsonValue& cell : partOfAnswer<JsonValue::List>(row, "a row"))
            flat += partOfAnswer<std::string>(cell, "the text of a cell") + "\t";
        flat += "\n";
    }
    return flat;
} catch (const std::exception& error) {
    ZDebug::LogError("Error parsing sheet JSON:", error.what());
    return "";
}

// --- The store

void GoogleAPIController::push(HttpMethod method, Text path, Body body, Answer answer) try {
    Instance()->whenReady([method, path, body, answer] {
        const auto request =
            std::make_shared<GoogleAPIRequest>(EnvironmentController::stringForKey("googleGenericAPIHost") + path,
                                               [answer](Text text, bool, const auto&) { answer(text); });
        const std::optional<std::string> bytes = body.file.empty() ? body.text : files::read(body.file);
        if (!bytes) throw std::runtime_error("there is no file " + body.file);
        request->method = method;
        request->bodyData = *bytes;
        if (!body.contentType.empty()) request->headers = {{"Content-Type", body.contentType}};
        Instance()->makeRequest(request);
    });
} catch (const std::exception& error) { log::error(std::string("[GoogleAPIController] Error: ") + error.what()); }

void GoogleAPIController::requestAllAchievements(Text application, Answer answer) {
    log::info("[GoogleAPI] requestAllAchievements() mlah; applicationID: " + application);
    push(HttpMethod::GET, pathOfAchievements(application), {}, [answer](Text text) {
        log::info("Got data:\n" + text);
        answer(text);
    });
}

void GoogleAPIController::updateAchievement(Text achievement, Text json, Answer answer) {
    push(HttpMethod::PUT, "games/v1configuration/achievements/" + pathStep(achievement), {kJson, json}, answer);
}

void GoogleAPIController::insertAchievement(Text application, Text json, Answer answer) {
    push(HttpMethod::POST, pathOfAchievements(application), {kJson, json}, answer);
}

void GoogleAPIController::uploadAchievementIcon(Text achievement, Text file, Answer answer) {
    push(
        HttpMethod::POST,
        "upload/games/v1configuration/images/" + pathStep(achievement) + "/imageType/ACHIEVEMENT_ICON?uploadType=media",
        {.contentType = "image/png", .file = file}, answer);
}

void GoogleAPIController::createGooglePlayEdit(Text package, Answer answer) {
    push(HttpMethod::POST, "androidpublisher/v2/applications/" + pathStep(package) + "/edits", {kJson, "{}"}, answer);
}

void GoogleAPIController::commitGooglePlayEdit(Text package, Text edit, Answer answer) {
    push(HttpMethod::POST, pathOfEdit(package, edit) + ":commit", {kJson, "{}"}, answer);
}

void GoogleAPIController::deleteGooglePlayImages(Text package, Text edit, Text language, Text imageType,
                                                 Answer answer) {
    push(HttpMethod::DELETE, pathOfEdit(package, edit) + "/listings/" + pathStep(language) + "/" + pathStep(imageType),
         {kJson, "{}"}, answer);
}

void GoogleAPIController::uploadGooglePlayImage(Text package, Text edit, Text language, Text imageType, Text file,
                                                Answer answer) {
    push(HttpMethod::POST,
         "upload/" + pathOfEdit(package, edit) + "/listings/" + pathStep(language) + "/" + pathStep(imageType) +
             "?uploadType=media",
         {.contentType = "image/png", .file = file}, answer);
}

void GoogleAPIController::uploadGooglePlayAPK(Text package, Text edit, Text file, Answer answer) {
    push(HttpMethod::POST, "upload/" + pathOfEdit(package, edit) + "/apks?uploadType=media",
         {.contentType = "application/octet-stream", .file = file}, answer);
}

void GoogleAPIController::updateGooglePlayAPKListing(Text package, Text edit, int versionCode, Text language, Text json,
                                                     Answer answer) {
    push(HttpMethod::PUT,
         pathOfEdit(package, edit) + "/apks/" + std::to_string(versionCode) + "/listings/" + pathStep(language),
         {kJson, json}, answer);
}

void GoogleAPIController::updateGooglePlayTrack(Text package, Text edit, Text track, Text json, Answer answer) {
    push(HttpMethod::PUT, pathOfEdit(package, edit) + "/tracks/" + pathStep(track), {kJson, json}, answer);
}

}  // namespace game
