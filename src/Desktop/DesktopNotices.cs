using System.Security;
using Stage;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Lets the desktop show the game's notices. Linux desktops have a service for that; others are not asked.</summary>
internal static class DesktopNotices
{
    private const string Service = "org.freedesktop.Notifications";
    private const string Place = "/org/freedesktop/Notifications";
    private const string Click = "default"; // an answer without a button of its own
    private const int UsualTime = -1;

    private static Dictionary<uint, Action> _shown = [];
    private static bool _readsMarkup;

    /// <summary>Somebody has clicked on one: he wants the window.</summary>
    public static event Action? Opened;

    public static async Task Find()
    {
        if (!OperatingSystem.IsLinux() || DBusAddress.Session is not { } address) return;
        try
        {
            var bus = new DBusConnection(address);
            await bus.ConnectAsync();
            string[] services = [.. await bus.ListServicesAsync(), .. await bus.ListActivatableServicesAsync()];
            if (!services.Contains(Service))
            {
                bus.Dispose();
                return;
            }

            _readsMarkup = (await bus.CallMethodAsync(AskWhatItCan(bus), static (message, _) =>
                message.GetBodyReader().ReadArrayOfString())).Contains("body-markup");
            await bus.WatchSignalAsync(
                Service, Place, Service, "ActionInvoked", static (message, _) => message.GetBodyReader().ReadUInt32(),
                static signal => MainThread.Post(() => Open(signal.HasValue ? signal.Value : 0)), ObserverFlags.None, false);
            MainThread.Post(() => Notices.Show = notice => _ = Show(bus, notice.Title, notice.Text, notice.Opened));
        }
        catch (DBusExceptionBase error)
        {
            MainThread.Post(() => StageLog.Info($"The desktop shows no notices: {error.Message}"));
        }
    }

    private static async Task Show(DBusConnection bus, string title, string text, Action opened)
    {
        try
        {
            var number = await bus.CallMethodAsync(Write(bus, title, text), static (message, _) => message.GetBodyReader().ReadUInt32());
            MainThread.Post(() => _shown[number] = opened);
        }
        catch (DBusExceptionBase error)
        {
            StageLog.Info($"The desktop didn't show a notice: {error.Message}");
        }
    }

    private static void Open(uint number)
    {
        if (!_shown.Remove(number, out var opened)) return; // another program's
        Opened.Tell();
        opened();
    }

    private static MessageBuffer AskWhatItCan(DBusConnection bus)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Place, Service, "GetCapabilities");
        return writer.CreateMessage();
    }

    /// <summary>The text may hold what another player has written: that is shown as it stands, and is never a link or a picture.</summary>
    private static MessageBuffer Write(DBusConnection bus, string title, string text)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i");
        writer.WriteString("Marzel Match");
        writer.WriteUInt32(0); // it takes no other's place
        writer.WriteString("applications-games");
        writer.WriteString(title);
        writer.WriteString(_readsMarkup ? SecurityElement.Escape(text) : text);
        writer.WriteArray((string[])[Click, ""]);
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(UsualTime);
        return writer.CreateMessage();
    }
}
