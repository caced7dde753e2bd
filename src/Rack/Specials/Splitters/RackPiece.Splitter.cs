namespace CoreRack;

/// <summary>The splitter that a piece carries. As long as its arrows are to be seen, it is ready: it fires once.</summary>
public abstract partial class RackPiece
{
    public SplitterModifier? GetSplitter => GetModifier<SplitterModifier>();
    public bool HasSplitter => GetSplitter != null;

    /// <summary>The way in which its arrows point. They go with its visual.</summary>
    public SplitterModifier.DirectionEnum? SplitterMark => IsThere ? _splitterMark : null;

    private bool HasSeveralArrows =>
        SplitterMark is SplitterModifier.DirectionEnum.Cross or SplitterModifier.DirectionEnum.EightWay or SplitterModifier.DirectionEnum.DiagonalCorners;

    /// <summary>From now on a line goes with it. Null for a piece that has left the board.</summary>
    public SplitterModifier? AddSplitter(SplitterModifier.DirectionEnum direction, bool directFireOnly, bool countsForAchievement)
    {
        if (!IsThere) return null;
        if (countsForAchievement) _rack.Host.AddAchievement("splittersCreated", 1, "Achievements");
        var splitter = new SplitterModifier(this, direction) { DirectFireOnly = directFireOnly };
        AddModifier(splitter);
        MarkSplitter(direction);
        _rack.Notifications.RaiseSplitterCreated();
        return splitter;
    }

    /// <summary>One that has its arrows keeps them.</summary>
    public void MarkSplitter(SplitterModifier.DirectionEnum direction, bool isShown = true)
    {
        if (!IsThere || _splitterMark != null) return;
        _splitterMark = direction;
        _rack.Signs.RaiseSplitterMarked(this, isShown);
    }

    /// <summary>The splitter has turned.</summary>
    public void TurnSplitterMark(SplitterModifier.DirectionEnum direction)
    {
        UnmarkSplitter();
        MarkSplitter(direction);
    }

    public void FireSplitter() => RemoveSplitterModifier(true);

    /// <summary>Takes the arrows off; the modifier stays, unless it fires: then it is spent.</summary>
    public void RemoveSplitterModifier(bool fire)
    {
        if (GetSplitter is not { } splitter) return;
        if (fire && splitter.ActiveDirection == SplitterModifier.DirectionEnum.Cross)
            _rack.Signs.RaiseShaken(Position, FruitEffects.ShakeStyle.FruitExplosionLarge);
        if (SplitterMark == null) return;
        if (!fire)
        {
            UnmarkSplitter();
            return;
        }

        _rack.Signs.RaiseSplitterFired(this, splitter);
        if (splitter.ActiveDirection == SplitterModifier.DirectionEnum.Cross && HasSeveralArrows) CountCrossBeam();
        _splitterMark = null;
        if (_rack.HeroModeActive) _rack.Notifications.RaiseRackCollectDynamicSupers(this);
        RemoveModifier(splitter);
        _rack.Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.MagicBeam);
        _rack.Notifications.RaiseSplitterTrigger();
    }

    /// <summary>A second splitter has come onto it.</summary>
    public void CrossSplitter()
    {
        if (GetSplitter is not { } splitter || SplitterMark == null || HasSeveralArrows) return;
        _splitterMark = SplitterModifier.DirectionEnum.Cross;
        _rack.Signs.RaiseSplitterCrossed(this);
        splitter.Direction = splitter.ActiveDirection = SplitterModifier.DirectionEnum.Cross;
    }

    /// <summary>The end of a drag takes over the arrows on its way; two of them make a cross.</summary>
    public void GiveSplitterMarkTo(RackPiece end)
    {
        if (SplitterMark is not { } mark || !end.IsThere) return;
        if (end.SplitterMark != null)
        {
            UnmarkSplitter();
            end.CrossSplitter();
            return;
        }

        (_splitterMark, end._splitterMark) = (null, mark);
        _rack.Signs.RaiseSplitterHandedOn(this, end);
    }

    private void UnmarkSplitter()
    {
        if (SplitterMark == null) return;
        _splitterMark = null;
        _rack.Signs.RaiseSplitterUnmarked(this);
    }

    private void CountCrossBeam()
    {
        var level = _rack.RackDef.LevelName;
        _rack.Host.TrackCount(
            "gameplay", level, "level_in_progress", "powerup_usage", _rack.Host.GetPowerupStatsId(RackBonuses.BOOST_CROSSBEAM),
            $"{_rack.Host.GetLevelPlayedCount(level)}", "", 1);
    }
}
