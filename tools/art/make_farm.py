#!/usr/bin/env python3
"""Writes the farm's pictures to content/pictures. Run it after a change in this folder and commit what it wrote."""
import chara
import crops
import farm
import land
import title

if __name__ == "__main__":
    land.all_pictures()
    crops.all_pictures()
    farm.all_pictures()
    chara.all_pictures()
    title.all_pictures()
