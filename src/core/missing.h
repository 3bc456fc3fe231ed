// Stands in place of a call into a part of the game that does not exist yet. Logs once.
#pragma once

#include <source_location>
#include <string_view>

void Missing(std::string_view what, std::source_location where = std::source_location::current());
