using System.Globalization;
using Orvane.Ads.Engine;

/// <summary>Strips above the game, and what is known about those who saw something.</summary>
public sealed partial class TestAds
{
    private string? _lastBanner;
    private string? _lastFullScreen;

    private static void Place(Thing banner, Rect frame)
    {
        banner.Frame = frame;
        banner.Banner.OrNull()?.Place(frame);
    }

    private void ShowBanner(Thing banner)
    {
        if (banner.Banner.Exists()) return;
        if (IsTriedOut) banner.Banner = TestBanner.Show(banner.Frame, () => Tell(banner, "Clicked"));
        if (banner.Banner.Exists())
        {
            banner.ImpressionId = Guid.NewGuid().ToString("N");
            _lastBanner = NoteImpression(banner);
        }

        Tell(banner, banner.Banner.Exists() ? "Displayed" : "FailedToDisplay");
    }

    private static void TakeAway(Thing banner)
    {
        if (banner.Banner.Exists()) banner.Banner.Object.Destroy();
        banner.Banner = null;
    }

    private static string NoteImpression(Thing ad)
    {
        var details = Json.Serialize(new JsonMap
        {
            ["impressionId"] = ad.ImpressionId,
            ["slotName"] = ad.Slot,
            ["slotType"] = ad.Kind,
            ["creativeType"] = "test",
            ["lineItemId"] = "0",
            ["creativeId"] = "0",
            ["providerId"] = "local",
            ["network"] = "gam",
            ["attemptDate"] = TimeUtil.CurrentDateTime.ToString("s", CultureInfo.InvariantCulture),
            ["adGroupId"] = "0",
        })!;
        NativeMessageReceiver.Send("OnDidTrackImpression", "gam:" + details);
        return details;
    }
}
