// The stage of the stories inside the started game, without a story library and with the game's own screens hidden.
// For files named *_stage_test.cpp. They share one game: a test takes away what it has shown.
#pragma once

#include <gtest/gtest.h>

#include <concepts>
#include <string>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "native/render/recorded_list.h"

class StoryStage : public testing::Test {
protected:
    static void SetUpTestSuite();
    void SetUp() override;
    void TearDown() override;  // an error that the test has not taken fails it

    // Hands over and lets frames pass until the pictures that it needs have come.
    void Show(const std::string& recordedList);
    template <std::derived_from<Msg::Message> List>
    void Show(List list) {
        RecordedList::HandOver(std::make_shared<const List>(std::move(list)));
        Pass(framesToSettle);
    }
    void Pass(int frames);

    // A message of a recorded list, to be changed and shown.
    template <class List>
    static List Recorded(const std::string& name) {
        for (const auto& frame : RecordedList::Read(name).frames) {
            for (const auto& message : frame) {
                if (const auto* list = dynamic_cast<const List*>(message.get())) return *list;
            }
        }
        throw std::runtime_error(name + " has no such list");
    }

    // What is drawn at a point of the library's canvas. The window has the canvas' shape and half its size.
    Color PixelAt(int x, int y);
    std::string ColorAt(int x, int y);  // "RGB", each rounded to 0 … 9: red is "900"
    void Shot(const std::string& file);

    std::vector<std::string> TakeErrors() { return std::exchange(errors, {}); }

private:
    static constexpr int framesToSettle = 3;

    Picture picture;  // empty until somebody looks, and again after the next frame
    std::vector<std::string> errors;
    Log::Sink formerSink;
};
