/*
 * Describes each player action as a small struct whose constructor fixes two things: the batch it
 * travels in and the type string sent beside its JSON. NetworkManager::BatchUpdate reads both, and
 * posting an action of another batch type first sends off those collected so far, which keeps the
 * order of play. FIELDS lists the members of each struct, so a new member has to be added there as
 * well.
 */
#pragma once
// The small player actions that travel in batches. Those on UpdatedStatusAction claim the resulting state; where
// a comment names ids, the service puts their digest into updatedStatusRaw.

#include "base/Clock.h"
#include "rules/net/AbstractBatchAction.h"

namespace Olvo::Net::Api {

// Has the same fields as DecoPutAction; only the type string tells a purchase from a decoration
// that was already owned.
struct DecoCreatePutAction : UpdatedStatusAction {  // a decoration just bought; digest: it
    using Base = UpdatedStatusAction;
    DecoCreatePutAction() : Base(BatchUpdateType::FarmUpdate, "deco-create-put") {}
    int32_t decoId = 0;
    int32_t x = 0;
    int32_t y = 0;
    bool flip = false;
    FIELDS(DecoCreatePutAction, decoId, x, y, flip)
};

struct DecoPutAction : UpdatedStatusAction {  // one from the store-room; digest: it
    using Base = UpdatedStatusAction;
    DecoPutAction() : Base(BatchUpdateType::FarmUpdate, "deco-put") {}
    int32_t decoId = 0;
    int32_t x = 0;
    int32_t y = 0;
    bool flip = false;
    FIELDS(DecoPutAction, decoId, x, y, flip)
};

// Claims no resulting state, so it has no digest. Both cells travel: a move from (3, 4) to (5, 4)
// has currentX 5 and previousX 3, with 4 for both y values.
struct DecoMoveAction : AbstractBatchAction {
    using Base = AbstractBatchAction;
    DecoMoveAction() : Base(BatchUpdateType::FarmUpdate, "deco-move") {}
    int32_t currentX = 0;  // the new cell
    int32_t currentY = 0;
    bool flip = false;
    int32_t previousX = 0;
    int32_t previousY = 0;
    FIELDS(DecoMoveAction, currentX, currentY, flip, previousX, previousY)
};

// The cell alone says which decoration is meant; there is no decoId here.
struct DecoStoreAction : UpdatedStatusAction {  // digest: the stored decoration
    using Base = UpdatedStatusAction;
    DecoStoreAction() : Base(BatchUpdateType::FarmUpdate, "deco-store") {}
    int32_t x = 0;
    int32_t y = 0;
    FIELDS(DecoStoreAction, x, y)
};

struct FieldPutAction : UpdatedStatusAction {  // digest: the field's decoration
    using Base = UpdatedStatusAction;
    FieldPutAction() : Base(BatchUpdateType::FarmUpdate, "field-put") {}
    int32_t x = 0;
    int32_t y = 0;
    bool flip = false;
    int32_t facilityId = 0;
    // Starts at 0, as do most times in these structs, so whoever creates the action has to fill it
    // in.
    int64_t putAt = 0;
    FIELDS(FieldPutAction, x, y, flip, facilityId, putAt)
};

struct PlantCreateAction : UpdatedStatusAction {
    using Base = UpdatedStatusAction;
    PlantCreateAction() : Base(BatchUpdateType::FarmUpdate, "plant-create") {}
    int32_t facilityId = 0;
    int32_t itemId = 0;
    int64_t plantedAt = 0;
    bool isDecoBonusActive = false;
    FIELDS(PlantCreateAction, facilityId, itemId, plantedAt, isDecoBonusActive)
};

struct PlantHarvestAction : UpdatedStatusAction {  // digest: the crop
    using Base = UpdatedStatusAction;
    PlantHarvestAction() : Base(BatchUpdateType::FarmUpdate, "plant-harvest") {}
    int32_t facilityId = 0;
    int32_t itemId = 0;
    int64_t harvestedAt = 0;
    FIELDS(PlantHarvestAction, facilityId, itemId, harvestedAt)
};

// Unlike the shorten actions for animals and factories, this one does not take the time by itself:
// shortenedAt stays 0 until it is set.
struct PlantShortenAction : UpdatedStatusAction {
    using Base = UpdatedStatusAction;
    PlantShortenAction() : Base(BatchUpdateType::FarmUpdate, "plant-shorten") {}
    int32_t facilityId = 0;
    int64_t shortenedAt = 0;  // also the crop's new end
    FIELDS(PlantShortenAction, facilityId, shortenedAt)
};

struct AnimalStartAction : AbstractBatchAction {
    using Base = AbstractBatchAction;
    AnimalStartAction() : Base(BatchUpdateType::ProductionUpdate, "animal-start") {}
    int64_t productionStratTime = 0;
    // Several slots of one facility can start in one action, for instance 0, 1 and 2, and they
    // then share the one start time.
    List<int32_t> slotIndexes;
    int32_t facilityId = 0;
    bool isDecoBonusActive = false;
    FIELDS(AnimalStartAction, productionStratTime, slotIndexes, facilityId, isDecoBonusActive)
};

// Has a count but no slot indexes, whereas FactoryAcquireAction lists the places that were
// emptied.
struct AnimalAcquireAction : UpdatedStatusAction {  // one collecting gesture; digest: the items taken
    using Base = UpdatedStatusAction;
    AnimalAcquireAction() : Base(BatchUpdateType::ProductionUpdate, "animal-acquire") {}
    int64_t startedAt = 0;
    int64_t acquiredAt = 0;
    int32_t count = 0;
    int32_t facilityId = 0;
    FIELDS(AnimalAcquireAction, startedAt, acquiredAt, count, facilityId)
};

struct AnimalShortenAction : UpdatedStatusAction {
    using Base = UpdatedStatusAction;
    AnimalShortenAction() : Base(BatchUpdateType::ProductionUpdate, "animal-shorten") {}
    // Taken when the struct is constructed, not when the batch leaves, which may be seconds later.
    // Create the action at the moment of shortening, or set the time by hand.
    int64_t shortenedAt = Clock::DeviceNow();
    int32_t slotIndex = 0;
    int32_t facilityId = 0;
    FIELDS(AnimalShortenAction, shortenedAt, slotIndex, facilityId)
};

// Names a single item, so each order is an action of its own, while AnimalStartAction can cover
// several slots.
struct FactoryStartAction : UpdatedStatusAction {  // digest: the ingredients
    using Base = UpdatedStatusAction;
    FactoryStartAction() : Base(BatchUpdateType::ProductionUpdate, "factory-start") {}
    bool isDecoBonusActive = false;
    bool isSpecialItemActive = false;
    int32_t itemId = 0;
    int64_t productionStratTime = 0;  // when it was ordered, not when its turn comes
    int32_t facilityId = 0;
    FIELDS(FactoryStartAction, isDecoBonusActive, isSpecialItemActive, itemId, productionStratTime, facilityId)
};

struct FactoryAcquireAction : UpdatedStatusAction {  // one collecting gesture; digest: the items taken
    using Base = UpdatedStatusAction;
    FactoryAcquireAction() : Base(BatchUpdateType::ProductionUpdate, "factory-acquire") {}
    int64_t startedAt = 0;
    int64_t acquiredAt = 0;
    // This order lets entries be removed one by one: once 4 is gone, 2 still means the same entry.
    // Starting with 2 would shift the old 4 to 3.
    List<int32_t> showcaseIndexes;  // highest first
    int32_t facilityId = 0;
    int32_t visitorEventPoint = 0;
    FIELDS(FactoryAcquireAction, startedAt, acquiredAt, showcaseIndexes, facilityId, visitorEventPoint)
};

struct FactoryShortenAction : UpdatedStatusAction {
    using Base = UpdatedStatusAction;
    FactoryShortenAction() : Base(BatchUpdateType::ProductionUpdate, "factory-shorten") {}
    // Set at construction, as in AnimalShortenAction. There is no slot index here; the facility is
    // all that is named.
    int64_t shortenedAt = Clock::DeviceNow();
    int32_t facilityId = 0;
    FIELDS(FactoryShortenAction, shortenedAt, facilityId)
};

struct ItemSellAction : UpdatedStatusAction {  // digest: the sold item, and the coupon it is exchanged for
    using Base = UpdatedStatusAction;
    ItemSellAction() : Base(BatchUpdateType::GeneralUpdate, "item-sell") {}
    // Being a map, it lets one action cover several different items.
    Map<int32_t> soldItems;
    FIELDS(ItemSellAction, soldItems)
};

// Takes a list, so that many albums can be reported in one action. It rests on AbstractBatchAction
// and so claims no resulting state.
struct AlbumCheckAction : AbstractBatchAction {
    using Base = AbstractBatchAction;
    AlbumCheckAction() : Base(BatchUpdateType::GeneralUpdate, "album-check") {}
    List<int32_t> albumIds;
    FIELDS(AlbumCheckAction, albumIds)
};

// Shares its batch type with AlbumCheckAction and ItemSellAction, so the three can leave in one
// request, in the order in which they were posted.
struct DecoCheckAction : AbstractBatchAction {
    using Base = AbstractBatchAction;
    DecoCheckAction() : Base(BatchUpdateType::GeneralUpdate, "deco-check") {}
    List<int32_t> decoIds;
    FIELDS(DecoCheckAction, decoIds)
};

}  // namespace Olvo::Net::Api
