// The short screens that are laid over a battle. Each is closed by the end of its own clip.
#pragma once

#include <array>

#include "core/master.h"
#include "ui/pages/page.h"

class Image;
class PixelateEffectUISetter;
class Sprite;
class Text;
namespace CharacterGrothTable {
struct CharacterList;
}

// Fog shuts over the board, and parts again. With "?loadingEffect=true" it stays shut until the battle is ready.
class EncounterModal : public Modal {
public:
    Ref<PixelateEffectUISetter> pixelateEffectUISetter;
    bool IsBattleModalLoadingEffect = false;
    bool IsLooping = false;

    void OnActivateWidget(ModalOptionPtr option) override;
    void CheckLoadEnd();  // the fog has shut
    void GoAnimationEnd();
    void CloseModal();
};

// "?Wave=0&Waves=3" announces the first of three.
class BattleWaveModal : public Modal {
public:
    std::vector<std::shared_ptr<Sprite>> WaveSprites, Wave_efSprites;  // the last serves for all later waves
    Ref<Image> Wave, Wave_ef;
    Ref<Text> Heading;
    Ref<Object> MainAnimationObject;

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose() { Close(); }
};

// A member awakens. Its parameter is the character's row; "?KakuseiState=1" is a full gauge, 0 half of one.
class BattleKakuseiModal : public Modal {
public:
    using Sprites = std::vector<std::shared_ptr<Sprite>>;  // the three inclinations at half a gauge, then at a full one

    struct KakuseiInfo {
        Ref<Image> BackGround, Character, SpeedLine, KakuImageOutline, KakuImage, SeiImageOutline, SeiImage;
    };
    // The two words.
    struct systemType_Language {
        LanguageKey TargetLanguage = LanguageKey::JP;
        Sprites systemType_KakuTextOutLine, systemType_KakuText, systemType_SeiTextOutLine, systemType_SeiText;
    };

    std::vector<Ref<Object>> Kakuseis;  // by strength
    std::vector<KakuseiInfo> KakuseiInfos;
    Sprites systemType_BackGround, systemType_SpeedLine;
    std::vector<systemType_Language> LanguageKakuSeiText;  // the first is for languages that have none

    // A little before it is shown.
    static void Prepare(const CharacterGrothTable::CharacterList& character, int strength);

    void OnActivateWidget(ModalOptionPtr option) override;
    void DoClose() { Close(); }

private:
    // In the order of the images. A face that the pack lacks is none.
    std::array<std::shared_ptr<Sprite>, 7> PicturesOf(const CharacterGrothTable::CharacterList& character, int strength,
                                                      LanguageKey language) const;
    const systemType_Language& WordsIn(LanguageKey language) const;
};

// Lies behind the menus of the tower and the arena.
class QavBattleBackgroundModal : public Modal {
public:
    void DoClose() { Close(); }
};
