// What nearly every source includes, compiled once. Sources still name what they use.
#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <ranges>
#include <set>
#include <unordered_map>

#include "engine/objects/event.h"
#include "engine/objects/promise.h"
