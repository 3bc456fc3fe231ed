/*
 * Fills rows that set a current value beside the one it would become. Each FillData sets its own
 * part first, then hands both numbers to ChangeRow::ShowChange, which writes the three texts the
 * rows share.
 */
#include "game/unused/change_rows.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"

DESCRIBE(ChangeRow) {
    c.Base<Component>();
    c.Field("Current", &ChangeRow::Current);
    c.Field("Arrow", &ChangeRow::Arrow);
    c.Field("Become", &ChangeRow::Become);
}
DESCRIBE(TalentFragment) {
    c.Base<ChangeRow>();
    c.Field("Fragment", &TalentFragment::Fragment);
}
DESCRIBE(TrainingCharacterProperty) {
    c.Base<ChangeRow>();
    c.Field("Title", &TrainingCharacterProperty::Title);
}

void ChangeRow::ShowChange(int current, int become) const {
    constexpr Color green{0, 1, 0, 1}, red{1, 0, 0, 1};
    // From 5 to 8 the row reads 5 > 8; from 5 to 5 only the first number stays. The other texts
    // are emptied rather than skipped, so that a reused row doesn't keep old ones.
    const bool changes = become != current;
    Current->SetText(std::to_string(current));
    Arrow->SetText(changes ? ">" : "");
    Become->SetText(changes ? std::to_string(become) : "");
    Become->Color = current < become ? green : red;
}

void TalentFragment::FillData(const TalentFragmentData& data) const {
    Fragment->Color = data.Color;
    ShowChange(data.Current, data.Become);
}

void TrainingCharacterProperty::FillData(const TrainingCharacterPropertyData& data) const {
    Title->SetText(data.Title);
    ShowChange(data.Current, data.Become);
}
