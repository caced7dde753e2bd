using Stage;
using Tmds.DBus.Protocol;

namespace Desktop;

/// <summary>Lets the desktop show the game's notices. Linux desktops have a service for that; others are not asked.</summary>
internal static class DesktopNotices
{
    private const string Service = "org.freedesktop.Notifications";
    private const string Place = "/org/freedesktop/Notifications";
    private const int UsualTime = -1;

    public static async Task Find()
    {
        if (!OperatingSystem.IsLinux() || DBusAddress.Session is not { } address) return;
        try
        {
            var bus = new DBusConnection(address);
            await bus.ConnectAsync();
            string[] services = [.. await bus.ListServicesAsync(), .. await bus.ListActivatableServicesAsync()];
            if (services.Contains(Service)) MainThread.Post(() => Notices.Show = notice => bus.TrySendMessage(Write(bus, notice.Title, notice.Text)));
            else bus.Dispose();
        }
        catch (DBusExceptionBase error)
        {
            MainThread.Post(() => StageLog.Info($"The desktop shows no notices: {error.Message}"));
        }
    }

    private static MessageBuffer Write(DBusConnection bus, string title, string text)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i", MessageFlags.NoReplyExpected);
        writer.WriteString("Marzel Match");
        writer.WriteUInt32(0); // it takes no other's place
        writer.WriteString("applications-games");
        writer.WriteString(title);
        writer.WriteString(text);
        writer.WriteArray(Array.Empty<string>());
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(UsualTime);
        return writer.CreateMessage();
    }
}
