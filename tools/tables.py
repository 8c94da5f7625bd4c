#!/usr/bin/env python3
"""The game's own data: derives the tables with many alike rows, then checks all of them.

    tools/tables.py          writes the derived tables, checks everything
    tools/tables.py --check  writes nothing, fails when a derived table is out of date too

By hand:  content/tables/*.json but the derived ones, content/texts/*.tsv
Derived:  chara_talk, localize (from the texts), deco, expansion, expansion_cost, facility (from the lists below),
          nikakudori_stage_data (from fishing_boards.py)
"""
import json
import pathlib
import sys

from table_check import Checker

CONTENT = pathlib.Path(__file__).resolve().parent.parent / "content"
TABLES = CONTENT / "tables"
TEXTS = CONTENT / "texts"
LANGUAGES = ("ja", "en", "zhTw")

# --- Buildings ---------------------------------------------------------------------------------

# The n-th field costs 10 x (n - 4) coins; four come with the farm, two more with each level.
FIELD = 1010000
FIELD_COUNT = 30

# What the third to the eighth slot cost: coins in huts, jewels in factories
HUT_SLOTS = (100, 200, 400, 800, 1500, 3000)
FACTORY_SLOTS = (3, 5, 8, 12, 18, 25)

# decoration, level, coins, seconds to build; one line for each building that can stand on the farm
HUTS = (
    (1030000, 1, 0, 5),
    (1030000, 7, 600, 300),
    (1030010, 4, 120, 60),
    (1030010, 12, 1800, 900),
    (1030020, 9, 900, 600),
    (1030020, 16, 5000, 3600),
    (1030030, 15, 4000, 3600),
    (1030030, 24, 14000, 10800),
)
FACTORIES = (
    (1040000, 2, 20, 5),
    (1040010, 9, 1000, 600),
    (1040020, 5, 250, 120),
    (1040030, 16, 6000, 3600),
    (1040040, 7, 500, 300),
    (1040050, 20, 12000, 7200),
    (1040060, 24, 20000, 14400),
    (1040070, 12, 2500, 1800),
)

# --- Decorations -------------------------------------------------------------------------------

PLANTS, FURNITURE, HOUSES, FENCES, FUN, PATHS, PRODUCTION = range(1, 8)
MAIN_HOUSE = 1000000
PRICE_BY_RARITY = {1: 30, 2: 120, 3: 400, 4: 1500}
FARM_FRIENDS = [1, 2, 3, 4, 5]

# Each recipe crafts two decorations: one with a single copy, a grander one with five.
# recipe: (cells of both, level of the grander one, friends who sit or play there)
CRAFTS = {
    4001: ((1, 2), 4, None),   # daisies
    4002: ((1, 2), 3, None),   # sunflowers
    4003: ((1, 1), 5, None),   # picket fence
    4004: ((1, 1), 6, None),   # stepping stones
    4005: ((1, 1), 7, FARM_FRIENDS),   # log bench, a seat
    4006: ((1, 1), 8, None),   # hedge
    4007: ((1, 1), 9, None),   # milk can
    4008: ((1, 1), 10, None),  # brick path
    4009: ((1, 2), 12, None),  # apple tree
    4010: ((2, 2), 14, None),  # picnic
    4011: ((1, 1), 16, None),  # scarecrow
    4012: ((1, 2), 18, None),  # lavender
    4013: ((1, 1), 7, None),   # lantern
    4014: ((2, 2), 11, FARM_FRIENDS),  # swing, friends have a scene of their own on it
    4015: ((1, 2), 13, None),  # cherry tree
    4016: ((1, 1), 15, None),  # birdhouse
    4017: ((2, 2), 17, None),  # tea table
    4018: ((1, 1), 20, None),  # stone wall
    4019: ((2, 3), 15, None),  # windmill, animated
    4020: ((1, 2), 19, None),  # wishing well
    4021: ((2, 3), 23, None),  # tree house
    4022: ((2, 2), 27, FARM_FRIENDS),  # hammock, a seat
    4023: ((3, 4), 30, None),  # carousel, animated
    4024: ((2, 3), 30, None),  # observatory
}

# Only from limited offers: decoration, type, cells, character that lives there
LIMITED = (
    (4900000, HOUSES, 2, 12),    # tea wagon
    (4900001, FURNITURE, 1, 0),  # snow lantern
    (4900002, FUN, 2, 0),        # pumpkin coach
    (4900003, FENCES, 1, 0),     # harvest arch
    (4900004, PLANTS, 1, 0),     # star festival bamboo
    (4900005, FUN, 2, 0),        # teapot fountain
)
LIMITED_WORTH = 1000

