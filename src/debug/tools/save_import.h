// Prepared saves of the story library: the content has sets of them, and "ImportSaveData" puts one set, or all, into
// the data folder under the names that the library looks for.
#pragma once

#include <string>
#include <vector>

std::vector<std::string> GetSaveDirs();  // the sets

// `folder` is the name of a set with a slash, or empty for all. Files beyond the last number stay as they are.
void doInportSavedata(const std::string& folder);
