#!/usr/bin/env python3
"""Writes the farm's pictures to content/pictures. Run it after a change in this folder and commit what it wrote."""
import subprocess
from pathlib import Path

import chara
import crops
import decos
import farm
import land
import marks
import rails
import shops
import thumbs
import title

if __name__ == "__main__":
    # The small pictures follow a derived table. What is still missing is told by the build.
    subprocess.run([Path(__file__).parents[1] / "tables.py"], stdout=subprocess.DEVNULL)
    for part in (land, crops, farm, shops, decos, rails, marks, chara, title, thumbs):
        part.all_pictures()