# The first-play tutorial ends at this level; what it shows has its pictures in the archive that ships with the game.
TUTORIAL_LEVEL = 2

# --- Land --------------------------------------------------------------------------------------

BLOCK = 5
GRID = 100
OPEN_CELLS = range(10, 30)     # both ways
BOUGHT_CELLS = range(0, 40)    # both ways; all beyond stays woods
NEVER = 999
WILD_LAND = (0, 1, 2)          # pictures: deep wood, leafy wood, firs
GENTLE_LAND = (3, 4, 5, 6)     # meadow, pond, orchard, blossoms
FIRST_LAND_LEVEL, LAST_LAND_LEVEL = 3, 30
# The k-th block that can be bought brings a new friend.
NEWCOMERS = {5: 6, 13: 7, 24: 8, 36: 9}


def facilities():
    def row(deco, number, kind, level, coins, seconds, slots=()):
        prices = {f"priceSlot{n}": price for n, price in enumerate(slots, 3)}
        return {"id": deco + number, "type": kind, "decoId": deco, "unlockLv": level, "priceCoin": coins,
                "buildTime": seconds, **prices, "enabled": True}

    for n in range(1, FIELD_COUNT + 1):
        yield row(FIELD, n, 1, max(1, (n - 1) // 2), max(0, 10 * (n - 4)), 0)
    for buildings, kind, slots in ((HUTS, 3, HUT_SLOTS), (FACTORIES, 4, FACTORY_SLOTS)):
        built = {}
        for deco, level, coins, seconds in buildings:
            built[deco] = built.get(deco, 0) + 1
            yield row(deco, built[deco], kind, level, coins, seconds, slots)


def decorations(recipes, facility_rows):
    def row(deco, kind, size, **more):
        shipped = deco == MAIN_HOUSE or (more["unlockLv"] <= TUTORIAL_LEVEL and not more.get("limited"))
        base = {"id": deco, "internalAb": shipped, "size": size, "type": kind}
        return {**base, **more, "enabled": True}

    yield row(MAIN_HOUSE, HOUSES, 4, limited=True, unlockLv=1)
    for recipe in CRAFTS.keys() ^ {row["id"] for row in recipes}:
        sys.exit(f"recipe {recipe}: needs a row in content/tables/recipe.json and a line in CRAFTS, tools/tables.py")
    levels = {}
    kinds = {}
    for facility in facility_rows:
        deco = facility["decoId"]
        levels[deco] = min(levels.get(deco, NEVER), facility["unlockLv"])
        kinds[deco] = facility["type"]
    for deco, level in sorted(levels.items()):
        if kinds[deco] == 1:
            yield row(deco, PRODUCTION, 2, layer=1, charaMove=True, facilityType=1, unlockLv=level)
        else:
            yield row(deco, PRODUCTION, 4 if kinds[deco] == 3 else 3, flipFlag=True, facilityType=kinds[deco],
                      unlockLv=level)
    for recipe in recipes:
        sizes, grand_level, friends = CRAFTS[recipe["id"]]
        for extra, size, copies, level in ((0, sizes[0], 1, recipe["unlockLv"]), (10, sizes[1], 5, grand_level)):
            path = recipe["type"] == PATHS
            yield row(recipe["id"] * 1000 + extra, recipe["type"], size, recipeId=recipe["id"], recipeNum=copies,
                      layer=1 if path else 0, flipFlag=True, boxFlag=True, charaMove=path, linkChara=friends,
                      unlockLv=level, priceCoin=PRICE_BY_RARITY.get(recipe["rarity"], 0))
    for deco, kind, size, resident in LIMITED:
        yield row(deco, kind, size, flipFlag=True, boxFlag=True, limited=True, unlockLv=1, priceCoin=LIMITED_WORTH,
                  farmCharaId=resident)


def look(x, y, pictures):
    column, row = x // BLOCK, y // BLOCK
    return pictures[(column * 7 + row * 11 + column * row) % len(pictures)]


def expansions():
    """Blocks open ring by ring around the first farm, nearest to its lower corner first."""
    blocks = [(x, y) for y in range(0, GRID, BLOCK) for x in range(0, GRID, BLOCK)
              if x not in OPEN_CELLS or y not in OPEN_CELLS]

    def ring(block):
        return max(max(OPEN_CELLS.start - c, c - OPEN_CELLS.stop + BLOCK, 0) for c in block) // BLOCK

    def order(block):
        x, y = block
        return ring(block), abs(x - 25) + abs(y - 25), y, x

    bought = sorted((b for b in blocks if all(c in BOUGHT_CELLS for c in b)), key=order)
    for k, (x, y) in enumerate(bought, 1):
        level = FIRST_LAND_LEVEL + (k - 1) * (LAST_LAND_LEVEL - FIRST_LAND_LEVEL) // (len(bought) - 1)
        yield {"id": 1000000 + 1000 * y + x, "type": look(x, y, GENTLE_LAND), "lv": level,
               "unlockChara": NEWCOMERS.get(k, 0)}
    for x, y in blocks:
        if (x, y) not in bought:
            yield {"id": 1000000 + 1000 * y + x, "type": look(x, y, WILD_LAND), "lv": NEVER}


def expansion_costs(expansion_rows):
    count = sum(1 for row in expansion_rows if row["lv"] != NEVER)
    for n in range(1, count + 1):
        yield {"id": n, "item": n // 5, "count": 5 * n * n + 45}


# --- Texts -------------------------------------------------------------------------------------

NARRATOR = 9999
TALK_COLOURS = {
    1: (214, 236, 178), 2: (190, 234, 220), 3: (255, 232, 172), 4: (246, 222, 184), 5: (206, 230, 246),
    6: (226, 238, 184), 7: (255, 214, 210), 8: (174, 216, 244), 9: (228, 212, 242), 10: (240, 214, 178),
    11: (208, 230, 244), 12: (255, 232, 172), NARRATOR: (236, 232, 214),
}


def lines(path, columns):
    for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
        if not line or line.startswith("#"):
            continue
        cells = [cell.replace("\\n", "\n") for cell in line.split("\t")]
        if len(cells) != columns:
            sys.exit(f"{path.name}:{number}: {len(cells)} columns instead of {columns}")
        yield cells


def talks():
    """The lines of a scene are numbered from scene x 100 + 1; the scene's number is its read mark too."""
    count = {}
    for scene, speaker, *text in lines(TEXTS / "talks.tsv", 2 + len(LANGUAGES)):
        scene, speaker = int(scene), int(speaker)
        count[scene] = count.get(scene, 0) + 1
        row = {"id": scene * 100 + count[scene], "enabled": True, "readId": scene, "charaId": speaker,
               "image": 0 if speaker == NARRATOR else speaker, "bgColor": TALK_COLOURS[speaker], "groupId": scene}
        yield row, text


def texts():
    for path in sorted(TEXTS.glob("*.tsv")):
        if path.stem == "talks":
            continue
        for key, *text in lines(path, 1 + len(LANGUAGES)):
            yield dict(zip(("key", *LANGUAGES), (key, *text)))
    for row, text in talks():
        yield dict(zip(("key", *LANGUAGES), (f"chara_talk_{row['id']}", *text)))


# --- Fishing boards ----------------------------------------------------------------------------

def stages():
    from fishing_boards import boards
    return boards()


def document(rows):
    """One row a line. What is 0, false or empty is left out, as readers start from that; `enabled` always stands."""
    def line(row):
        kept = {key: value for key, value in row.items()
                if value not in (0, None, "", []) or key in ("enabled", "type")}
        return json.dumps(kept, ensure_ascii=False, separators=(",", ":"))
    return '{"rows":[\n' + ",\n".join(line(row) for row in rows) + "\n]}\n"


class Row(dict):
    def __missing__(self, _):
        return 0


def load(name):
    try:
        return json.loads((TABLES / f"{name}.json").read_text(encoding="utf-8"), object_hook=Row)["rows"]
    except json.JSONDecodeError as error:
        sys.exit(f"{name}.json:{error.lineno}: {error.msg}")


def derive():
    facility = list(facilities())
    expansion = list(expansions())
    return {
        "chara_talk": [row for row, _ in talks()],
        "facility": facility,
        "deco": list(decorations(load("recipe"), facility)),
        "expansion": expansion,
        "expansion_cost": list(expansion_costs(expansion)),
        "localize": list(texts()),
        "nikakudori_stage_data": list(stages()),
    }


def main():
    only_check = "--check" in sys.argv[1:]
    stale = []
    for name, rows in derive().items():
        path = TABLES / f"{name}.json"
        text = document(rows)
        if path.exists() and path.read_text(encoding="utf-8") == text:
            continue
        if only_check:
            stale.append(f"{path.name} is out of date: run tools/tables.py")
        else:
            path.write_text(text, encoding="utf-8")
    tables = {path.stem: load(path.stem) for path in sorted(TABLES.glob("*.json"))}
    faults = stale + Checker(tables).run()
    for fault in faults:
        print(fault)
    print(f"{len(tables)} tables, {sum(map(len, tables.values()))} rows, {len(faults)} faults")
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
