namespace CoreRack;

/// <summary>
/// Tells seekers where to fly. It keeps the ranked targets of the board and hands them out one by one, so that no two go
/// for the same cell in a turn.
/// </summary>
public sealed partial class RackFeatureSeekers(RackDef rackDef) : RackFeature(rackDef)
{
    public sealed record RackDefSeeker(Vector2 coord, int level);

    private const int MapSize = 10;

    private readonly List<RackDefSeeker> paintedSeekers = [];
    private readonly HashSet<RackCell> _inTurnKilledCells = [];
    private SeekerRackCellSorter? _sorter;

    /// <summary>Squares earn no seeker in this level.</summary>
    public bool SeekersOff { get; private set; }

    public int SeekerPriorityMapPercent { get; private set; } = 100;

    /// <summary>The cells that the level wants hit first, by their order; null when it names none.</summary>
    public List<Vector2>[]? SeekerPriorityMap { get; set; }

    public float SeekerPreDelayPF { get; private set; }
    public float SeekerPostDelayPF { get; private set; }

    /// <summary>The next ranking is made though no seeker is on the board.</summary>
    public bool ForceSort { get; set; }

    public void AddSeeker(Vector2 coord, int level) => paintedSeekers.Add(new RackDefSeeker(coord, level));

    public override void Parse(RackScript script)
    {
        SeekersOff = script.Env.GetBool("seekers_off");
        SeekerPriorityMapPercent = script.Env.GetInt("seeker_map_percent", 100);
        foreach (var (sign, coord) in script.GetMarks("seeker"))
        {
            if (sign is < '1' or > ':') continue; // the sign after 9 is the tenth
            SeekerPriorityMap ??= [.. Enumerable.Range(0, MapSize).Select(static _ => new List<Vector2>())];
            SeekerPriorityMap[sign - '1'].Add(coord);
        }

        foreach (var (sign, coord) in script.GetMarks("multi_seeker", "23456789")) AddSeeker(coord, sign - '0');
    }

    public override void LateSetupRack(Rack rack)
    {
        foreach (var def in paintedSeekers) ReplaceFruit(rack, def.coord, RackPiece.SpecialType.Seeker, def.level);
    }

    public override void Initialize()
    {
        _sorter = new SeekerRackCellSorter(rack);
        _targets = new RankedTargets(rack);
        _finalStackRankedList = null;
        _inTurnKilledCells.Clear();
        ForceSort = false;
        _finalSeekerMap = SeekerPriorityMapPercent > 0 && SeekerPriorityMap != null ? [.. SeekerPriorityMap.SelectMany(static cells => cells)] : null;
        SeekerPreDelayPF = CoreRackSettings.GetSetting("Seeker_PreDelay_PF");
        SeekerPostDelayPF = CoreRackSettings.GetSetting("Seeker_PostDelay_PF");
        rack.Notifications.CascadeComplete += RefreshSort;
        rack.Notifications.FruitPlumped += OnFruitPlumped;
        rack.Notifications.StartBunnies += OnHiddenRackReveal;
        rack.Notifications.ScrollCompleted += RefreshSort;
        rack.Notifications.BeginTurn += ClearInTurnKilledCells;
    }

    public override void Unload()
    {
        rack.Notifications.CascadeComplete -= RefreshSort;
        rack.Notifications.FruitPlumped -= OnFruitPlumped;
        rack.Notifications.StartBunnies -= OnHiddenRackReveal;
        rack.Notifications.ScrollCompleted -= RefreshSort;
        rack.Notifications.BeginTurn -= ClearInTurnKilledCells;
    }

    public void ClearInTurnKilledCells() => _inTurnKilledCells.Clear();

    public bool IsSeekerPresentOnRack()
    {
        foreach (var piece in RackPiece.GetRackPieces(rack))
            if (piece is RackPieceSeeker) return true;
        return false;
    }

    private void OnFruitPlumped(RackPiece piece) => RefreshSort();

    /// <summary>Once on each board.</summary>
    private void OnHiddenRackReveal()
    {
        rack.Notifications.StartBunnies -= OnHiddenRackReveal;
        if (_sorter == null) return;
        _sorter.HiddenRackRevealed = true;
        RefreshSort();
    }
}
