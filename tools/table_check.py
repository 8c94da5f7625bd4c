"""The rules that the game's tables must keep, one function for each table or question."""
import pathlib
import re
from string import Formatter

from fishing_boards import BLOCK, COLUMNS, EMPTY, MAX_KINDS, ROWS, can_clear

MAX_SECONDS = 2147483
NEVER = 999
NARRATOR = 9999
CROP = 1  # an item's type
PERMANENT_SHOP = (91001, 91002, 92001, 92002, 92003, 92004)
FIXED_ITEMS = PERMANENT_SHOP + (93001, 94001)
FACTORIES = tuple(range(1040000, 1040080, 10))
KEYS = {"localize": "key", "setting": "key", "jewel": "productId"}
LANGUAGES = ("ja", "en", "zhTw")
CONTENT = pathlib.Path(__file__).resolve().parent.parent / "content"
SITE = CONTENT / "server/site"
OWN_SITE = "http://127.0.0.1:8011/assets/kelo-static-site/"

# Texts that belong to the rows of a table: key without the id, table, which rows need one.
ROW_TEXTS = (
    ("item_name_", "item", None),
    ("item_guide_", "item", lambda row: not row.get("decoId")),
    ("deco_name_", "deco", None),
    ("recipe_name_", "recipe", None),
    ("box_", "box", None),
    ("costume_", "costume", None),
    ("nickname_", "nickname", None),
    ("profile_icon_", "profile_icon", None),
    ("album_", "album", None),
    ("chara_", "chara", None),
    ("chara_talk_", "chara_talk", None),
    ("chara_book_", "chara_book", None),
    ("chara_book_desc_", "chara_book", None),
    ("quest_name_", "quest", None),
    ("quest_note_", "quest", None),
    ("system_msg_title_", "system_msg", None),
    ("system_msg_content_", "system_msg", None),
    ("user_help_", "user_help", None),
    ("user_help_title_", "user_help", None),
    ("tips_", "tips", None),
    ("product_name_", "jewel", None),
    ("jewel_discount_", "jewel", None),
    ("visitor_event_", "visitor_event", None),
)

# Pictures that belong to the rows of a table, anywhere below content/pictures.
ROW_PICTURES = (
    ("item", lambda row: row["type"] == CROP, ("crop_{0}_1", "crop_{0}_2", "crop_{0}_3")),
    ("item", None, ("item_{0}", "item_{0}_off")),
    ("deco", None, ("deco_{0}", "deco_thumb_{0}", "deco_thumb_{0}_off")),
    ("recipe", None, ("recipe_{0}", "recipe_{0}_off")),
    ("costume", None, ("cosutume_{0}_thumb",)),
    ("profile_icon", None, ("profile_icon_{0}",)),
    ("album", None, ("album_{0}", "album_{0}_thumb")),
    ("box", None, ("box_{0}",)),
    ("chara_book", None, ("cb_{0}", "cb_{0}_thumb", "cb_{0}_thumb_off")),
)


