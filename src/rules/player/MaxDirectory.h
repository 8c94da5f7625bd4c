#pragma once

#include "rules/master/MasterDataManager.h"

// The experience paid for a collectable that the player owns already.
namespace Olvo::MaxDirectory {

inline int PROFILE_ICON_TO_XP() { return MasterDataManager::Setting.GetIntValue("profile_icon_to_xp"); }
inline int NICKNAME_TO_XP() { return MasterDataManager::Setting.GetIntValue("nickname_to_xp"); }
inline int COSTUME_TO_XP() { return MasterDataManager::Setting.GetIntValue("costume_to_xp"); }

}  // namespace Olvo::MaxDirectory
