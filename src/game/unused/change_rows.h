// Rows that show a value and, where that differs, what it would become.
#pragma once

#include <string>

#include "engine/objects/component.h"
#include "engine/objects/math.h"

class Image;
class Text;

// Base of the rows below. Current, Arrow and Become must all be set before a row is filled, since
// ShowChange uses them unchecked.
class ChangeRow : public Component {
public:
    Ref<Text> Current, Arrow, Become;

protected:
    void ShowChange(int current, int become) const;
};

// The leading :: on the type is needed because the member has the same name.
struct TalentFragmentData {
    ::Color Color;
    int Current = 0, Become = 0;
};

class TalentFragment : public ChangeRow {
public:
    // Tinted with the colour from the data; its picture is left alone.
    Ref<Image> Fragment;

    void FillData(const TalentFragmentData& data) const;
};

struct TrainingCharacterPropertyData {
    std::string Title;
    int Current = 0, Become = 0;
};

class TrainingCharacterProperty : public ChangeRow {
public:
    Ref<Text> Title;

    void FillData(const TrainingCharacterPropertyData& data) const;
};
