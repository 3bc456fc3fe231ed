// The descriptors of the kinds of cards. One that has none of its own here gets a BehaviorOfFamily.
#pragma once

#include "game/characters/stats/card_id.h"
#include "game/training/cards/card.h"

// Of a kind with several cards; it is told which one.
template <class Kind>
struct BehaviorOfFamily : CardBehaviorBase {
    using CardBehaviorBase::CardBehaviorBase;
};

// The card is part of the type, so there is nothing to pass in. NewBehavior in
// card_class_registry.cpp tells the two sorts of descriptor apart by exactly this: one that can be
// built from a CardId is handed the card, the other is built without arguments. A constructor
// taking a CardId, added here, would move these descriptors to the first branch.
template <CardId card>
struct BehaviorOfOne : CardBehaviorBase {
    // No description is passed, so the base composes one from the enumerator's name: for
    // IKUSEI_CARD_Lumen it reads "#Card Type : IKUSEI_CARD_Lumen Card".
    BehaviorOfOne() : CardBehaviorBase(card) {}
};

using SusumuBehaviorCard = BehaviorOfFamily<class SusumuCard>;
using BaisokuSusumuBehaviorCard = BehaviorOfFamily<class BaisokuSusumuCard>;
using ShimaDensouBehaviorCard = BehaviorOfFamily<class ShimaDensouCard>;
using PropertyupBehaviorCard = BehaviorOfFamily<class PropertyupCard>;
using PropertyupTmpBehaviorCard = BehaviorOfFamily<class PropertyupTmpCard>;

using LumenBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Lumen>;
using DeaiBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Deai>;
using SayonaraBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Sayonara>;
using TakatobiBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Takatobi>;
using MaasukuBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Maasuku>;
using SeikouBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Seikou>;
using MasubaiBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Masubai>;
using FuukatsuBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Fuukatsu>;
using SyoopueidouBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Syoopueidou>;
using OkanemochiBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Okanemochi>;
using DokodemoBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Dokodemo>;
using MokudekichiBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Mokudekichi>;
using HpRecoverBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_HpRecover>;
using ShinsennaSakeBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_ShinsennaSake>;
using KusaatanaSakeBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_KusaatanaSake>;
using HatasichoBehaviorCard = BehaviorOfOne<CardId::IKUSEI_CARD_Hatasicho>;
