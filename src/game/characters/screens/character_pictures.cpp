/*
 * Turns sprite ids into paths and fetches the pictures, in two ways. Figures, thumbnails, cards
 * and frames are read at once, through four caches keyed by path. Portraits are loaded in the
 * background: AskFor notes on the image which one is wanted and hides it, and Reveal shows what
 * arrives, provided that the note still names it. The portrait of a U card takes the same two
 * steps, but is read at once and kept in no cache.
 */
#include "game/characters/screens/character_pictures.h"

#include <unordered_map>

#include "content/cache/resource_cache.h"
#include "content/fs/file_system.h"
#include "core/util/app_util.h"
#include "engine/animation/tween.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/services/log.h"
#include "game/battle/tables/enemy_table.h"
#include "game/characters/stats/character_list.h"

using namespace QavIkuseiEnums;

// Beside an image: which portrait it is to show, and the bundle that this came from.
class ShownPortrait : public Component {
public:
    std::string wanted;
    // Held until the next portrait replaces it, or until ShowPortrait empties it for a picture
    // that came from no bundle.
    ResourceCache::Reference bundle;
};

DESCRIBE(ShownPortrait) { c.Base<Component>(); }

// The sizes of portraits that are not shown like the others, by "007" or, for another face than the first, "007_002".
class BustupSizes : public TovixSingleton<BustupSizes> {
public:
    std::map<std::string, Vector2> bustUpSize;
};

DESCRIBE(BustupSizes) {
    c.Base<Component>();
    c.Field("bustUpSize", &BustupSizes::bustUpSize);
}

