#!/usr/bin/env python3
"""Fails on a record with a member that its FIELDS leave out: it would be neither sent nor stored."""
import pathlib
import re
import sys

ON_PURPOSE = "// does not travel"       # in the line of such a member
NO_MEMBER = re.compile(r"\s*(using|static|enum|friend|template)\b")


def body(text, start):
    """What follows an opening brace up to its end, without what stands in braces itself."""
    kept, depth = [], 1
    for letter in text[start:]:
        depth += {"{": 1, "}": -1}.get(letter, 0)
        if depth == 0:
            break
        if depth == 1:
            kept.append(";" if letter == "}" else letter)
    return "".join(kept)


def members(declarations):
    for declaration in re.sub(r"<([^<>]|<[^<>]*>)*>|\b(public|protected|private):", "", declarations).split(";"):
        if NO_MEMBER.match(declaration) or "(" in declaration.split(" = ")[0]:
            continue
        for one in declaration.split(","):
            yield from re.findall(r"\w+", re.split(r"[=[]", one)[0])[-1:]


def left_out(source):
    text = re.sub(r"//.*", "", "\n".join(line for line in source.splitlines() if ON_PURPOSE not in line))
    for record in re.finditer(r"\bstruct (\w+)[^;{}()]*\{", text):
        inside = body(text, record.end())
        fields = re.search(r"\bFIELDS\(" + record[1] + r"\b([^)]*)\)", inside)
        if fields:
            named = re.findall(r"\w+", fields[1])
            yield from (f"{record[1]}::{name}" for name in members(inside.replace(fields[0], ";")) if name not in named)


faults = [f"{path}: {member} is missing in FIELDS: it would be neither sent nor stored"
          for path in sorted(pathlib.Path("src").rglob("*.[hc]*")) for member in left_out(path.read_text(encoding="utf-8"))]
print("\n".join(faults), end="\n" if faults else "")
sys.exit(bool(faults))
