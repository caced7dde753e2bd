using Orvane.Ads.Engine;
using Xunit;

/// <summary>What the advertiser's side says reaches the ad that it is about.</summary>
public class AdMessageTests : DialogTest
{
    [Theory]
    [InlineData("OnRewardedAdLoaded", "1:x", "loaded - x False")]
    [InlineData("OnRewardedAdDisplayed", "1::x", "displayed - x False")]
    [InlineData("OnRewardedAdDismissed", "1:1:house:x", "dismissed house x True")]
    [InlineData("OnRewardedAdDismissed", "1:true:house:x", "dismissed house x False")]
    [InlineData("OnRewardedAdDismissed", "1:1:house", "")] // it says too little
    [InlineData("OnRewardedAdDismissed", "7:1:house:x", "")] // about something else
    [InlineData("OnRewardedAdLoaded", "one:x", "")]
    [InlineData("OnSessionStartSuccess", "gam:at 10:30", "session gam at 10:30")]
    [InlineData("OnSessionStartSuccess", "gam", "")]
    public void AMessageBecomesAnEvent(string name, string message, string expected)
    {
        NativeInterface.Initialize();
        using var ad = new RewardedAd("slot");
        var heard = "";
        ad.AdLoaded += (_, e) => Hear("loaded", e);
        ad.AdDisplayed += (_, e) => Hear("displayed", e);
        ad.AdDismissedWithResult += (_, e) => Hear("dismissed", e);
        AdsRunner.SessionStartSuccess += (sdk, text) => heard += $"session {sdk} {text}";
        NativeMessageReceiver.Receive(name, message);
        Assert.Equal(expected, heard);

        void Hear(string what, RewardedAdEventArgs e) => heard += $"{what} {e.SurfaceName ?? "-"} {e.ImpressionId} {e.DidReceiveCredit}";
    }
}
