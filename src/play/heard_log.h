// The lines of the log since a script began. An error that the script didn't ask for makes it fail.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace HeardLog {

void Start();
bool Has(std::string_view text);  // errors with this text count as expected from then on
std::optional<std::string> UnexpectedError();
std::optional<std::string> FirstWarning();

}  // namespace HeardLog
