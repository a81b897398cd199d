"""
A window of WebKitGTK in the size of a phone, on a screen of its own that nobody sees. It stands for Safari, which has the
same engine. Each line that it reads is a command, [name, ...what it needs], and gets a line with the answer. It ends when
its input does. Without the engine it ends at once, with status 3.
"""
import ctypes
import json
import os
import shutil
import subprocess
import sys

try:
    import gi

    for library, version in ("Gdk", "3.0"), ("Gtk", "3.0"), ("WebKit2", "4.1"):
        gi.require_version(library, version)
except (ImportError, ValueError):
    sys.exit(3)
if not shutil.which("Xvfb"):
    sys.exit(3)
if sys.argv[1:] == ["--check"]:
    sys.exit()

# What pages write to their console comes this way too, and must not get between the answers.
answers = os.fdopen(os.dup(1), "w")
os.dup2(2, 1)

# The server picks a free number for its screen, so that many can run side by side.
read_end, write_end = os.pipe()
screen = subprocess.Popen(
    ["Xvfb", "-displayfd", str(write_end), "-terminate", "-nolisten", "tcp", "-screen", "0", "390x844x24"],
    pass_fds=[write_end],
    stderr=subprocess.DEVNULL,
)
os.close(write_end)
os.environ.update(GDK_BACKEND="x11", DISPLAY=":" + os.read(read_end, 9).decode().strip(), NO_AT_BRIDGE="1")

from gi.repository import Gdk, GLib, Gtk, WebKit2  # noqa: E402 (they connect to the screen)

WIDTH, HEIGHT = 390, 844
FRAME_MS = 16
REST_MS = 200

seat = Gdk.Display.get_default().get_default_seat()


@ctypes.CFUNCTYPE(ctypes.c_int, ctypes.c_void_p)
def has_touch_and_keys(_seat):
    return int(Gdk.SeatCapabilities.TOUCH | Gdk.SeatCapabilities.KEYBOARD)


# Pages hear of fingers only where GDK knows a touch screen. There is none, so the method that tells is replaced:
# `get_capabilities`, behind the 17 words of GObjectClass and three signals.
seat_class = ctypes.c_void_p.from_address(hash(seat)).value
(ctypes.c_void_p * 21).from_address(seat_class)[20] = ctypes.cast(has_touch_and_keys, ctypes.c_void_p).value

folder = sys.argv[1]
data = WebKit2.WebsiteDataManager(base_data_directory=folder, base_cache_directory=folder)
view = WebKit2.WebView(web_context=WebKit2.WebContext(website_data_manager=data))
view.get_settings().props.enable_write_console_messages_to_stdout = True
window = Gtk.Window(default_width=WIDTH, default_height=HEIGHT)
window.add(view)
window.show_all()
view.grab_focus()


def end(_view, reason):
    """Reports a crash: the page would look like one that stands still."""
    print("The page has crashed:", reason.value_nick, file=sys.stderr, flush=True)
    screen.terminate()
    os._exit(1)


view.connect("web-process-terminated", end)


class TouchEvent(ctypes.Structure):
    """GdkEventTouch, up to the field that Python can't write: it tells fingers apart, and must not be empty."""

    _fields_ = [
        ("type", ctypes.c_int),
        ("window", ctypes.c_void_p),
        ("send_event", ctypes.c_int8),
        ("time", ctypes.c_uint32),
        ("x", ctypes.c_double),
        ("y", ctypes.c_double),
        ("axes", ctypes.c_void_p),
        ("state", ctypes.c_uint),
        ("sequence", ctypes.c_void_p),
    ]


class ScrollEvent(ctypes.Structure):
    """GdkEventScroll, up to the field that Python can't write: it says that the scrolling has ended."""

    _fields_ = [
        *TouchEvent._fields_[:6],
        ("state", ctypes.c_uint),
        ("direction", ctypes.c_int),
        ("device", ctypes.c_void_p),
        ("root", ctypes.c_double * 2),
        ("delta", ctypes.c_double * 2),
        ("is_stop", ctypes.c_uint),
    ]


