using System.Collections;

/// <summary>
/// Lumara's meter: the brushes that are gathered on the boards fill it, from level to level. When it is full and the moves run out, she comes with
/// her wheel. The player can also ask for her at any time.
/// </summary>
public partial class LegendsManager : Component, IUserBlobCallbacks2, ILegends
{
    public const string LUMARA_POWERUP = GamePowerupManager.Lumara;
    public const string CollectGoalSetting = "lumara_meter_master_Wands_Required";
    public const string MeterResetSetting = "lumara_meter_master_enabled";

    private const string StoredMeter = "LegendMeterStored";
    private const int UsualBonanzaColors = 3;

    /// <summary>The wheel's fields whose weight a level may change, by their keys.</summary>
    private static readonly string[] _wheelKeys = ["paint", "bubbles_3", "barrel_3", "splitter_4", "bonanza", "bubbles_4", "barrel_2", "splitter_5"];

    private static LegendsManager? _instance;

    private int _legendMeterCount;
    private int _legendGoalCollect;
    private bool _legendItemsCollectable;
    private float _lumaraStartDelay;
    private float _lumaraDialogDelay;
    private int _numCascades;
    private int _numBombs;
    private int _wandMultiplier = 1;
    private GameHudControl? _gameHC;
    private bool _lumaraWheelEnabled;

    public static LegendsManager? Instance => _instance.OrNull();

    public static LegendsManager? GetInstance => Instance;

    /// <summary>So many brushes fill the meter where the level doesn't say.</summary>
    public static int DefaultCollectGoal => JXProtoDatabase.GetSetting(CollectGoalSetting);

    /// <summary>Each win empties the meter.</summary>
    public static bool _legendMeterReset => (int)JXProtoDatabase.GetSetting(MeterResetSetting) > 0;

    /// <summary>The level uses the meter.</summary>
    public bool Enabled { get; private set; }

    /// <summary>Brushes fall in levels that are won already, too.</summary>
    public bool IgnoreSpawnRules { get; private set; }

    /// <summary>So many colours are left for a while after her rain of light.</summary>
    public int BonanzaReduceColorCount { get; set; } = UsualBonanzaColors;

    /// <summary>What the level says of the wheel's weights; -1 is nothing.</summary>
    public Dictionary<string, int> OverrideLumaraPercentages { get; set; } = [];

    /// <summary>The player has paid for her, and she comes at the end of this turn.</summary>
    public bool UserTriggered { get; set; }

    public bool AreLegendItemsCollectable => _legendItemsCollectable;

    public bool CanSpawnCollectItems => _legendItemsCollectable && IsAtHome;

    public bool IsMeterFull => _legendMeterCount >= _legendGoalCollect;

    /// <summary>The meter is of use in the running level: it is filled there, or it is full.</summary>
    internal bool IsOfUse => IsAtHome || CanPerformLegendSpecial();

    public (int Count, int Goal) Meter => (_legendMeterCount, _legendGoalCollect);

    public float GetMeterProgress() => _legendGoalCollect < 1 ? 0 : _legendMeterCount / (float)_legendGoalCollect;

    /// <summary>Without a wheel she has nothing to give, and the meter stays as it is.</summary>
    public bool CanPerformLegendSpecial() => Enabled && IsMeterFull && _lumaraWheelEnabled && LumaraWheel.IsComplete;

    /// <summary>Reads what a level says about the meter. What it doesn't say is as usual again.</summary>
    public void ParseScript(RackScript script)
    {
        var env = script.Env;
        BonanzaReduceColorCount = env.GetInt("BonanzaReduceColorCount", UsualBonanzaColors);
        Enabled = env.GetBool("legends", true);
        IgnoreSpawnRules = env.GetBool("legendsIgnoreSpawnRules");
        OverrideLumaraPercentages = _wheelKeys.ToDictionary(static key => key, key => env.GetInt(key, -1));
        _legendGoalCollect = env.GetInt("LumaraMeterWands", DefaultCollectGoal);
    }

