// The pictures of people, enemies and cards. Each is read from the pack when it is first asked for, and then kept.
//
// A sprite id may come with or without its leading zeros. A picture that the pack lacks is none.
#pragma once

#include <memory>
#include <string>

#include "game/characters/stats/qav_ikusei_enums.h"

class Image;
class Sprite;
class Texture;
struct BattleUiEnemyData;
namespace CharacterGrothTable {
struct CharacterList;
}

enum class CardSpriteType { n, r, s, u, w };  // the four rarities, and a frame card

namespace CharacterPictures {

using Picture = std::shared_ptr<Sprite>;

Picture GetDotFaceTextureById(const std::string& id);                                       // the face, 160 x 160
std::shared_ptr<Texture> GetDotTextureById(const std::string& id);                          // the pawn's 4 x 4 poses
Picture StandingPawn(const std::string& id);                                                // one of them, facing us
Picture GetCharacterByRareAndId(QavIkuseiEnums::CardRarity rarity, const std::string& id);  // thumbnail, 160 x 160
Picture GetCharacterSelectRankUBustupSpriteById(const std::string& id);                     // 720 x 960; not kept

// How the image is sized once its portrait is there: not at all, by `BustupSizes`, or as large as it was drawn.
enum class resizeType { None, UseData, UseNativeSize };

// Loads a portrait (900 x 1200) in the background. With a canvas group the image is hidden until then, and fades in.
// Of several requests for one image the last holds.
void GetBustupSpriteById(Image& image, QavIkuseiEnums::ProductTag title, const std::string& id,
                         const std::string& faceId, resizeType resize = resizeType::None);
// The portrait that belongs to a card: a face for N, R and S, the picture of its own for U.
void ShowPortrait(Image& image, const CharacterGrothTable::CharacterList& character, QavIkuseiEnums::CardRarity rarity,
                  resizeType resize = resizeType::None);

Picture GetEnemySpriteBySpriteId(const std::string& id);
Picture OfEnemy(const BattleUiEnemyData& enemy);  // of a rival too
Picture AwakeningCutIn(const std::string& id);    // 1200 x 400

// Cards are large, so the screens that show them let go of them afterwards.
Picture CardArt(CardSpriteType type, const std::string& id, const std::string& frameIndex = "");  // 480 x 672
Picture FrameThumbnail(const std::string& id, const std::string& number);  // 160 x 224; frame 1 has the number 0
Picture LargeSCard(const std::string& id);                                 // 960 x 1080
void ForgetCards();                                                        // art and large S cards
void ForgetFrameThumbnails();
void ForgetThumbnails();  // the faces too. What an image still shows stays until that lets go

}  // namespace CharacterPictures
