using System.ComponentModel;
using System.Globalization;
using System.Text;
using Orvane.Ads.Engine;

/// <summary>What the game would draw itself.</summary>
public sealed partial class TestAds
{
    private const int ContentItems = 2;

    private readonly Dictionary<string, (Thing Loader, string Slot)> _content = [];

    private void LoadContent(Thing loader, string slot)
    {
        if (!IsTriedOut)
        {
            NativeMessageReceiver.Send("OnCustomContentFailedToLoad", $"{loader.Number}|{slot}|There is no advertiser.");
            return;
        }

        var message = new StringBuilder($"{loader.Number}|{slot}");
        for (var i = 0; i < ContentItems; i++)
        {
            var id = (++_things).ToString(CultureInfo.InvariantCulture);
            _content[id] = (loader, slot);
            var payload = Json.SerializeHumanReadable(new JsonMap { ["title"] = $"Test content {id}", ["text"] = "No advertiser.", ["picture"] = "cinema" })!;
            message.Append(CultureInfo.InvariantCulture, $"|{id}:{slot}:{Convert.ToBase64String(Encoding.UTF8.GetBytes(payload))}");
        }

        NativeMessageReceiver.Send("OnCustomContentLoaded", message.ToString(), LoadingSeconds);
    }

    /// <summary>Only pages, and nothing that could be a program.</summary>
    private void FollowContent(string id, string url)
    {
        if (!_content.TryGetValue(id, out var item)) return;
        var fault = OpenPage(url);
        var click = $"{item.Loader.Number}|{item.Slot}|{id}|{url.Replace("|", "%7C", StringComparison.Ordinal)}";
        NativeMessageReceiver.Send(fault == null ? "OnHandledClick" : "OnFailedHandleClick", fault == null ? click : $"{click}|{fault}");
    }

    private static string? OpenPage(string url)
    {
        if (!url.StartsWith("https://", StringComparison.OrdinalIgnoreCase)) return "This is no page.";
        try
        {
            JXPlugin.OpenWebView(url);
            return null;
        }
        catch (Win32Exception error)
        {
            return error.Message;
        }
    }
}
