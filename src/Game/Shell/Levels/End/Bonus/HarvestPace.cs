/// <summary>
/// Nobody waits long for what he has won: from the last needed piece to the result the game's time runs faster and faster. Nothing is left out,
/// so a large harvest pays what it always did.
/// </summary>
public sealed class HarvestPace : Component
{
    /// <summary>Seconds of the player's time that are shown as they are. The moves that are left go off in them.</summary>
    private const float Calm = .8f;

    /// <summary>After each of these the pace has doubled.</summary>
    private const float Doubling = .45f;

    private const float Fastest = 24;

    private float _watched;
    private bool _hurries;

    protected override void OnEnabled() => UIGameNotifications.PostLevelWinDialogOpened += Rest;

    protected override void OnDisabled()
    {
        UIGameNotifications.PostLevelWinDialogOpened -= Rest;
        Rest();
    }

    protected override void OnFrame()
    {
        if (TesselSimulator.IsSimulating || StageClock.Scale == 0) return;
        if (!IsWon())
        {
            if (_hurries) Rest();
            return;
        }

        _hurries = true;
        _watched += StageClock.UnscaledDelta;
        StageClock.Scale = Math.Clamp(MathF.Pow(2, (_watched - Calm) / Doubling), 1, Fastest);
    }

    private static bool IsWon() =>
        GameSession.Rack.OrNull() is { GameStarted: true, WinLose: { } goals } && (goals.IsWin || !goals.IsOver && goals.IsWinPending()) && !World.Get<PostLevelWinDialog>().Exists();

    private void Rest()
    {
        if (_hurries) StageClock.Scale = 1;
        (_hurries, _watched) = (false, 0);
    }
}
