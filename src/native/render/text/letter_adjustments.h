// Letters of text lists that are scaled about their middle and nudged, in one language each.
#pragma once

#include <cstdint>

#include "core/master.h"
#include "engine/objects/math.h"

struct LetterAdjustment {
    Master::LangType language;
    std::int32_t code;
    Vector2 scale;
    Vector2 move{0};  // in units of a hundred pixels, y up
};

inline const LetterAdjustment LetterAdjustments[] = {
    {Master::LangType::Ja, U'ー', {1, 0.6f}},
    {Master::LangType::ZhTw, U'I', {1.3f, 1.01f}, {0, 0.006f}},
    {Master::LangType::ZhTw, U'i', {1.5f, 1}, {-0.01f, 0}},
    {Master::LangType::ZhTw, U'l', {1.4f, 1}, {0.01f, 0}},
    {Master::LangType::ZhTw, U'─', {1, 9}},
    {Master::LangType::ZhTw, U'\u51EA', {1.1f, 1.05f}, {0, 0.02f}},
    {Master::LangType::ZhTw, U'\u54B2', {1.15f, 1.05f}, {0, 0.01f}},
    {Master::LangType::ZhTw, U'\u663C', {1.15f, 1.05f}, {0.01f, 0}},
    {Master::LangType::ZhTw, U'\u72DB', {1.05f, 1.05f}, {0, 0.005f}},
    {Master::LangType::ZhTw, U'\u7341', {1.1f, 1.1f}, {-0.02f, 0}},
    {Master::LangType::ZhTw, U'\u9214', {1.15f, 1.05f}},
    {Master::LangType::ZhTw, U'Ｉ', {2, 1}, {-0.1f, 0}},
    {Master::LangType::ZhTw, U'ｉ', {1.5f, 1}, {0, -0.01f}},
    {Master::LangType::ZhTw, U'ｌ', {2, 1}, {0.01f, 0}},
};
