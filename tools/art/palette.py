"""The 32 colours of all pictures.

Strong colours are for what can be tapped, pale ones for ground and paper. Each hue runs from dark
to light, so that a shape takes one name for its shade, the next for its body, the next for its
highlight. Use them as attributes (`palette.leaf`) or by name (`COLOURS["leaf"]`).
"""

COLOURS = {
    # wood, earth, paper
    "ink": "#4A2C20",       # lines and the darkest parts; there is no black
    "bark": "#7B4A2D",
    "wood": "#B5753F",
    "honey": "#DFA45C",
    "sand": "#F2CF98",
    "cream": "#FFEFCF",
    "paper": "#FFFAEC",
    "white": "#FFFFFF",
    # greens
    "pine": "#2E6B45",
    "leaf": "#4D9C3C",
    "grass": "#86C440",
    "lime": "#BFE070",
    "meadow": "#DDEDB3",
    # yellow and orange
    "carrot": "#F0702A",
    "amber": "#E8921E",
    "sun": "#FFBC33",
    "butter": "#FFE07A",
    # reds
    "berry": "#B42D40",
    "red": "#E8483F",
    "coral": "#FF8B74",
    "pink": "#FFC0BF",
    # purples
    "plum": "#673C87",
    "lilac": "#A473C8",
    "lavender": "#D8BDEC",
    # blues
    "navy": "#2B4A77",
    "blue": "#3B87CF",
    "sky": "#7DC6EF",
    "ice": "#D0ECF8",
    # teal
    "teal": "#2A9B90",
    "mint": "#8CDCC3",
    # greys
    "stone": "#8B8891",
    "mist": "#CBC9CE",
}

globals().update(COLOURS)
