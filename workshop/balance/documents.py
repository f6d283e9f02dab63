"""Reads and writes the JSON documents of assets/ in the form in which people edit them."""

import json
from pathlib import Path

ASSETS = Path(__file__).parents[2] / "assets"
WIDTH = 110


def read(name):
    return json.loads((ASSETS / name).read_text(encoding="utf-8"))


def write(name, document):
    (ASSETS / name).write_text(text(document) + "\n", encoding="utf-8")


def text(value, indent=0):
    """One line for what fits into it and for each row of a table; numbers side by side."""
    line = json.dumps(value, ensure_ascii=False)
    if indent + len(line) < WIDTH or not isinstance(value, (dict, list)):
        return line
    inner = " " * (indent + 2)
    if isinstance(value, dict):
        items = [f"{json.dumps(key, ensure_ascii=False)}: " for key in value]
        items = [key + text(item, indent + 2) for key, item in zip(items, value.values())]
        return "{\n" + ",\n".join(inner + item for item in items) + "\n" + " " * indent + "}"
    if all(isinstance(item, (int, float)) for item in value):
        return "[\n" + inner + filled(map(str, value), indent + 2) + "\n" + " " * indent + "]"
    rows = [json.dumps(item, ensure_ascii=False) if is_row(item) else text(item, indent + 2) for item in value]
    return "[\n" + ",\n".join(inner + row for row in rows) + "\n" + " " * indent + "]"


def is_row(value):
    return isinstance(value, dict) and all(isinstance(item, (int, float)) for item in value.values())


def filled(words, indent):
    lines = [""]
    for word in words:
        if lines[-1] and indent + len(lines[-1]) + len(word) + 3 > WIDTH:
            lines.append("")
        lines[-1] += (" " if lines[-1] else "") + word + ","
    return ("\n" + " " * indent).join(lines).rstrip(",")
