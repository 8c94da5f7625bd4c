// The JSON forms of the batched actions.

#include "rules/net/BatchActions.h"
#include "base/JsonType.h"

// NetworkManager::BatchUpdate turns an action into JSON as soon as it is posted, before it joins
// the batch. The list matches the structs of the header one for one, so a new action needs its
// line here too.
JSON_TYPE(Olvo::Net::Api::DecoCreatePutAction)
JSON_TYPE(Olvo::Net::Api::DecoPutAction)
JSON_TYPE(Olvo::Net::Api::DecoMoveAction)
JSON_TYPE(Olvo::Net::Api::DecoStoreAction)
JSON_TYPE(Olvo::Net::Api::FieldPutAction)
JSON_TYPE(Olvo::Net::Api::PlantCreateAction)
JSON_TYPE(Olvo::Net::Api::PlantHarvestAction)
JSON_TYPE(Olvo::Net::Api::PlantShortenAction)
JSON_TYPE(Olvo::Net::Api::AnimalStartAction)
JSON_TYPE(Olvo::Net::Api::AnimalAcquireAction)
JSON_TYPE(Olvo::Net::Api::AnimalShortenAction)
JSON_TYPE(Olvo::Net::Api::FactoryStartAction)
JSON_TYPE(Olvo::Net::Api::FactoryAcquireAction)
JSON_TYPE(Olvo::Net::Api::FactoryShortenAction)
JSON_TYPE(Olvo::Net::Api::ItemSellAction)
JSON_TYPE(Olvo::Net::Api::AlbumCheckAction)
JSON_TYPE(Olvo::Net::Api::DecoCheckAction)
