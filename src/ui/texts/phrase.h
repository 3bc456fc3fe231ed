// A text in the current language, with its blanks filled in: Phrase("msg_stop", {{"masu_name", name}}).
#pragma once

#include <initializer_list>

#include "ui/texts/common_text_manager.h"

// Takes the place of "${name}".
struct Blank {
    Blank(std::string name, std::string value) : name(std::move(name)), value(std::move(value)) {}
    Blank(std::string name, int value) : Blank(std::move(name), std::to_string(value)) {}

    std::string name, value;
};

std::string FillIn(std::string text, std::initializer_list<Blank> blanks);
std::string Phrase(LanguageDataGroup group, const std::string& key, std::initializer_list<Blank> blanks = {});
std::string Phrase(const std::string& key, std::initializer_list<Blank> blanks = {});  // of the group IkuseiAll
