// For whoever knows which page or modal comes next, and that no cover will wait for its pictures.
#pragma once

#include <string>

void PrepareScreen(const std::string& name);
