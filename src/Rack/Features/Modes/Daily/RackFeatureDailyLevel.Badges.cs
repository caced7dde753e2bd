using System.Collections;

namespace CoreRack;

/// <summary>Badges on the fruit: whoever clears it has them.</summary>
public sealed partial class RackFeatureDailyLevel
{
    private const float ShortestFlight = .5f;
    private const float LongestFlight = .8f;
    private const float BoardToScreen = 100;

    /// <summary>Fruit that came before the board was shown. It is decided together, so that the first rows aren't preferred.</summary>
    private readonly List<RackPiece> _badgePieceCandidates = [];

    private int _currentBadgesOnScreen;
    private bool _rackLoaded;

    /// <summary>That new fruit brings a badge, in percent.</summary>
    public int BadgeDropChance { get; private set; }

    /// <summary>With fewer of them each new fruit brings one.</summary>
    public int MinimumBadgesOnScreen { get; private set; }

    public int MaximumBadgesOnScreen { get; private set; }

    /// <summary>Fastens a badge to the piece.</summary>
    /// <param name="piece">None when it has gone meanwhile.</param>
    /// <param name="replaced">The badge was there before, on another piece.</param>
    public void CreateBadge(RackPiece? piece, bool replaced)
    {
        if (piece?.AddAddon<RackAddon2DSpriteBadge>(Templates.Find(RackFeatureDailyLevel.Badge)) is not { } badge) return;
        badge.Initialize(1, rack.Host.Daily?.GetCurrentBadgeSprite());
        if (!replaced) _currentBadgesOnScreen++;
    }

    private void BeginBadges()
    {
        (_currentBadgesOnScreen, _rackLoaded) = (0, false);
        _badgePieceCandidates.Clear();
        rack.Notifications.PieceCreated += OnPieceCreated;
        rack.Notifications.CollectAddons += OnCollectAddons;
        rack.Notifications.WillCreateAddon += OnCreateAddon;
        rack.Notifications.RackLoaded += OnRackLoaded;
    }

    private void EndBadges()
    {
        rack.Notifications.PieceCreated -= OnPieceCreated;
        rack.Notifications.CollectAddons -= OnCollectAddons;
        rack.Notifications.WillCreateAddon -= OnCreateAddon;
        rack.Notifications.RackLoaded -= OnRackLoaded;
        _badgePieceCandidates.Clear();
    }

    private void OnPieceCreated(RackPiece piece)
    {
        if (BadgeDropChance <= 0 || piece is not { isPieceFruitOnly: true, isPiecePaintFruit: false, CanAddAddon: true, PieceAddons.Count: 0 }) return;
        if (!_rackLoaded) _badgePieceCandidates.Add(piece);
        else if (ShouldAddBadge()) CreateBadge(piece, false);
    }

    private void OnRackLoaded()
    {
        _rackLoaded = true;
        rack.Shuffle(_badgePieceCandidates);
        foreach (var piece in _badgePieceCandidates)
            if (rack.GetPiece(piece.Position) == piece && ShouldAddBadge()) CreateBadge(piece, false);
        _badgePieceCandidates.Clear();
    }

    private void OnCreateAddon(RackPiece piece) => CreateBadge(piece, true);

    /// <summary>By the board's own chance: badges bring rewards.</summary>
    private bool ShouldAddBadge() => _currentBadgesOnScreen < MinimumBadgesOnScreen
        || _currentBadgesOnScreen < MaximumBadgesOnScreen && rack.RandomInt(100) < BadgeDropChance;

    private void OnCollectAddons(int count, List<Vector2> positions, List<RackPiece> pieces, float delay)
    {
        _currentBadgesOnScreen = Math.Max(0, _currentBadgesOnScreen - count);
        if (count < 1 || rack.Host.Daily is not { } manager) return;
        manager.LevelGoalCollected += count;
        CheckCrossedThreshold(manager);
        JXEngineNotifications.RaiseAudio("DailyLevelBadgeFlyStart");
        foreach (var position in positions) StartRoutine(BadgeCollectSequence(manager, position));
    }

    /// <summary>It flies to its meter, if the screen has one.</summary>
    private IEnumerator BadgeCollectSequence(IDailyLevel manager, Vector2 cell)
    {
        var target = rack.Host.Hud?.DailyLevelBadgeTarget.OrNull();
        if (target.Exists() && !rack.DisableGraphics && rack.RackView.OrNull() is { } view && JXUIManager.Instance.OrNull() is { } screens
            && Templates.Find(RackFeatureDailyLevel.Badge) is { } template)
        {
            var flying = screens.CreateUIElement(template);
            flying.Get<RackAddon2DSpriteBadge>()?.Initialize(1, manager.GetCurrentBadgeSprite());
            (flying.LocalScale, flying.Position) = (new Vector3(BoardToScreen), CameraHelper.AvatarSpaceToUISpace(view._root.ToWorld(new Vector3(cell, 0))));
            var hasArrived = false;
            manager.FlyBadge(flying, rack.OrNull() is { HeroModeActive: true } ? manager.DailyLevelHeroModeTargetPosition : target.Position, float.Lerp(ShortestFlight, LongestFlight, Random.Shared.NextSingle()), () => hasArrived = true);
            while (!hasArrived && flying.Exists()) yield return null;
        }

        JXEngineNotifications.RaiseAudio("DailyLevelBadgeHUDTally");
        manager.OnBadgesCollected();
    }
}
