using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The window library centres the picture and forgets the frame: on Windows, where nobody corrects that, the title bar of a window about as high as the
/// display lies above it, and the lower end behind the taskbar. Here all of it comes to lie between the two, smaller if need be.
/// </summary>
internal static unsafe partial class WindowPlace
{
    private const uint Nearest = 2;
    private const uint KeepOrderAndFocus = 0x4 | 0x10;

    /// <param name="window">As the system knows it.</param>
    public static void Fit(void* window)
    {
        if (!OperatingSystem.IsWindows()) return;
        var display = new Display { Size = sizeof(Display) };
        if (GetWindowRect(window, out var now) == 0 || GetMonitorInfoW(MonitorFromWindow(window, Nearest), &display) == 0) return;
        var room = display.Free;
        var (width, height) = (Math.Min(now.Right - now.Left, room.Right - room.Left), Math.Min(now.Bottom - now.Top, room.Bottom - room.Top));
        var (left, top) = (Math.Clamp(now.Left, room.Left, room.Right - width), Math.Clamp(now.Top, room.Top, room.Bottom - height));
        if ((left, top, left + width, top + height) != (now.Left, now.Top, now.Right, now.Bottom))
            SetWindowPos(window, null, left, top, width, height, KeepOrderAndFocus);
    }

    [LibraryImport("user32")]
    private static partial int GetWindowRect(void* window, out Area area);

    [LibraryImport("user32")]
    private static partial void* MonitorFromWindow(void* window, uint otherwise);

    [LibraryImport("user32")]
    private static partial int GetMonitorInfoW(void* monitor, Display* display);

    [LibraryImport("user32")]
    private static partial int SetWindowPos(void* window, void* after, int left, int top, int width, int height, uint how);

    private struct Area
    {
        public int Left, Top, Right, Bottom;
    }

    private struct Display
    {
        public int Size;
        public Area All, Free;
        public uint Kind;
    }
}
