#pragma once
#include "engine/draw/SortingGroup.h"
