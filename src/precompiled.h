// What most of the game's sources include, compiled once. Only what seldom changes belongs here: a change compiles
// everything anew.
#pragma once

#include <any>
#include <cmath>
#include <deque>
#include <random>

#include "content/cache/resource_cache.h"
#include "content/sheets/data_convert_base.h"
#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/precompiled.h"
#include "engine/ui/button.h"
#include "messages/update_frame.h"
#include "ui/pages/page.h"