def new_event(kind, device):
    event = Gdk.Event.new(kind)
    event.any.window = view.get_window()
    event.set_device(device)
    event.set_source_device(device)
    return event


# These events are kept: one that is thrown away gives back a reference to the window that it never had.
touch_event = new_event(Gdk.EventType.TOUCH_BEGIN, seat.get_pointer())
scroll_event = new_event(Gdk.EventType.SCROLL, seat.get_pointer())
key_event = new_event(Gdk.EventType.KEY_PRESS, seat.get_keyboard())
touch_fields = TouchEvent.from_address(hash(touch_event))
touch_fields.sequence = 1
scroll_fields = ScrollEvent.from_address(hash(scroll_event))
scroll_fields.direction = int(Gdk.ScrollDirection.SMOOTH)
scroll_fields.is_stop = 1


def now():
    return GLib.get_monotonic_time() // 1000 % 2**32


def answer(value=None, error=None):
    print(json.dumps({"value": value, "error": error}), file=answers, flush=True)


def open_page(address):
    view.load_uri(address)
    GLib.timeout_add(FRAME_MS, lambda: view.is_loading() or answer())


def run(script):
    def done(_view, result):
        try:
            answer(view.call_async_javascript_function_finish(result).to_json(0))
        except GLib.Error as error:
            answer(error=error.message)

    view.call_async_javascript_function(f"return await {script}", -1, None, None, None, None, done)


def touch(path, pause=None):
    """
    Puts a finger down, moves it on with each frame, and lifts it where the path ends. With a pause, it comes down so long
    after it did the last time.
    """

    def put(kind, place):
        touch_fields.type, touch_fields.time = int(kind), now()
        touch_fields.x, touch_fields.y = place
        Gtk.main_do_event(touch_event)

    def move():
        if places:
            put(Gdk.EventType.TOUCH_UPDATE, places.pop(0))
            return True
        # A finger that lifts as it moves flings the page, and this port then goes past where it should snap to.
        GLib.timeout_add(REST_MS, lift)

    def lift():
        put(Gdk.EventType.TOUCH_END, path[-1])
        if len(path) > 1:
            # Without the end of the scrolling, what snaps to places stays between them.
            scroll_fields.time = now()
            scroll_fields.x, scroll_fields.y = path[-1]
            Gtk.main_do_event(scroll_event)
        answer()

    def begin():
        put(Gdk.EventType.TOUCH_BEGIN, path[0])
        if places:
            GLib.timeout_add(FRAME_MS, move)
        else:
            # At once: with a pause that a busy machine makes longer, a tap would be a long press, which opens nothing.
            lift()

    places = path[1:]
    if pause is None:
        begin()
    else:
        GLib.timeout_add(max(0, touch_fields.time + pause - now()), begin)


def write(text):
    for character in text:
        key_event.key.keyval = Gdk.unicode_to_keyval(ord(character))
        for kind in Gdk.EventType.KEY_PRESS, Gdk.EventType.KEY_RELEASE:
            key_event.key.type, key_event.key.time = kind, now()
            Gtk.main_do_event(key_event)
    answer()


def picture(file):
    Gdk.pixbuf_get_from_window(view.get_window(), 0, 0, WIDTH, HEIGHT).savev(file, "png", [], [])
    answer()


COMMANDS = {"open": open_page, "run": run, "touch": touch, "write": write, "picture": picture}


def read(*_):
    line = sys.stdin.readline()
    if not line:
        screen.terminate()
        screen.wait()
        # The engine's own processes end when this one is gone.
        os._exit(0)
    name, *needs = json.loads(line)
    try:
        COMMANDS[name](*needs)
    except Exception as error:  # whatever it is, somebody waits for an answer
        answer(error=repr(error))
    return True


GLib.io_add_watch(sys.stdin, GLib.PRIORITY_DEFAULT, GLib.IOCondition.IN | GLib.IOCondition.HUP, read)
Gtk.main()
