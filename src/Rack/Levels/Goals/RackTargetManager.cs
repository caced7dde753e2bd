namespace CoreRack;

/// <summary>Reads what a level asks the player to collect and keeps the goals of the running board.</summary>
public sealed partial class RackTargetManager
{
    public const string TARGET = "target";

    /// <summary>Goals that stand once in the script and count on every panel.</summary>
    private static readonly string[] _panelAgnosticTargets = ["lumara", "sugar"];

    /// <summary>The sum of the goals in play that win the level.</summary>
    public int _collectTotal;

    public List<int> PanelCollectTotal = [];

    private readonly RackDef _rackDef;

    public RackTargetManager(RackDef rackDef) => _rackDef = rackDef;

    /// <summary>On a level of several panels those of the first.</summary>
    public List<RackDefTarget> TargetDefs { get; } = [];

    public List<List<RackDefTarget>> PanelTargetDefs { get; } = [];

    /// <summary>The goals in play: on a level of several panels those of the current one.</summary>
    public List<RackTarget>? Targets { get; set; } = [];

    public List<List<RackTarget>>? PanelTargets { get; set; } = [];

    /// <summary>One more picture that the screens before the level show as a goal.</summary>
    public string? ExtraTarget { get; set; }

    /// <summary>He puts rocks and ice on the board, or takes them away.</summary>
    public bool HasWizard => TargetDefs.Exists(static target => target._spriteName.Equals("wizard", StringComparison.OrdinalIgnoreCase));

    private static bool CanSpawnLumaraItems => RackHost.Game.Legends is { CanSpawnCollectItems: true };

    public void GetTargets(RackScript script, ProtoArcadeLevel? level)
    {
        ExtraTarget = script.Env.ContainsKey("extra_target") ? script.Env.Get("extra_target") : null;
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            var definitions = new List<RackDefTarget>();
            foreach (var field in FindFields(script, panel))
            {
                var keyId = $"{(field.PanelAgnostic ? TARGET : script.PanelKey(TARGET, panel))}.{field.Name}";
                definitions.Add(ReadTarget(script, script.Env.GetGroup(keyId) ?? new Env(), keyId, field.Name, panel, level));
            }

            if (panel == 0) TargetDefs.AddRange(definitions);
            PanelTargetDefs.Add(_rackDef.IsPanelLevel ? [.. definitions.Select(static definition => definition.ShallowClone())] : []);
        }
    }

    /// <summary>Makes the goals of a new board.</summary>
    public void SetupTargets(Rack? rack)
    {
        Targets = [];
        PanelTargets = [];
        PanelCollectTotal = [];
        _collectTotal = 0;
        foreach (var definition in TargetDefs)
        {
            var target = new RackTarget(definition, _rackDef);
            if (target.IsWinCondition) _collectTotal += target.Goal;
            var isLive = target.IsSugarTarget && rack.Exists() && rack.StartingStars() == 0
                || !target.IsLumaraTarget || CanSpawnLumaraItems || target.Goal > 0;
            if (isLive) Targets.Add(target);
        }

        if (!_rackDef.IsPanelLevel) return;
        foreach (var definitions in PanelTargetDefs)
        {
            var targets = definitions.ConvertAll(definition => new RackTarget(definition, _rackDef));
            PanelCollectTotal.Add(targets.Where(static target => target.IsWinCondition).Sum(static target => target.Goal));
            targets.RemoveAll(static target => target.IsLumaraTarget && !CanSpawnLumaraItems);
            PanelTargets.Add(targets);
        }

        _collectTotal = PanelCollectTotal[0];
        Targets = PanelTargets[0];
    }

    /// <summary>The level has moved on to another panel.</summary>
    public void RefreshTargets(Rack rack)
    {
        _collectTotal = PanelCollectTotal[_rackDef.CurrentPanel];
        Targets = rack.PanelTargets![_rackDef.CurrentPanel];
        Targets.Sort(static (a, b) => string.CompareOrdinal(a.FlyToUI, b.FlyToUI));
    }

    public List<RackTarget>? GetCurrentPanelTargets()
    {
        if (!_rackDef.IsPanelLevel) return Targets;
        return PanelTargets != null && _rackDef.CurrentPanel < PanelTargets.Count ? PanelTargets[_rackDef.CurrentPanel] : null;
    }
    public bool HasTargetWithClassName(string name) => GetCurrentPanelTargets()?.Exists(target => target.ClassName == name) == true;

    public void EndOfTurnReset()
    {
        foreach (var target in GetCurrentPanelTargets() ?? []) target.BalloonDisableThisTurn = false;
    }

    public void Initialize()
    {
    }

    /// <summary>The board is gone; what the script says stays for the next one.</summary>
    public void Unload()
    {
        _collectTotal = 0;
        Targets = null;
        PanelTargets = null;
        PanelCollectTotal = [];
    }
}
