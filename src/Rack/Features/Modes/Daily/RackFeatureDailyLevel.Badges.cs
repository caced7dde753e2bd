using System.Collections;

namespace CoreRack;

/// <summary>Badges on the fruit: whoever clears it has them.</summary>
public sealed partial class RackFeatureDailyLevel
{
    private FruitBadges? _badges;

    /// <summary>That new fruit brings a badge, in percent.</summary>
    public int BadgeDropChance { get; private set; }

    /// <summary>With fewer of them each new fruit brings one.</summary>
    public int MinimumBadgesOnScreen { get; private set; }

    public int MaximumBadgesOnScreen { get; private set; }

    /// <summary>Fastens a badge to the piece, if it is still there.</summary>
    public void CreateBadge(RackPiece? piece)
    {
        if (piece != null) _badges?.Add(piece, "");
    }

    /// <summary>By the board's own chance: badges bring rewards.</summary>
    private void BeginBadges()
    {
        EndBadges();
        var (least, most) = BadgeDropChance > 0 ? (MinimumBadgesOnScreen, MaximumBadgesOnScreen) : (0, 0);
        _badges = new FruitBadges(
            rack, [new FruitBadge("", Badge, least, most, BadgeDropChance / 100f) { Picture = () => rack.Host.Daily?.GetCurrentBadgeSprite() }],
            () => rack.RandomInt(100) / 100f);
        _badges.Collected += OnBadgesCollected;
    }

    private void EndBadges()
    {
        _badges?.Dispose();
        _badges = null;
    }

    private void OnBadgesCollected(IReadOnlyList<(FruitBadge Badge, Vector2 Cell)> badges, float delay)
    {
        if (rack.Host.Daily is not { } manager) return;
        manager.LevelGoalCollected += badges.Count;
        CheckCrossedThreshold(manager);
        JXEngineNotifications.RaiseAudio("DailyLevelBadgeFlyStart");
        foreach (var (_, cell) in badges) StartRoutine(BadgeCollectSequence(manager, cell));
    }

    /// <summary>It flies to its meter, if the screen has one.</summary>
    private IEnumerator BadgeCollectSequence(IDailyLevel manager, Vector2 cell)
    {
        yield return rack.Signs.Play(new BadgeFlight(manager, cell));
        JXEngineNotifications.RaiseAudio("DailyLevelBadgeHUDTally");
        manager.OnBadgesCollected();
    }
}