class Checker:
    def __init__(self, tables):
        self.tables = tables
        self.faults = []

    def run(self):
        self.check_keys()
        if not self.faults:  # by which all others find their rows
            for name in sorted(n for n in dir(self) if n.startswith("check_")):
                getattr(self, name)()
        return self.faults

    def rows(self, name):
        return self.tables.get(name, [])

    def ids(self, name):
        return {row["id"] for row in self.rows(name)}

    def setting(self, key):
        return next((r.get("intValue") or r.get("strValue") for r in self.rows("setting") if r["key"] == key), 0)

    def expect(self, holds, table, row, what):
        if not holds:
            name = row.get("key", row.get("id")) if isinstance(row, dict) else row
            self.faults.append(f"{table} {name}: {what}")

    def refer(self, table, row, field, target, optional=True):
        value = row.get(field) or 0
        for one in value if isinstance(value, list) else [value]:
            self.expect(one in self.ids(target) or (optional and not one), table, row, f"{field} {one} is no {target}")

    def rising(self, table, rows, field):
        values = [row.get(field, 0) for row in rows]
        self.expect(values == sorted(values), table, rows[0] if rows else "", f"{field} does not rise: {values}")

    def check_keys(self):
        for name, rows in self.tables.items():
            key = KEYS.get(name, "id")
            seen = set()
            for row in rows:
                self.expect(row.get(key), name, row, f"no {key}")
                self.expect(row.get(key) not in seen, name, row, f"{key} {row.get(key)} twice")
                seen.add(row.get(key))

    def check_texts(self):
        texts = {row["key"]: row for row in self.rows("localize")}
        for key, row in texts.items():
            holes = []
            for language in LANGUAGES:
                text = row.get(language, "")
                self.expect(text.strip(), "localize", row, f"{language} is empty")
                holes.append(sorted({name for _, name, _, _ in Formatter().parse(text) if name and name.isdigit()}))
                self.page("localize", row, text)
            self.expect(holes[0] == holes[1] == holes[2], "localize", row, f"placeholders differ: {holes}")
        for prefix, table, wanted in ROW_TEXTS:
            for row in self.rows(table):
                if wanted is None or wanted(row):
                    self.expect(f"{prefix}{row['id']}" in texts, table, row, f"no text {prefix}{row['id']}")

    def check_pictures(self):
        drawn = {path.stem for path in (CONTENT / "pictures").rglob("*.*")}
        for table, wanted, names in ROW_PICTURES:
            for row in self.rows(table):
                missing = [name.format(row["id"]) for name in names if name.format(row["id"]) not in drawn]
                if missing and (wanted is None or wanted(row)):
                    self.expect(False, table, row, f"no picture {', '.join(missing)}")
        wet = (CONTENT / "settings/FieldSpriteNames.xml").read_text(encoding="utf-8")
        for row in self.rows("item"):
            if row["type"] == CROP:
                self.expect(f'cropId="{row["id"]}"' in wet, "item", row, "no line in content/settings/FieldSpriteNames.xml")

    def check_setting(self):
        for row in self.rows("setting"):
            self.expect(row.get("intValue") or row.get("strValue") or "image_no" in row["key"], "setting", row, "empty")
        for key in ("jewel_coin", "jewel_short_sec", "deco_to_coin_divisor"):
            self.expect(self.setting(key) > 0, "setting", key, "divides, so it must be above 0")
        for key in ("farm_expansion_item_id", "warehouse_expansion_item_id", "train_coupon_item_id"):
            self.expect(self.setting(key) in self.ids("item"), "setting", key, "is no item")
        self.expect(self.setting("purlin_deco_id") in self.ids("deco"), "setting", "purlin_deco_id", "is no decoration")
        self.expect(str(self.setting("title_id_path")).startswith("/"), "setting", "title_id_path", "begins with /")
        for key in ("inquiry_url", "guidelines_url"):
            self.expect(re.match("https?://", str(self.setting(key))), "setting", key, "is no absolute address")
            for folder in ("ja", "en", "zh-tw"):
                self.page("setting", key, str(self.setting(key)).format(folder))

    def page(self, table, row, address):
        if address.startswith(OWN_SITE):
            self.expect((SITE / address[len(OWN_SITE):]).is_file(), table, row, f"names no page of content/server/site: {address}")

    def check_level(self):
        rows = self.rows("level")
        self.expect([row["id"] for row in rows] == list(range(1, len(rows) + 1)), "level", "ids", "have a gap")
        self.rising("level", rows, "xp")
        self.expect(not rows[1].get("talkGroupId") and not rows[1].get("review"), "level", 2, "is quiet")
        groups = {row["groupId"] for row in self.rows("chara_talk")}
        for row in rows:
            self.expect(row.get("talkGroupId", 0) in groups | {0}, "level", row, "talks without a talk")

    def check_item(self):
        items = {row["id"]: row for row in self.rows("item")}
        shortest = self.setting("deco_bonus_min_production_time_sec")
        sorts = [row.get("sort") for row in items.values() if row["type"] in (1, 2, 3)]
        self.expect(None not in sorts and len(set(sorts)) == len(sorts), "item", "sort", "missing or twice")
        for needed in FIXED_ITEMS:
            self.expect(needed in items, "item", needed, "is missing")
        for row in items.values():
            self.refer("item", row, "decoId", "deco")
            if row["id"] in PERMANENT_SHOP:
                self.expect(row.get("jewel", 0) > 0, "item", row, "no price")
            if not row.get("decoId"):
                continue
            self.expect(row.get("jewel", 0) > 0, "item", row, "no jewel value")
            self.expect(shortest <= row.get("time", 0) <= MAX_SECONDS, "item", row, "time out of range")
            for n in range(1, 5):
                material = row.get(f"material{n}Id", 0)
                if material:
                    self.refer("item", row, f"material{n}Id", "item")
                    self.expect(row.get(f"material{n}Num", 0) > 0, "item", row, f"needs 0 of {material}")
                    self.expect(items.get(material, row)["unlockLv"] <= row["unlockLv"], "item", row,
                                f"{material} opens later")
        for deco in self.rows("deco"):
            made = [row for row in items.values() if row.get("decoId") == deco["id"]]
            if deco.get("facilityType"):
                self.expect(made, "deco", deco, "produces nothing")
                self.rising(f"items of deco {deco['id']}", made, "unlockLv")
                self.expect(deco["facilityType"] != 3 or len(made) == 1, "deco", deco, "a hut has one product")

    def check_facility(self):
        kinds = {row["id"]: row.get("facilityType", 0) for row in self.rows("deco")}
        for row in self.rows("facility"):
            kind = kinds.get(row["decoId"], 0)
            self.expect(kind in (1, 3, 4), "facility", row, "its decoration produces nothing")
            if kind in (3, 4):
                self.expect(0 < row.get("buildTime", 0) <= MAX_SECONDS, "facility", row, "buildTime out of range")
                self.expect(all(row.get(f"priceSlot{n}", 0) > 0 for n in range(3, 9)), "facility", row, "slot prices")
        for deco in FACTORIES:
            self.expect(kinds.get(deco) == 4, "deco", deco, "is no factory")
        bakery = [row for row in self.rows("facility") if row["decoId"] == 1040000][0]
        self.expect(bakery["unlockLv"] == 2 and bakery["buildTime"] <= 10, "facility", bakery, "unfit for the tutorial")

    def check_deco(self):
        by_recipe = {}
        for row in self.rows("deco"):
            self.refer("deco", row, "recipeId", "recipe")
            self.refer("deco", row, "linkChara", "chara")
            self.refer("deco", row, "farmCharaId", "chara")
            self.expect(row.get("size", 0) > 0, "deco", row, "no size")
            self.expect(row.get("type") in range(1, 8), "deco", row, "no category")
            if row.get("facilityType"):
                levels = [f["unlockLv"] for f in self.rows("facility") if f["decoId"] == row["id"]]
                plain = not (row.get("recipeId") or row.get("limited") or row.get("boxFlag"))
                self.expect(row["facilityType"] != 1 or (row["size"], row.get("layer"), row.get("charaMove")) == (2, 1, True),
                            "deco", row, "a field has 2 x 2 cells of ground to walk on")
                self.expect(plain and levels and row["unlockLv"] == min(levels), "deco", row, "no proper building")
            elif row.get("recipeId"):
                self.expect(row.get("recipeNum", 0) > 0 and not row.get("limited"), "deco", row, "cannot be crafted")
                by_recipe.setdefault(row["recipeId"], []).append(row)
            else:
                self.expect(row.get("limited"), "deco", row, "has no recipe, so it must be limited")
        for recipe in self.rows("recipe"):
            rows = by_recipe.get(recipe["id"], [])
            self.expect(rows and rows[0]["recipeNum"] == 1, "recipe", recipe, "no decoration for one copy")
            self.rising(f"decorations of recipe {recipe['id']}", rows, "recipeNum")
            self.expect(recipe["rarity"] in range(1, 5) and recipe["unlockLv"] > 0, "recipe", recipe, "rarity or level")

    def check_expansion(self):
        rows = {row["id"]: row for row in self.rows("expansion")}
        opened = 0
        for y in range(0, 100, 5):
            for x in range(0, 100, 5):
                block = rows.get(1000000 + 1000 * y + x)
                opened += block is None
                inside = 10 <= x < 30 and 10 <= y < 30
                self.expect((block is None) == inside, "expansion", 1000000 + 1000 * y + x, "open or closed by mistake")
        self.expect(len(rows) + opened == 400, "expansion", "blocks", "some lie off the grid")
        buyable = [row for row in rows.values() if row["lv"] != NEVER]
        self.expect([row["id"] for row in self.rows("expansion_cost")] == list(range(1, len(buyable) + 1)),
                    "expansion_cost", "ids", f"do not run from 1 to {len(buyable)}")
        newcomers = sorted(row["unlockChara"] for row in buyable if row.get("unlockChara"))
        expected = sorted(row["id"] for row in self.rows("chara")
                          if not (row.get("beginning") or row.get("eventOnly") or row.get("deco")))
        self.expect(newcomers == expected, "expansion", "newcomers", f"{newcomers} instead of {expected}")

    def check_chara(self):
        self.expect(len(self.rows("chara")) <= 16, "chara", "count", "above 16")
        groups = {row["groupId"] for row in self.rows("chara_talk")}
        defaults = {row["charaId"] for row in self.rows("costume") if row["groupId"] == 1}
        for row in self.rows("chara"):
            self.refer("chara", row, "iconId", "profile_icon")
            if not (row.get("beginning") or row.get("eventOnly") or row.get("deco")):
                self.expect(row.get("talkGroupId") in groups and row.get("iconId"), "chara", row, "no talk or icon")
        for row in self.rows("costume"):
            self.refer("costume", row, "charaId", "chara", optional=False)
            self.expect(row["charaId"] in defaults, "costume", row, "its character has no default look")
        for row in self.rows("chara_book"):
            chara = next((c for c in self.rows("chara") if c["id"] == row["charaId"]), {})
            self.expect(chara, "chara_book", row, "no such character")
            self.expect(row["charaType"] != 2 or chara.get("talkGroupId"), "chara_book", row, "never unlocked")
            self.expect(row["charaType"] != 3 or row.get("visitorEventId") in self.ids("visitor_event"),
                        "chara_book", row, "no such event")

    def check_talks(self):
        charas = self.ids("chara") | {NARRATOR}
        reads = {}
        for table in ("chara_talk", "user_help"):
            for row in self.rows(table):
                self.expect(reads.setdefault(row["readId"], table) == table, table, row, "readId is taken")
                self.expect(row.get("groupId"), table, row, "no group")
        for row in self.rows("chara_talk"):
            self.expect(len(row.get("bgColor", ())) == 3, "chara_talk", row, "bgColor")
            self.expect(row["charaId"] in charas, "chara_talk", row, "no such speaker")

    def check_quest(self):
        for row in self.rows("quest"):
            self.refer("quest", row, "rewardBoxId", "box")
            pays = [key for key in ("rewardCoin", "rewardJewel", "rewardBoxId") if row.get(key, 0) > 0]
            self.expect(len(pays) == 1, "quest", row, f"pays {pays}")
            self.expect(row.get("rewardPoint", 0) > 0, "quest", row, "no points")
        first = next(row for row in self.rows("quest") if row["id"] == 1000)
        box = next(row for row in self.rows("box") if row["id"] == 1)
        self.expect(first["type"] == 201 and first["oneTime"] and first["rewardPoint"] < box["questPoint"],
                    "quest", first, "unfit for the tutorial")

    def check_box(self):
        for row in self.rows("box"):
            self.expect(isinstance(row.get("type", False), bool), "box", row, "type is no boolean")
            self.expect(row.get("questPoint", 0) > 0 and row.get("recipeNum", 0) > 0, "box", row, "empty")
            self.expect(bool(row.get("jewel")) != bool(row.get("coin")), "box", row, "one price")
            total = sum(row.get(key, 0) for key in ("normal", "rare", "sr", "ur"))
            self.expect(total == (row["recipeNum"] if row["id"] == 100 else 1000), "box", row, f"rates sum to {total}")

    def check_lists(self):
        for name in ("warehouse", "daily_slot"):
            rows = self.rows(name)
            self.expect([row["id"] for row in rows] == list(range(1, len(rows) + 1)), name, "ids", "not 1, 2, 3 ...")
        self.rising("daily_slot", self.rows("daily_slot"), "unlockLv")
        self.expect(all(row["type"] in (1, 2, 3) for row in self.rows("jewel")), "jewel", "type", "1, 2 or 3")
        self.expect(min(self.rows("album"), key=lambda row: row["order"])["lv"] == 1, "album", "first", "opens late")
        self.expect(self.rows("profile_icon")[0].get("isDefaultIcon"), "profile_icon", "first", "is no default icon")
        self.expect(self.rows("tips"), "tips", "rows", "none")
        levels = [row["lv"] for row in self.rows("nickname") if row.get("lv")]
        self.expect(len(set(levels)) == len(levels), "nickname", "lv", "two for one level")

    def check_visitor_event(self):
        factories = {row["id"] for row in self.rows("deco") if row.get("facilityType") in (3, 4)}
        guests = {row["id"] for row in self.rows("chara") if row.get("eventOnly")}
        groups = {row["groupId"] for row in self.rows("chara_talk")}
        for row in self.rows("visitor_event"):
            self.expect(row["charaTalk"] in groups, "visitor_event", row, "no opening talk")
            self.expect(set(row.get("xpDeco", ())) <= factories, "visitor_event", row, "xpDeco")
            self.expect(set(row.get("farmChara", ())) <= guests, "visitor_event", row, "farmChara")

    def check_boards(self):
        for row in self.rows("nikakudori_stage_data"):
            data = row.get("data", [])
            kinds = set(data) - {EMPTY, BLOCK}
            self.expect(len(data) == COLUMNS * ROWS, "nikakudori_stage_data", row, f"{len(data)} cells")
            self.expect(len(kinds) <= MAX_KINDS and all(data.count(kind) % 2 == 0 for kind in kinds),
                        "nikakudori_stage_data", row, "tiles do not pair up")
            self.expect(can_clear(data), "nikakudori_stage_data", row, "cannot be cleared")

    def check_tutorial(self):
        targets = {201: {row["groupId"] for row in self.rows("chara_talk")},
                   202: {row["groupId"] for row in self.rows("system_msg")},
                   101: {row["id"] for row in self.rows("chara") if row.get("beginning")}}
        for row in self.rows("tutorial"):
            wanted = targets.get(row["actionType"])
            self.expect(wanted is None or row["specified_id"] in wanted, "tutorial", row, "names nothing")
