#pragma once
#include <string>
#include <vector>

namespace Tessera {

/// Names one spreadsheet that a configuration is written from.
struct GoogleDocUri {
    std::string name;
    std::string googleDocID;
    bool publishedDoc = false;
    std::vector<std::string> sheetIDs = {"0"};  // each the number or the title of a sheet
};

}  // namespace Tessera
