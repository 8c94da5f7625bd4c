#!/usr/bin/env python3
"""Writes the farm's pictures to content/pictures. Run it after a change in this folder and commit what it wrote."""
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
    for part in (land, crops, farm, shops, decos, rails, marks, chara, title, thumbs):
        part.all_pictures()
