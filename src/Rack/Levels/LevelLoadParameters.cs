using Orvane.Core.Util;

/// <summary>What is being loaded or played: the level, its seed, and what the player takes along.</summary>
public sealed class LevelLoadParameters
{
    public const string NeighborBoostPrefix = "neighborboost_";

    private static readonly Vector2 Anywhere = new(-1, -1);

    public ProtoArcadeLevel? _level;

    /// <summary>A file to load in place of the level's script.</summary>
    public string _devLevelScriptFilename = "";

    /// <summary>The seed asked for; -1 for none.</summary>
    public int _randomSeed;

    /// <summary>Recorded moves to play again.</summary>
    public List<string> _moves = [];

    public List<string> _levelLoadPowerUpIDs = [];

    /// <summary>The seed that was used: a restart plays the same one.</summary>
    public int _hintActualSeed;

    public RackDef? _rackDefinition;

    /// <summary>Text that takes the place of the level's script.</summary>
    public string? OverrideRackDef;

    public bool _sugarDebug;

    /// <summary>By the number of their <see cref="RackBonuses.BoostType"/>. What the board places at random has no position.</summary>
    public SODictionary<List<RackBonuses.LevelLoadBoost>>? _levelLoadBoostBarBoosts;

    public LevelLoadParameters() => Initialize(-1);

    /// <summary>The boosts and the override stay: they are gathered before the level is chosen.</summary>
    public void Initialize(int randomSeed)
    {
        _level = null;
        _devLevelScriptFilename = "";
        _randomSeed = randomSeed;
        _moves = [];
        _levelLoadPowerUpIDs = [];
        _hintActualSeed = -1;
        _rackDefinition = null;
        _sugarDebug = false;
    }

    public void SetLevel(ProtoArcadeLevel? level, int randomSeed)
    {
        Initialize(randomSeed);
        _level = level;
    }

    public LevelLoadParameters Clone() => new()
    {
        _level = _level,
        _devLevelScriptFilename = _devLevelScriptFilename,
        _randomSeed = _randomSeed,
        _rackDefinition = _rackDefinition,
        _hintActualSeed = _hintActualSeed,
        _sugarDebug = _sugarDebug,
        _moves = [.. _moves],
        _levelLoadPowerUpIDs = [.. _levelLoadPowerUpIDs],
    };

    public void ClearReplay() => _moves.Clear();

    public void SetPowerups(IEnumerable<string> ids) => _levelLoadPowerUpIDs = [.. ids];

    public void SetLevelLoadBoosts(RackBonuses.BoostType type, List<RackBonuses.LevelLoadBoost> boosts) =>
        (_levelLoadBoostBarBoosts ??= [])[KeyOf(type)] = boosts;

    public void ClearLevelLoadBoosts() => (_levelLoadBoostBarBoosts ??= []).Clear();

    /// <summary>A neighbour's present travels among the power-ups until here.</summary>
    public void SetLevelLoadFriendBoost()
    {
        if (_levelLoadPowerUpIDs.Find(id => id.Contains(NeighborBoostPrefix)) is not { } found) return;
        var boost = MakeBoost(found[NeighborBoostPrefix.Length..]);
        boost.isNeighborBoost = true;
        if (boost.ProtoId == RackBonuses.FBBOOST_SPLITTER) boost.Extra = RandomDirection();
        _levelLoadPowerUpIDs.Remove(found);
        SetLevelLoadBoosts(RackBonuses.BoostType.FriendBoost, [boost]);
    }

    /// <summary>They lie on the board for wins in a row. The player's own ones of the same kind stay his.</summary>
    public void SetLevelLoadStreakBoost(List<ProtoPowerup> powerups) => SetLevelLoadBoosts(RackBonuses.BoostType.WinStreakBoost, Take(powerups));

    public void SetLevelLoadEventBoost(List<ProtoPowerup>? powerups, string reason, string templatePath)
    {
        if (powerups == null) return;
        var boosts = Take(powerups, boost => boost.TemplateName = templatePath);
        if (boosts.Count == 0) return;
        SetLevelLoadBoosts(RackBonuses.BoostType.EventsBoost, [.. EventBoosts, .. boosts]);
        RackHost.Game.UseLevelLoadPowerups(powerups, true, reason);
    }

    public void SetLevelLoadPrelevelPowerupBoost(List<ProtoPowerup>? powerups, string reason)
    {
        if (powerups == null) return;
        foreach (var powerup in powerups) powerup.levelLoadPowerup = true; // only such are used up at the start
        var boosts = Take(powerups, boost =>
        {
            boost.isPrelevelPowerup = true;
            boost.Extra = null;
            if (boost.ProtoId == RackBonuses.BOOST_PRELEVEL_PLUS3) boost.AddMoves = 3;
        });
        var showers = boosts.FindAll(boost => boost.ProtoId == RackBonuses.BOOST_TAFFYSHOWER);
        var others = boosts.FindAll(boost => boost.ProtoId != RackBonuses.BOOST_TAFFYSHOWER);
        if (others.Count > 0) SetLevelLoadBoosts(RackBonuses.BoostType.PrelevelBoost, others);
        if (showers.Count > 0) SetLevelLoadBoosts(RackBonuses.BoostType.TaffyShowerBoost, showers);
        RackHost.Game.UseLevelLoadPowerups(powerups, true, reason);
    }

    public static RackBonuses.LevelLoadBoost MakeBoost(string id) => new() { ProtoId = id, Position = Anywhere };

    /// <summary>Chance of the world: a replay of the level gets its boosts handed over.</summary>
    private static object RandomDirection() => (SplitterModifier.DirectionEnum)Random.Shared.Next(2);

    /// <summary>What other events have given already.</summary>
    private List<RackBonuses.LevelLoadBoost> EventBoosts =>
        _levelLoadBoostBarBoosts is { } all && all.TryGetValue(KeyOf(RackBonuses.BoostType.EventsBoost), out var given)
            ? given as List<RackBonuses.LevelLoadBoost> ?? []
            : [];

    private static string KeyOf(RackBonuses.BoostType type) => ((int)type).ToString(System.Globalization.CultureInfo.InvariantCulture);

    private List<RackBonuses.LevelLoadBoost> Take(List<ProtoPowerup> powerups, Action<RackBonuses.LevelLoadBoost>? fill = null)
    {
        var boosts = new List<RackBonuses.LevelLoadBoost>();
        foreach (var powerup in powerups)
        {
            if (powerup?.id is not { } id) continue;
            var boost = MakeBoost(id);
            boost.AddMoves = RackBonuses.CountMoves(id);
            if (id.Contains(RackBonuses.BOOST_SPLITTER_PREFIX)) boost.Extra = RandomDirection();
            fill?.Invoke(boost);
            boosts.Add(boost);
            _levelLoadPowerUpIDs.Remove(id);
        }

        return boosts;
    }
}
