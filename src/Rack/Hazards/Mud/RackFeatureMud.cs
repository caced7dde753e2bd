namespace CoreRack;

/// <summary>Mud lies under the pieces, up to three layers deep. Each piece that pops above it takes one away.</summary>
public partial class RackFeatureMud : RackFeature
{
    public const int MAX_LEVEL = 3;

    public sealed record RackDefMud(Vector2 coord, int count);

    private readonly List<RackDefMud> defs = [];

    /// <summary>The layers that are left, for the view and the goals. A cell whose mud is gone isn't in it.</summary>
    private readonly Dictionary<Vector2, int> _mud = [];

    private Rack? _rack;

    public RackFeatureMud(RackDef rackDef) : base(rackDef)
    {
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Mud);
        AutoScrollTrigger = true;
    }

    public override bool IsEnabled => defs.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetScriptCharPoints("mud", '.'))
        {
            if (sign is < '1' or > '9') continue;
            defs.Add(new RackDefMud(coord, Math.Min(sign - '0', MAX_LEVEL)));
            _rackDef.GetOrMakeCell(coord);
        }
    }

    public override int GetGoalCount() => defs.Sum(static def => def.count);

    public override void Initialize()
    {
        _mud.Clear();
        _mudTiles.Clear();
    }

    public override void Unload()
    {
        rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        rack.Notifications.RackTransitionOutStarted -= OnRackTransitionOutStarted;
    }

    public override void LateSetupRack(Rack rack)
    {
        foreach (var def in defs)
        {
            rack.AddCellModifier(def.coord, new MudModifier(rack) { _mudCount = def.count });
            EndCondition!.Total += def.count;
        }

        StartingGoalCount = EndCondition!.Total;
    }

    public override string GetScrollingTrigger() => "mud";

    public override void ProcessScrollingBounds(ref ScrollingBounds bounds)
    {
        foreach (var coord in _mudTiles.Keys) bounds.Add(coord);
    }

    public override int GetCurrentGoalCount() =>
        rack.RackView.Exists() ? defs.Sum(def => _mud.GetValueOrDefault(def.coord)) : 0;

    /// <summary>The view is being built: it learns where mud lies.</summary>
    public void PreStart(Rack rack)
    {
        _rack = rack;
        foreach (var cell in rack._cellArray.List)
            if (cell != null) PopulateMudCell((int)cell.Position.X, (int)cell.Position.Y);
        PopulateMudTiles();
    }

    /// <summary>-1 where no mud lies.</summary>
    public int GetMudLevel(int x, int y) => _mud.Count > 0 && _mud.TryGetValue(new Vector2(x, y), out var level) ? level : -1;

    /// <summary>Takes over the mud that the board has on a cell.</summary>
    public void PopulateMudCell(int x, int y)
    {
        var coord = new Vector2(x, y);
        if (rack.GetCellModifier<MudModifier>(coord) is { } modifier) _mud[coord] = modifier._mudCount;
    }

    public void PopCellMud(int x, int y)
    {
        var coord = new Vector2(x, y);
        if (!_mud.TryGetValue(coord, out var level)) return;
        level--;
        _mud[coord] = level;
        UpdateMudTile(coord, level);
        if (level < 1) _mud.Remove(coord);
        rack.RackView.OrNull()?.Particle.OrNull()?.Play(level < 1 ? RackParticle.PoolType.Particles_Mud : RackParticle.PoolType.Particles_Mud2, coord);
        _rackDef.WinLose.IncrementCleared(RackWinLose.EndCondition.Mud, 1);
    }

    /// <summary>Puts back what a saved board had.</summary>
    public void SetMudLevel(int x, int y, int level)
    {
        var coord = new Vector2(x, y);
        if (rack.GetCellModifier<MudModifier>(coord) is not { } modifier) return;
        modifier._mudCount = level;
        _mud[coord] = level;
        AddMudTile(coord, level);
    }

    public void ClearMudDictionary() => _mud.Clear();
}
