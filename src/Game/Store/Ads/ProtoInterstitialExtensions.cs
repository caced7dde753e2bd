using System.Globalization;
using Orvane.Core.Util;
using static InterstitialManager;

/// <summary>Whether a card may pop up now, and what is kept of its showing.</summary>
public static class ProtoInterstitialExtensions
{
    private const long SecondsInAnHour = 3600;

    public static bool CheckRequirements(this ProtoInterstitial card, SurfacingPoint point) =>
        card.CheckMasterExperiment() && (point != SurfacingPoint.AfterLevelAttempt || card.CheckConsecutiveWinsExperiment())
        && card.CheckLevelLock() && card.CheckCooldown() && card.CheckMaxViews() && card.CheckCustomRequirements(point);

    public static bool CheckMasterExperiment(this ProtoInterstitial card) => !IsNamed(card.masterSettingName, out var isOn) || isOn > 0;

    public static bool CheckConsecutiveWinsExperiment(this ProtoInterstitial card) =>
        !IsNamed(card.consecutiveWinSettingName, out var wins) || (GameProgressManager.Instance.OrNull()?.ConsecutiveWins ?? 0) >= wins;

    /// <summary>The player has won the level that the card waits for.</summary>
    public static bool CheckLevelLock(this ProtoInterstitial card) => string.IsNullOrEmpty(card.levelLockQRTKey)
        || GameProgressManager.Instance.OrNull()?.GetLevelStars(card.GetLevelLockOrDefault().ToString(CultureInfo.InvariantCulture)) >= 1;

    /// <summary>The runtime configuration goes before the game's data, unless it says the same as the card.</summary>
    public static int GetLevelLockOrDefault(this ProtoInterstitial card)
    {
        if (card.levelLockQRTKey is not { Length: > 0 } key) return card.levelLockDefault;
        var level = JXQRuntime.GetOrDefault(key, card.levelLockDefault);
        return level == card.levelLockDefault && JXProtoDatabase.GetSetting(key) is { } setting ? setting : level;
    }

    public static bool CheckCooldown(this ProtoInterstitial card) => new Rest(card.cooldownExpiresAt, card.SecondsOfRest()).IsOver(Now);

    public static bool CheckMaxViews(this ProtoInterstitial card) => !IsNamed(card.maxViewCountSettingName, out var most) || card.viewCount < most;

    public static bool CheckCustomRequirements(this ProtoInterstitial card, SurfacingPoint point) => point switch
    {
        SurfacingPoint.Map => card.customRequirementsMap.EvaluateOrDefault(true),
        SurfacingPoint.AfterLevelAttempt => card.customRequirementsAfterLevelAttempt.EvaluateOrDefault(true),
        SurfacingPoint.GameLoaded => card.customRequirementsAfterLoading.EvaluateOrDefault(true),
        _ => true,
    };

    public static void BeginCooldown(this ProtoInterstitial card) =>
        card.cooldownExpiresAt = card.SecondsOfRest() is not 0 and var seconds ? Now + seconds : 0;

    public static bool FirstAppearance(this ProtoInterstitial card) => card is { saveFirstSeenTime: true, firstSeenTime: 0 };

    public static void TrackFirstSeen(this ProtoInterstitial card)
    {
        if (!card.FirstAppearance()) return;
        card.firstSeenTime = Now;
        JXGameManager.RequestSaveUserBlob();
    }

    private static long SecondsOfRest(this ProtoInterstitial card) => IsNamed(card.cooldownSettingName, out var hours) ? hours * SecondsInAnHour : 0;

    /// <summary>A card without the name of a setting isn't bound by it; a setting that is missing reads as 0.</summary>
    private static bool IsNamed(string? settingName, out int value)
    {
        value = string.IsNullOrEmpty(settingName) ? 0 : JXProtoDatabase.GetSetting(settingName);
        return !string.IsNullOrEmpty(settingName);
    }
}