namespace CharacterPictures {
namespace {

constexpr float FadeSeconds = 0.25f;

Picture Read(const std::string& path) {
    // A missing file system counts like a missing file: both are logged and give none.
    if (RogueFileSystem::Instance && RogueFileSystem::Instance->Exists(path)) return AppUtil::LoadImageAsSprite(path);
    Log::Info("File {} not found.", path);
    return nullptr;
}

class Cache {
public:
    Picture Get(const std::string& path) {
        Picture& picture = pictures[path];
        // A null entry is not taken as an answer, so a picture that could not be read is tried,
        // and logged, again at the next request.
        if (!picture) picture = Read(path);
        return picture;
    }
    void Clear() { pictures.clear(); }

private:
    std::unordered_map<std::string, Picture> pictures;
};

// Never destroyed: at the program's end there is nothing left to give textures back to.
Cache& figures = *new Cache;
// The groups that are let go of separately each have a cache of their own. The figures are not let
// go of.
Cache& thumbnails = *new Cache;
Cache& cards = *new Cache;
Cache& frameThumbnails = *new Cache;

// Kind "dot_" and id "7" give "static/all/character/dot_007.png".
std::string PathOfFigure(std::string_view kind, const std::string& id) {
    return fmt::format("static/all/character/{}{}.png", kind, ThreeDigits(id));
}

// Takes the padded number: with a bare "20" the exception below would not match.
int PortraitFolder(ProductTag title, const std::string& threeDigits) {
    if (threeDigits == "020") return 3;  // was drawn with the people of J7
    switch (title) {
        case ProductTag::J5: return 1;
        case ProductTag::J6: return 2;
        case ProductTag::J7: return 3;
        case ProductTag::QXT: return 4;
        // GetBustupSpriteById builds its path before it touches the image, so this leaves the
        // image as it was.
        default: throw std::out_of_range(fmt::format("portrait {} is of no town", threeDigits));
    }
}

// The note is added once and then used again, so a later request overwrites the earlier one.
// Without a canvas group nothing is hidden, and the old picture stays until the new one is there.
Ref<ShownPortrait> AskFor(Image& image, const std::string& name) {
    Object& object = image.GetObject();
    const Ref<ShownPortrait> shown =
        object.Get<ShownPortrait>() ? object.Get<ShownPortrait>() : object.Add<ShownPortrait>();
    shown->wanted = name;
    if (const auto group = object.Get<CanvasGroup>()) {
        // A fade still running from the last portrait would otherwise raise the alpha again.
        Tween::KillAll(group);
        group->Alpha = 0;
    }
    return shown;
}

void Reveal(Image& image, Picture picture, resizeType resize, const std::string& sizeKey) {
    image.Sprite = std::move(picture);
    if (const auto group = image.GetObject().Get<CanvasGroup>()) Tween::Alpha(group, 1, FadeSeconds);
    // Comes after the sprite is set, since the size is that of the new picture.
    if (resize == resizeType::UseNativeSize) image.SetNativeSize();
    if (resize != resizeType::UseData || !BustupSizes::Instance) return;
    const auto& sizes = BustupSizes::Instance->bustUpSize;
    // A portrait that is not in the table keeps the size that the image has.
    if (const auto size = sizes.find(sizeKey); size != sizes.end()) image.GetObject().SizeDelta = size->second;
}

}  // namespace

Picture GetDotFaceTextureById(const std::string& id) { return thumbnails.Get(PathOfFigure("dot_face_", id)); }

std::shared_ptr<Texture> GetDotTextureById(const std::string& id) {
    const Picture sheet = figures.Get(PathOfFigure("dot_", id));
    return sheet ? sheet->Texture : nullptr;
}

Picture StandingPawn(const std::string& id) {
    const auto sheet = GetDotTextureById(id);
    if (!sheet) return nullptr;
    // The sheet has four cells each way. One of 256 x 256 has cells of 64 x 64, and the rect below
    // becomes {64, 192, 64, 64}: second column, fourth row along y.
    const Vector2 cell(sheet->Width() / 4, sheet->Height() / 4);
    const Picture pawn = Sprite::Of(sheet, Vector2(0));
    pawn->Rect = {cell.x, 3 * cell.y, cell.x, cell.y};
    return pawn;
}

Picture GetCharacterByRareAndId(CardRarity rarity, const std::string& id) {
    return thumbnails.Get(PathOfFigure(fmt::format("CardThumbnail{}", RarityLetter(rarity)), id));
}

Picture GetCharacterSelectRankUBustupSpriteById(const std::string& id) { return Read(PathOfFigure("CharacterU", id)); }

void GetBustupSpriteById(Image& image, ProductTag title, const std::string& id, const std::string& faceId,
                         resizeType resize) {
    const std::string number = ThreeDigits(id);
    const std::string name = fmt::format("bustup_{}_{}", number, faceId);
    const std::string path = fmt::format("all/minigame/rsc/illust_chara/{}/{}", PortraitFolder(title, number), name);
    // Id "7" with face "002" loads "bustup_007_002" and looks for the size "007_002". Face "000"
    // is the first one, whose size goes by "007" alone.
    const std::string sizeKey = faceId == "000" ? number : number + "_" + faceId;
    Log::Info(path);
    const Ref<ShownPortrait> shown = AskFor(image, name);
    ResourceCache::Load<Sprite>(path).Then(shown, [=, image = Ref<Image>(&image)](const auto& loaded) {
        // When the load ends, the image may be gone or may want another portrait. Loads can finish
        // in any order, so a result that is no longer wanted is dropped here.
        if (!shown || !image || shown->wanted != name) return;
        Log::Info("Loaded =>{}", name);
        shown->bundle = loaded.Resource;
        Reveal(*image, loaded.Value, resize, sizeKey);
    });
}

void ShowPortrait(Image& image, const CharacterList& character, CardRarity rarity, resizeType resize) {
    if (rarity == CardRarity::IKUSEI_CARD_RARITY_U) {
        // No load uses this name, so a portrait still on its way to this image fails its check and
        // cannot replace the U picture.
        AskFor(image, "")->bundle = {};
        Reveal(image, GetCharacterSelectRankUBustupSpriteById(character.SpriteId), resize, "");
        return;
    }
    const auto& faces = character.BustupFaceIds;
    const auto index = static_cast<size_t>(rarity);
    // The rarity is the index into the faces. A character with fewer faces than that shows the
    // first, "000".
    GetBustupSpriteById(image, character.Tag, character.SpriteId, index < faces.size() ? faces[index] : "000", resize);
}

Picture GetEnemySpriteBySpriteId(const std::string& id) {
    return figures.Get(fmt::format("static/all/enemy/enemy_{}.png", ThreeDigits(id)));
}

Picture OfEnemy(const BattleUiEnemyData& enemy) {
    const std::string id = std::to_string(enemy.spriteId);
    return enemy.isNPC ? figures.Get(PathOfFigure("rival_", id)) : GetEnemySpriteBySpriteId(id);
}

Picture AwakeningCutIn(const std::string& id) {
    return figures.Get(fmt::format("static/all/ext_battle_kakusei_face/cutin_chara_{}.png", ThreeDigits(id)));
}

Picture CardArt(CardSpriteType type, const std::string& id, const std::string& frameIndex) {
    // Only frame cards use the frame index: type w, id "12" and frame "3" give
    // "card_w_012_003.png", while type s gives "card_s_012.png". The names of the enumerators are
    // part of the path, so renaming one changes which file is read.
    const std::string frame = type == CardSpriteType::w ? "_" + ThreeDigits(frameIndex) : "";
    return cards.Get(
        fmt::format("static/all/card_{0}_Image/card_{0}_{1}{2}.png", EnumName(type), ThreeDigits(id), frame));
}

// Unlike the id, the number goes into the path as it is, without padding.
Picture FrameThumbnail(const std::string& id, const std::string& number) {
    return frameThumbnails.Get(
        fmt::format("static/all/waku_card_thumbnail/card_thumbnail_w_{}_{}.png", ThreeDigits(id), number));
}

Picture LargeSCard(const std::string& id) {
    return cards.Get(fmt::format("static/all/card_s_details_Image/card_s_details_{}.png", ThreeDigits(id)));
}

void ForgetCards() { cards.Clear(); }

void ForgetFrameThumbnails() { frameThumbnails.Clear(); }
void ForgetThumbnails() { thumbnails.Clear(); }

}  // namespace CharacterPictures
