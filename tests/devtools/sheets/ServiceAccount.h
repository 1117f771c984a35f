#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <string>

#include "config/EnvironmentController.h"
#include "engine/core/Base64.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace game {

/// An account for the sheet tool, made by the `openssl` command, with its key in an old kind of container.
class ServiceAccount {
public:
    ServiceAccount() {
        EXPECT_TRUE(openssl("req -x509 -newkey rsa:2048 -nodes -subj /CN=test -keyout key.pem -out certificate.pem"));
        EXPECT_TRUE(openssl(
            "pkcs12 -export -legacy -inkey key.pem -in certificate.pem -passout pass:open-sesame -out key.p12"));
    }
    bool openssl(const std::string& arguments) const {
        return std::system(("cd " + folder() + " && openssl " + arguments + " >/dev/null 2>&1").c_str()) == 0;
    }
    /// The folder with its keys.
    std::string folder() const { return folder_.path; }

    /// For a service at that address, which ends in "/".
    void use(const std::string& address) const {
        for (const char* host : {"googleGenericAPIHost", "googleSheetAPIHost"}) set(host, address);
        set("clientEmail", "tool@example.org");
        set("certBase64", engine::toBase64(*engine::files::read(folder() + "/key.p12")));
        set("certPassword", "open-sesame");
    }

private:
    static void set(const char* key, const std::string& value) {
        EnvironmentController::addEnvironmentValueForKey(value, key);
    }

    const engine::TemporaryFolder folder_;
};

}  // namespace game
