using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>
/// On X11 the main thread waits for each answer of the input method. fcitx5 reads the display on two threads, and overlooks what the
/// wrong one has read until the next event of any kind. So it is sent one, an empty message, whenever the game stands still.
/// </summary>
internal static unsafe partial class InputMethodReminder
{
    private const int Patience = 100; // ms without a new frame; a hidden window draws one in 50
    private const string Server = "@server=fcitx"; // its window owns the selection of this name
    private const string Library = "libxcb.so.1";

    private static bool started;

    /// <summary>Call it before anything else opens the display: that may have to wait already.</summary>
    public static void Start()
    {
        if (started || Environment.GetEnvironmentVariable("XMODIFIERS")?.Contains("@im=fcitx") != true) return;
        started = true;
        new Thread(Remind) { Name = "input method reminder", IsBackground = true }.Start();
    }

    private static void Remind()
    {
        try
        {
            // The game's own connection is locked while it waits.
            var display = xcb_connect(0, 0);
            var frame = Clock.Frame;
            while (xcb_connection_has_error(display) == 0)
            {
                Thread.Sleep(Patience);
                if (frame == Clock.Frame) SendEmptyMessage(display);
                frame = Clock.Frame;
            }
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without these libraries there is no X11 to wait for.
        }
    }

    private static void SendEmptyMessage(nint display)
    {
        var name = Read(xcb_intern_atom_reply(display, xcb_intern_atom(display, 1, (ushort)Server.Length, Server), 0));
        var window = name == 0 ? 0 : Read(xcb_get_selection_owner_reply(display, xcb_get_selection_owner(display, name), 0));
        if (window == 0) return;
        var message = new ClientMessage { Kind = 33, Format = 32, Window = window, Type = name };
        xcb_send_event(display, 0, window, 0, &message);
        xcb_flush(display);
    }

    /// <summary>Takes a reply's one value, which follows a header of eight bytes.</summary>
    private static uint Read(uint* reply)
    {
        if (reply == null) return 0;
        var value = reply[2];
        NativeMemory.Free(reply);
        return value;
    }

    [StructLayout(LayoutKind.Sequential, Size = 32)]
    private struct ClientMessage
    {
        public byte Kind, Format;
        public ushort Sequence;
        public uint Window, Type;
    }

    [LibraryImport(Library)]
    private static partial nint xcb_connect(nint name, nint screen);

    [LibraryImport(Library)]
    private static partial int xcb_connection_has_error(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial uint xcb_intern_atom(nint display, byte onlyIfExists, ushort length, string name);

    [LibraryImport(Library)]
    private static partial uint* xcb_intern_atom_reply(nint display, uint request, nint error);

    [LibraryImport(Library)]
    private static partial uint xcb_get_selection_owner(nint display, uint selection);

    [LibraryImport(Library)]
    private static partial uint* xcb_get_selection_owner_reply(nint display, uint request, nint error);

    [LibraryImport(Library)]
    private static partial uint xcb_send_event(nint display, byte propagate, uint window, uint mask, ClientMessage* message);

    [LibraryImport(Library)]
    private static partial int xcb_flush(nint display);
}
