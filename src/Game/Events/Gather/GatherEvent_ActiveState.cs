/// <summary>In a level the player gathers badges that lie on some of the fruit, or is paid for specials that he makes.</summary>
public class GatherEvent_ActiveState : GiftEvent_ActiveState<GatherEventContext>
{
    private const string Badge = "gather";

    private int _multiplier;

    protected override bool HasAtStake => _context!.InLevelEventItemAmount > 0;

    /// <summary>Won levels count, too, as long as there is something left to reach.</summary>
    protected override bool IsValid(ProtoArcadeLevel? level) =>
        _context is { ScoreData: not null, HasMaxEventItems: false } && EventLevels.TypeOf(level) != EventLevelType.InvalidLevel;

    protected override void DoEntering()
    {
        base.DoEntering();
        RackNotifications.Shown.NewSeekerPieceCreated += OnSeekerCreated;
        RackNotifications.Shown.NewSplitterPieceCreated += OnSplitterCreated;
        RackNotifications.Shown.NewPrizedPieceCreated += OnPrizedCreated;
    }

    protected override void DoExiting()
    {
        base.DoExiting();
        RackNotifications.Shown.NewSeekerPieceCreated -= OnSeekerCreated;
        RackNotifications.Shown.NewSplitterPieceCreated -= OnSplitterCreated;
        RackNotifications.Shown.NewPrizedPieceCreated -= OnPrizedCreated;
        EndBadges();
    }

    protected override void OnStartLevel()
    {
        EndBadges();
        _context!.ResetInLevelEventItemAmount();
        if (!CountsNow || _context.ScoreData is not { } rules || GameSession.Rack.OrNull() is not { } rack) return;
        _multiplier = _context.GetScoreMultiplier(rack.RackDef.Level);
        if (rules.gatherType != EGatherType.Badge || _context.CurrentEventInstance?.UIData is not GatherEvent_UIData look) return;
        _context.Badges = new FruitBadges(
            rack,
            [new(Badge, look.BadgeTemplate, rules.minimumBadgesOnScreen, rules.maximumBadgesOnScreen, rules.badgeDropChance, rules.maxBadgesToCollect)])
        {
            RestsInHeroMode = true
        };
        _context.Badges.Collected += (badges, delay) => Gather(badges.Count, badges[^1].Cell, delay);
    }

    protected override void OnLevelResults(string levelName, bool won) =>
        _context!.EndLevel(levelName, won, _context.ScoreData?.levelLossCollectionPercent ?? 0);

    private void EndBadges()
    {
        _context?.Badges?.Dispose();
        _context?.Badges = null;
    }

    private void OnSeekerCreated(int amount, List<Vector2> cells) => OnSpecialCreated(EGatherType.Seeker, amount, cells);
    private void OnSplitterCreated(int amount, List<Vector2> cells) => OnSpecialCreated(EGatherType.Beam, amount, cells);
    private void OnPrizedCreated(int amount, List<Vector2> cells) => OnSpecialCreated(EGatherType.Bubble, amount, cells);

    /// <summary>What the last moves make by themselves doesn't count.</summary>
    private void OnSpecialCreated(EGatherType type, int amount, List<Vector2> cells)
    {
        if (CountsNow && _context!.ScoreData?.gatherType == type && cells.Count > 0 && GameSession.Rack.OrNull() is { HeroModeActive: false })
            Gather(amount, cells[^1], 0);
    }

    private void Gather(int count, Vector2 cell, float delay)
    {
        if (!CountsNow) return;
        _context!.AddInLevelEventItemAmount(count * _multiplier);
        _context.ShowGained(cell, delay);
    }
}
