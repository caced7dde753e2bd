/// <summary>New levels earn tickets, the first try most of them. At home the wheel shows itself when something is owed, when a turn can be paid for, and once a day.</summary>
public sealed class SpinTheWheel_ActiveState : GiftEvent_ActiveState<SpinTheWheelContext>
{
    protected override bool HasAtStake => true;

    protected override bool IsValid(ProtoArcadeLevel? level) => _context!.ScoreData != null && EventLevels.TypeOf(level, takesReveals: true) is EventLevelType.NewLevel or EventLevelType.NewHardLevel;

    protected override void DoEntering()
    {
        base.DoEntering();
        GameNotifications.OnRoomReady += OfferWheel;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        GameNotifications.OnRoomReady -= OfferWheel;
    }

    /// <summary>What the last turn has won, if nobody has seen it yet.</summary>
    protected override void GiveWhatIsLeft() => _context!.GrantUnacknowledgedReward();

    protected override void OnLevelResults(string levelName, bool won)
    {
        if (!won || !IsNewWin) return;
        var attempt = GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(levelName) ?? 0;
        var amount = _context!.GetEnergyGumsToWinByAttempt(attempt);
        _context.OnEnergyGumsAdded(amount);
        StatManager.TrackCount("spin_the_wheel", levelName, "energygum_post_level", "", "", $"{attempt}", $"{_context.EnergyGumWalletCount}", amount);
    }

    private void OfferWheel()
    {
        if (_manager is not SpinTheWheelEventManager kind || _context is not { } wheel) return;
        if (wheel.UnacknowledgedReward is { } owed)
            Offer($"owed_{wheel.JackpotWonCount}_{owed.RewardCode}", () => Dialogs.Open(new SpinTheWheelUnacknowledgedRewardDialog(wheel)), () => wheel.HasUnacknowledgedReward);
        else if (kind.IsSpinAvailable) Offer($"turn_{wheel.JackpotWonCount}_{wheel.SpinIndex}_{wheel.EnergyGumWalletCount}", () => kind.ShowEventMainDialog(), () => kind.IsSpinAvailable);
        else if (wheel.IsNewDay) Offer($"{JXTime.CurrentServerTimeWithOffsetAndFallback / 86400}", () => kind.ShowEventMainDialog(), () => wheel.IsNewDay);
    }

    private void Offer(string why, Action open, Func<bool> isStillWanted) =>
        ByItself.Offer($"{_context!.CurrentEventId}_{why}", open, () => _manager.OrNull()?.GetState() == this && Packages.IsOnline && isStillWanted());
}