    /// <summary>A level begins: brushes are for those who haven't won it yet.</summary>
    public void InitLegendGameData(string? level) =>
        _legendItemsCollectable = (int)(GameProgressManager.Instance.OrNull()?.GetLevelStars(level) ?? 0) == 0 || IgnoreSpawnRules;

    /// <summary>A brush has arrived.</summary>
    public void IncrementLegendMeter()
    {
        if (!Enabled) return;
        if (_legendMeterCount < _legendGoalCollect && !TesselSimulator.IsSimulating) // nobody gathers for the player
        {
            _legendMeterCount += _wandMultiplier;
            if (_legendMeterCount == _legendGoalCollect) GameNotifications.RaiseLegendMeterFull();
        }

        if (GameSession.Rack.Exists()) GameSession.Rack.LumaraWandsCollected++;
    }

    public void SetMeterGoalCount(int count) => _legendGoalCollect = count;

    public void FillMeter() => _legendMeterCount = _legendGoalCollect;

    public void EmptyLegendMeter() => _legendMeterCount = 0;

    public BlobSaveDictionary GetBlobDataToSave() =>
        new() { { StoredMeter, Math.Max(_legendMeterCount, Math.Min(_legendMeterCount + GatheredInLevel.ToCome(OnBoard), _legendGoalCollect)) } };

    public void RestoreFromBlobData(JsonMap data) => _legendMeterCount = OrvaneUtil.GetOrDefault(data, StoredMeter, 0);

    protected override void OnCreated()
    {
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        if (_instance.Exists()) return;
        _instance = this;
        _lumaraStartDelay = JXProtoDatabase.GetPause("LumaraStart_Delay");
        _lumaraDialogDelay = JXProtoDatabase.GetPause("LumaraOpenDialog_Delay");
        _lumaraWheelEnabled = (int)JXProtoDatabase.GetSetting("LumaraWheelEnabled") > 0;
        _numBombs = JXProtoDatabase.GetSetting("LumaraBonanzaNumBombs");
        _numCascades = JXProtoDatabase.GetSetting("LumaraBonanzaNumCascades");
        GameNotifications.LumaraModeEnded += OnLumaraModeEnded;
        GameNotifications.LegendMeterFull += OnLegendMeterFull;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
        RackNotifications.Shown.RackLoaded += OnRackLoaded;
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXGameManager));
    }

    protected override void OnDestroyed()
    {
        if (_instance != this) return;
        _instance = null;
        GameNotifications.LumaraModeEnded -= OnLumaraModeEnded;
        GameNotifications.LegendMeterFull -= OnLegendMeterFull;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
        RackNotifications.Shown.RackLoaded -= OnRackLoaded;
    }

    private static int OnBoard =>
        GameSession.Rack.OrNull() is not { } rack
            ? 0
            : rack.PieceManager.RackPiecesList.Count(piece => piece is { IsThere: true } && rack.FindTargetForScoring(piece) is { IsLumaraTarget: true });

    private bool IsAtHome => Enabled && GameSession.Rack.OrNull() is { RackDef.IsLumaraLevel: true };

    private IEnumerator StartupInitializer()
    {
        _legendGoalCollect = DefaultCollectGoal;
        yield break;
    }

    private static void OnLumaraModeEnded() => GameProtoActions.TogglePauseButtonEnabled(true);

    private static void OnLegendMeterFull()
    {
        if (FTUEManager.Instance.OrNull() is { } lessons) lessons.LegendMeterFull = true;
    }

    private void OnLevelAttemptEnded(LevelEnd end)
    {
        if (end.IsWon && _legendMeterReset) _legendMeterCount = 0;
    }

    private void OnRackLoaded()
    {
        _gameHC = GameSession.GetGameHudControl();
        _wandMultiplier = 1;
    }
}
