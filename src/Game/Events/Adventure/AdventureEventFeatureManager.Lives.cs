using System.Globalization;
using Orvane.Core.Util;

/// <summary>
/// Lives for the way: each attempt takes one and a win gives it back. One comes back every half hour, all of them for gold. The player's own are left alone.
/// </summary>
public sealed partial class AdventureEventFeatureManager : ILevelLives
{
    public const int kMAXADVENTUREEVENTLIVES = 5;
    public const int kSECONDSFORLIVESREFILL = 1800;
    public const string AdventureEventLivesItem = "adventure_event_lives";

    private long _nextLivesRefillTime;
    private long _unlimitedBackpacksExpirationTime;

    public static int NumLives => InventoryHelper.Currency?.GetCount(AdventureEventLivesItem) ?? 0;

    /// <summary>For those that are missing. 0 when none is, or when nobody has set a price: then they aren't sold.</summary>
    public static int AdventureEventLivesPrice =>
        (int)JXProtoDatabase.GetSetting("choose_adventure_lives_cost") is > 0 and var price && NumLives < kMAXADVENTUREEVENTLIVES
            ? Math.Max(1, (kMAXADVENTUREEVENTLIVES - NumLives) * price / kMAXADVENTUREEVENTLIVES) : 0;

    public bool UnlimitedLivesActive => GetUnlimitedBackpacksTimeLeft() > 0;

    bool ILevelLives.CanUseLife() => NumLives > 0;

    bool ILevelLives.InfiniteLivesActive() => UnlimitedLivesActive;

    void ILevelLives.Spend(string levelName)
    {
        if (!UnlimitedLivesActive) LoseALife();
        StatManager.TrackCount("adventure_event", "spend", "level_attempt", "level_started", "", "", 1);
    }

    /// <summary>The win itself has brought it back, in one save with the step that it was worth.</summary>
    void ILevelLives.GiveBack(string levelName) { }

    void ILevelLives.OfferMore(ProtoArcadeLevel level) => OutOfAdventureLives();

    public int GetTimeUntilNextLife() => (int)new Rest(_nextLivesRefillTime, kSECONDSFORLIVESREFILL).Left(JXTime.SteadyUnix);

    public int GetUnlimitedBackpacksTimeLeft() => (int)Math.Max(0, _unlimitedBackpacksExpirationTime - JXTime.SteadyUnix);

    public void LoseALife()
    {
        if (NumLives >= kMAXADVENTUREEVENTLIVES) _nextLivesRefillTime = JXTime.SteadyUnix + kSECONDSFORLIVESREFILL;
        JXInventoryManager.Instance.OrNull()?.Debit(AdventureEventLivesItem, 1, StatManager.econReasonField("adventure", "", "", "", ""));
        GameNotifications.RaiseLivesChanged();
    }

    public void RegainALife(bool resetRefillTimer)
    {
        if (NumLives < kMAXADVENTUREEVENTLIVES)
        {
            JXInventoryManager.Instance.OrNull()?.Credit(AdventureEventLivesItem, 1, StatManager.econReasonField("adventure_event", "", "", "", ""));
            GameNotifications.RaiseLivesChanged();
        }

        // Who was away gets what he has missed.
        if (resetRefillTimer && NumLives < kMAXADVENTUREEVENTLIVES)
            _nextLivesRefillTime = Math.Min(_nextLivesRefillTime, JXTime.SteadyUnix) + kSECONDSFORLIVESREFILL;
    }

    public void SetToMaxLives(string reason = "")
    {
        if (kMAXADVENTUREEVENTLIVES - NumLives is > 0 and var missing)
            JXInventoryManager.Instance.OrNull()?.Credit(
                AdventureEventLivesItem, missing, reason != "" ? reason : StatManager.econReasonField("adventure", "", "", "", ""));
        _nextLivesRefillTime = 0;
        GameNotifications.RaiseLivesChanged();
    }

    /// <summary>On top of what still runs.</summary>
    public void AddUnlimitedBackpacksTime(float minutes)
    {
        if (minutes <= 0) return;
        _unlimitedBackpacksExpirationTime = JXTime.SteadyUnix + GetUnlimitedBackpacksTimeLeft() + (long)(minutes * 60);
        SetToMaxLives();
        JXGameManager.RequestSaveUserBlob();
    }

    public void ResetInfiniteLives() => _unlimitedBackpacksExpirationTime = 0;

    /// <summary>False when it can't begin; if only lives are missing, he is offered some.</summary>
    public bool TryStartCurrentLevel(bool checkQualifications)
    {
        if ((checkQualifications && !IsFullFeatureEligible) || CurrentAdventurePath?.GetCurrentLevel() is not { } level) return false;
        return ModeDialogs.TryStart(level);
    }

    public static void OutOfAdventureLives() => JXGameStateManager.Instance.OrNull()?.PushGameState<GetAdventureEventLivesState>();

    /// <summary>Takes the gold and gives the lives in one step; false when he hasn't enough, or when there is nothing to buy.</summary>
    public bool BuyLives()
    {
        var (before, price) = (NumLives, AdventureEventLivesPrice);
        if (price <= 0 || JXInventoryManager.Instance.OrNull() is not { } inventories) return false;
        var reason = StatManager.econReasonField(
            "backpack_life_refill", "", before.ToString(CultureInfo.InvariantCulture), CurrentAdventurePath?.GetCurrentLevel()?.name ?? "", "");
        if (!inventories.RemoveAndAdd(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), price,
            JXInventoryManager.CurrencyInventoryName, AdventureEventLivesItem, kMAXADVENTUREEVENTLIVES - before, reason)) return false;
        SetToMaxLives("Purchase");
        StatManager.TrackCount("adventure_life", "earn", "game_grant", "purchase", "", "", 1);
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    private void AdventureEventLevelWon()
    {
        RegainALife(false);
        StatManager.TrackCount("adventure_event", "earn", "level_attempt", "level_won", "", GameSession.Rack.OrNull()?.RackDef.LevelName ?? "", 1);
        JXGameManager.RequestSaveUserBlob();
    }

    private void RegainLives()
    {
        if (NumLives >= kMAXADVENTUREEVENTLIVES || !IsFullFeatureEligible || GetTimeUntilNextLife() > 0) return;
        RegainALife(true);
        StatManager.TrackCount("adventure_event_life", "earn", "game_grant", "regeneration", "", "", 1);
    }
}
