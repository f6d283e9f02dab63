"""The chat of all players, full of emoji, scrolled without a pause: what a frame costs the game, and what it costs
to draw the same frames again without the game (replay.c)."""

import json
import os
import pathlib
import sqlite3
import subprocess
import sys
import tempfile
import time

ENTRIES = 450
WORDS = ["Good luck at the tower", "Who else fought the boss twice today?", "Stage 40 at last", "Anyone awake?",
         "So many embers tonight, I had to sit down for a moment and look at them all", "My moth flew away again"]
EMOJI = ["🔥", "😀😀", "🎉", "❤️", "👍🏽", "🐉", "🌙✨"]

# What is printed says that the game waits for something: first for the entries, then to be measured.
SCRIPT = f"""until Stage 60
wait 16
tap Top/Clans
wait 4
tap PlayerName/Input
type Robin
key enter
wait 1
tap AtEdge/Button
wait 4
tree Nothing
wait 3
tap Controls/Close
wait 2
tap Tabs/Chat
wait 2
tap Agree
wait 3
""" + "drag 500 500 500 1500 0.1\nwait 0.5\n" * (ENTRIES // 10) + "tree Nothing\n" + (
    "drag 500 1300 500 500 0.7\ndrag 500 500 500 1300 0.7\n" * 60)


def write_entries(data):
    """As the game's own server keeps them, two in a row of each player."""
    with sqlite3.connect(data / "server.db", timeout=30) as database:
        players = [row[0] for row in database.execute("SELECT DISTINCT player_id FROM clan_feed WHERE clan_id = 0")]
        database.execute("DELETE FROM clan_feed WHERE clan_id = 0")
        for i in range(ENTRIES):
            text = f"{WORDS[i % len(WORDS)]} {EMOJI[i % len(EMOJI)]}"
            database.execute(
                "INSERT INTO clan_feed (clan_id, date, type, player_id, info) VALUES (0, ?, 301, ?, ?)",
                (int(time.time()) - (ENTRIES - i) * 400, players[i // 2 % len(players)],
                 json.dumps({"message": text, "country": "us"})))


def play(program, folder, measure):
    """Milliseconds of processor time a frame, of the game and of the drawing alone, and how they compare."""
    replay = folder / "replay.so"
    if not replay.exists():
        source = pathlib.Path(__file__).parent / "replay.c"
        subprocess.run(["cc", "-shared", "-fPIC", "-O2", "-o", replay, source], check=True)
    counter, state, script = folder / "frames", folder / "state", folder / "script"
    counter.write_bytes(bytes(8))
    state.write_bytes(b"-")
    script.write_text(SCRIPT)
    data = pathlib.Path(tempfile.mkdtemp(dir=folder))
    environment = dict(os.environ, LD_PRELOAD=f"{folder / 'frames.so'} {replay}", FRAME_COUNTER=str(counter),
                       REPLAY=str(state))
    process = subprocess.Popen([program, "--data", data, "--script", script, "--seed", "1"], env=environment,
                               stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)

    def arrive():
        if not process.stdout.readline():
            sys.exit(f"{program} did not come to its chat")

    def cost():
        frames, share = measure(process, counter)
        return 10 * share / frames

    try:
        arrive()
        write_entries(data)
        arrive()
        game = cost()
        with state.open("r+b") as file:  # the game looks at it all the time
            file.write(b"k")
        while state.read_bytes() != b"r":
            time.sleep(0.1)
        bare = cost()
        return game, bare, game / bare
    finally:
        process.kill()
        process.wait()
