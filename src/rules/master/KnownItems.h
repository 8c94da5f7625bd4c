#pragma once
// The rows of the tables that code names.

namespace Olvo::KnownItems {

constexpr int WHEAT = 100000, MILK = 300000, BREAD = 400000;
constexpr int SPADE = 91001, HAMMER = 91002, TRAIN_COUPON = 93001, FISH_POINT = 94001;

constexpr int CROP_BOOST = 92001, ANIMAL_BOOST = 92002, FACTORY_BOOST = 92003, XP_BOOST = 92004;
constexpr int BOOSTS[] = {CROP_BOOST, ANIMAL_BOOST, FACTORY_BOOST, XP_BOOST};

}  // namespace Olvo::KnownItems

namespace Olvo::KnownDecos {

constexpr int MAIN_HOUSE = 1000000, FIELD = 1010000, COW_BARN = 1030000, BAKERY = 1040000;
constexpr int SUNFLOWER = 4002000, SUNFLOWER_RECIPE = 4002;

}  // namespace Olvo::KnownDecos
