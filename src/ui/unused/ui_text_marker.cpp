/*
 * Sets a label's size by GameSetting::Lang and, unless FontSizeOnly is on, puts back the text it
 * first saw there.
 */
#include "ui/unused/ui_text_marker.h"

#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"

DESCRIBE(UiTextMarker) {
    c.Base<Component>();
    c.Field("FontSizeOnly", &UiTextMarker::FontSizeOnly);
    c.Field("EnFontSize", &UiTextMarker::EnFontSize);
    c.Field("ZhTwFontSize", &UiTextMarker::ZhTwFontSize);
}

void UiTextMarker::OnStart() {
    if (const auto label = Get<Text>()) defaultFontSize_ = label->Size;
    Resolve();
}

void UiTextMarker::OnEnable() { Resolve(); }

void UiTextMarker::Resolve() {
    // Still 0 before OnStart, or without a label, which the lines below need.
    if (defaultFontSize_ == 0) return;
    const float size = GameSetting::Lang == Master::LangType::Us     ? EnFontSize
                       : GameSetting::Lang == Master::LangType::ZhTw ? ZhTwFontSize
                                                                     : defaultFontSize_;
    Text& label = *Get<Text>();
    if (size > 0) label.Size = size;
    if (FontSizeOnly) return;
    // Trailing blanks are cut; a text of blanks alone becomes empty, since npos + 1 is 0.
    if (saveText_.empty()) saveText_ = label.Content.substr(0, label.Content.find_last_not_of(" \t\r\n") + 1);
    label.SetText(saveText_);
}
