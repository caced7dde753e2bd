/// <summary>
/// Nobody waits long for what he has won: from the last needed piece to the result the game's time runs faster and faster. Nothing is left out,
/// so a large harvest pays what it always did.
/// </summary>
public sealed class HarvestPace : Component
{
    /// <summary>
    /// Seconds of the player's time that are shown as they are, of the last fall of fruit and then of the harvest: the moves that are left go off in them.
    /// </summary>
    private const float Calm = .8f;

    /// <summary>After each of these the pace has doubled.</summary>
    private const float Doubling = .4f;

    private const float Fastest = 24;

    /// <summary>The harvest begins calmly, unless the fall of the fruit has already taken longer than this.</summary>
    private const float RoomBefore = 1;

    private float _watched;
    private float _passed;
    private bool _hurries;
    private bool _isHarvest;

    /// <summary>The board whose result has been seen: it may stay until a story behind it has been told, at its own pace.</summary>
    private Rack? _over;

    protected override void OnEnabled() => UIGameNotifications.PostLevelWinDialogOpened += End;

    protected override void OnDisabled()
    {
        UIGameNotifications.PostLevelWinDialogOpened -= End;
        Rest();
    }

    protected override void OnFrame()
    {
        if (TesselSimulator.IsSimulating || StageClock.Scale == 0) return;
        if (GameSession.Rack.OrNull() is not { GameStarted: true } rack || !IsWon(rack))
        {
            if (_hurries) Rest();
            return;
        }

        if (!_isHarvest && rack.HeroModeActive) (_isHarvest, _passed) = (true, MathF.Max(0, _watched - RoomBefore));
        _hurries = true;
        _watched += StageClock.UnscaledDelta;
        _passed += StageClock.UnscaledDelta;
        StageClock.Scale = Math.Clamp(MathF.Pow(2, (_passed - Calm) / Doubling), 1, Fastest);
    }

    private bool IsWon(Rack rack) => rack != _over && (rack.WinLose.IsWin || !rack.WinLose.IsOver && rack.WinLose.IsWinPending());

    private void End()
    {
        _over = GameSession.Rack;
        Rest();
    }

    private void Rest()
    {
        if (_hurries) StageClock.Scale = 1;
        (_hurries, _isHarvest, _watched, _passed) = (false, false, 0, 0);
    }
}
