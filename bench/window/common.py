"""What measures the game in a window has in common."""

import contextlib
import os
import pathlib
import shutil
import struct
import subprocess
import sys
import tempfile
import time

ROUNDS = 5
SECONDS = 10  # measured at each place
HERE = pathlib.Path(__file__).resolve().parent
TICKS = os.sysconf("SC_CLK_TCK")


def build():
    root = HERE.parent.parent
    subprocess.run([root / "workshop/build", "play", "emberfield"], check=True, stdout=subprocess.DEVNULL)
    return root / "build/play/emberfield"


def named_programs():
    """Those of the command line, and that of this tree."""
    return [pathlib.Path(name).resolve() for name in sys.argv[1:]] + [build()]


def open_display():
    if not shutil.which("Xvfb"):
        sys.exit("There is no Xvfb: apt-get install xvfb")
    reader, writer = os.pipe()
    command = ["Xvfb", "-displayfd", str(writer), "-screen", "0", "1280x1200x24"]
    server = subprocess.Popen(command, pass_fds=[writer], stderr=subprocess.DEVNULL)
    os.environ["DISPLAY"] = ":" + os.read(reader, 10).decode().strip()
    return server


def processor_time(process):
    fields = pathlib.Path(f"/proc/{process.pid}/stat").read_text().rsplit(") ", 1)[1].split()
    return (int(fields[11]) + int(fields[12])) / TICKS


def megabytes(process, field):
    for line in pathlib.Path(f"/proc/{process.pid}/status").read_text().splitlines():
        if line.startswith(field):
            return int(line.split()[1]) / 1024


def measure(process, counter):
    """Frames a second and the share of one processor, once the game has come to the next place to measure."""
    time.sleep(2)  # until all has settled
    frames, worked, begun = counter.read_bytes(), processor_time(process), time.monotonic()
    time.sleep(SECONDS)
    passed = time.monotonic() - begun
    count = struct.unpack("Q", counter.read_bytes())[0] - struct.unpack("Q", frames)[0]
    return count / passed, 100 * (processor_time(process) - worked) / passed


@contextlib.contextmanager
def playground():
    """A folder to play in, and a display. Whatever is printed after it is the table."""
    server = None if os.environ.get("DISPLAY") else open_display()
    try:
        with tempfile.TemporaryDirectory() as name:
            folder = pathlib.Path(name)
            subprocess.run(["clang-19", "-shared", "-fPIC", "-O2", "-o", folder / "frames.so", HERE / "frames.c"],
                           check=True)
            yield folder
    finally:
        if server:
            server.terminate()
    print(f"medians of {ROUNDS} runs, load of the machine {os.getloadavg()[0]:.1f}")
