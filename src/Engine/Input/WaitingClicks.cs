using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Clicks that wait in the display's queue. The window library only keeps the last state of a button, so it forgets a click
/// that begins and ends within one long frame; here its parts are noted before the library takes them. Elsewhere than on X11
/// there is nothing to look at.
/// </summary>
internal static unsafe class WaitingClicks
{
    private const int EventSize = 192;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int PlaceOffset = 64;
    private const int ButtonOffset = 84;

    private static readonly List<(int Button, bool IsDown, Vector2 Place)> found = [];
    private static bool isThere = OperatingSystem.IsLinux() && Environment.Is64BitProcess;

    /// <summary>Leaves everything in the queue. Places count from the window's top left.</summary>
    public static List<(int Button, bool IsDown, Vector2 Place)> Look()
    {
        found.Clear();
        var room = stackalloc byte[EventSize];
        // Asked each time: another window may have another one.
        if (FindDisplay() is not 0 and var display)
            _ = XCheckIfEvent(display, room, &Note, 0);
        return found;
    }

    /// <summary>Asked about each waiting event; never wants one.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint from, byte* happened, nint argument)
    {
        if (*(int*)happened is var kind and (ButtonPress or ButtonRelease))
        {
            // The system counts left, middle, right.
            var button = *(int*)(happened + ButtonOffset) switch { 1 => 0, 3 => 1, 2 => 2, _ => -1 };
            var place = (int*)(happened + PlaceOffset);
            if (button >= 0)
                found.Add((button, kind == ButtonPress, new Vector2(place[0], place[1])));
        }
        return 0;
    }

    private static nint FindDisplay()
    {
        try
        {
            return isThere ? glXGetCurrentDisplay() : 0;
        }
        catch (DllNotFoundException)
        {
            isThere = false;
            return 0;
        }
    }

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    private static extern int XCheckIfEvent(nint display, byte* found, delegate* unmanaged[Cdecl]<nint, byte*, nint, int> wants, nint argument);
}
