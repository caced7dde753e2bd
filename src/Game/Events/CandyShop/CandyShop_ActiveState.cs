/// <summary>New levels earn sweets, the first try most of them. Whoever comes home from a lost level is shown what could have helped.</summary>
public sealed class CandyShop_ActiveState : PurseEvent_ActiveState<CandyShopContext>
{
    protected override void DoEntering()
    {
        base.DoEntering();
        StatManager.TrackCount("game_stats", "candybite_wallet", "session_start", "", "", "", _context!.CandyWalletCount);
    }

    protected override void OnLevelResults(string levelName, bool won)
    {
        var attempt = GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(levelName) ?? 0;
        // A win that isn't new ends here, with neither sweets nor an offer; a loss goes on.
        if (won && !IsNewWin) return;
        if (won)
        {
            var amount = _context!.GetCandyToWinByAttempt(attempt);
            // Adds, saves and tells the listeners before the count below is logged, so the logged
            // wallet already holds the new sweets.
            _context.OnCandyAdded(amount);
            StatManager.TrackCount("candyman", levelName, "candies_post_level", "", "", $"{attempt}", $"{_context.CandyWalletCount}", amount);
        }
        else if (HasHelp()) Offer($"lost_{levelName}_{attempt}", HasHelp);
    }

    protected override void OfferAtHome()
    {
        if (HasNews()) Offer($"{Today}", HasNews);
    }

    /// <summary>
    /// Power-ups alone are enough; unlimited lives count only with no life left. Without a lives
    /// manager the comparison is null == 0, which is false, so only power-ups matter.
    /// </summary>
    private bool HasHelp() =>
        _context!.CanBuyAny(GameRewardType.Powerup)
            || GameLivesManager.Instance.OrNull()?.GetLivesCount() == 0 && _context.CanBuyAny(GameRewardType.UnlimitedLives);

    private bool HasNews() => _context!.IsNewDay && _context.GetRedeemableRewards() > 0;

    /// <summary>
    /// The condition is handed on as a function, so that asking it later answers for that moment.
    /// </summary>
    private void Offer(string why, Func<bool> isStillWanted)
    {
        if (_manager is CandyShopEventManager stall) Offer(why, () => stall.ShowEventMainDialog(), isStillWanted);
    }
}
