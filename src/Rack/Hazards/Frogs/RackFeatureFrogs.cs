/*
 * Reads the frog spawners of a level, turns painted fruit into frogs when the board is set up, and
 * lets the frogs climb after a move. Parse fills the spawners and the faults; LateSetupRack and
 * the queries only read them. AddFrog can also be called from outside, and Parse judges the cells
 * it finds painted already, so such calls must come before it. In play, Act queues the climb and
 * reports whether new matches came of it, while RespawnFrogs clears the current panel when the
 * game is continued.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Frogs that climb the board and get away over its upper edge. Spawners say from when on, where and how often they come in.</summary>
public sealed class RackFeatureFrogs : RackFeature, IGivesGoal
{
    public sealed record RackDefFrogSpawner(
        int SpawnerId, int PanelId, int StartingTurn, int MinCount, int MaxCount, int Chance, int Total, int NumOfSupersToSteal, int NumMovesToSteal,
        int[] Columns)
    {
        /// <summary>None: a frog takes the colour of what was there before.</summary>
        public WeightTable<int> ColorTable { get; } = new();

        /// <summary>
        /// Start, counts and Total alone don't keep a spawner. One with Chance 0 that steals is
        /// kept, so that painted frogs and those from curtains still find what they are to steal.
        /// </summary>
        public bool IsEmpty => Chance == 0 && NumOfSupersToSteal == 0 && NumMovesToSteal == 0;

        /// <summary>
        /// A column beyond the array is closed rather than an error, and of the values in the array
        /// 1 alone opens a column.
        /// </summary>
        public bool CanSpawnInColumn(int column) => column >= 0 && column < Columns.Length && Columns[column] == 1;
    }

    /// <summary>What the two notations call the same things.</summary>
    private sealed record Names(string Start, string Min, string Max, string Chance, string Total, string Supers, string Moves, string Colors, string Weights);

    private const int DEFAULT_TOTAL_FROGS = 9999;
    /// <summary>
    /// Stands for the panel on which the cell lies. LateSetupRack puts that panel's index in its
    /// place, which finds a spawner because the old notation uses the panel's index as id.
    /// </summary>
    private const int SpawnerOfPanel = -1;

    private static readonly Names _oldNames = new(
        "frogs_start", "frogs_min", "frogs_max", "frogs_chance", "frogs_total", "frogs_steal", "frogs_steal_moves", "frogs_colors", "frogs_colors_weight");
    private static readonly Names _groupNames = new("start", "min", "max", "chance", "total", "supersToSteal", "movesToSteal", "colors", "colorWeights");

    private readonly List<RackDefFrogSpawner> _frogSpawners = [];
    private readonly Dictionary<Vector2, int> paintedFrogs = [];
    private readonly List<LevelFault> _faults = [];

    public static GoalKind Goal => new(RackWinLose.EndCondition.Frogs, -70, "FrogHud")
    {
        Text = "WinCondition_CollectFrogs", Picture = "RackItem_FrogGreen", Keys = ["frogs"], Piece = "frogs", IsEndless = true,
    };

    public RackFeatureFrogs(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Frogs);

    public override bool IsEnabled => _frogSpawners.Count > 0;

    public bool isEnableCurrently => IsEnabled && GetFrogSpawners(_rackDef.CurrentPanel).Count > 0;

    public override void Parse(RackScript script)
    {
        for (var panel = 0; panel < _rackDef.PanelCount; panel++)
        {
            var index = panel;
            var spawner = ReadSpawner(script, panel, panel, _oldNames, name => script.PanelKey(name, index), "frogs_columns");
            if (!spawner.IsEmpty) _frogSpawners.Add(spawner);
        }

        // The old notation wins: with one spawner from it, neither the groups nor frogs_row are
        // read.
        if (_frogSpawners.Count > 0) return;
        var isInPower = paintedFrogs.Count > 0; // such a frog belongs to no group
        foreach (var group in script.Env.GetFields("frogs"))
        {
            if (!int.TryParse(group, out var id))
            {
                _faults.Add(new LevelFault($"frogs.{group}.chance", "groups of frogs have numbers: write frogs.0.chance"));
                continue;
            }

            var spawner = ReadSpawner(
                script, id, script.Env.GetInt($"frogs.{group}.panelId"), _groupNames, name => $"frogs.{group}.{name}", $"frogs.{group}.columns");
            // The first empty group ends the reading: if 0, 1 and 2 come in this order and 1 is
            // empty, 2 is left out.
            if (spawner.IsEmpty) break;
            if (isInPower) _faults.Add(LevelFault.ForMaker($"frogs.{group}.chance", "groups of frogs don't go with an f in power: write frogs_row = ..0.."));
            else _frogSpawners.Add(spawner);
        }

        if (isInPower)
        {
            // Frogs painted before Parse, with no spawner from the old notation, always end in a
            // fault. This one is added only where no group has given a more exact one.
            if (_faults.Count == 0) _faults.Add(LevelFault.ForMaker("power", "an f is a frog only where frogs come in: write frogs_chance = 20"));
            return;
        }

        // The digit is the number of the group: a 3 becomes the id 3 and finds the spawner of
        // frogs.3. A digit without a group is still noted, and LateSetupRack passes over it.
        foreach (var (sign, coord) in script.GetMarks("frogs_row", "0" + RackScript.OneToNine)) AddFrog(coord, sign - '0');
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script) => _faults;

    /// <summary>
    /// int.MaxValue means that no limit can be named. Otherwise the larger number counts, not the
    /// sum: 3 painted frogs and one spawner with Total 20 give 20. A spawner adds nothing if it
    /// lacks a MaxCount, an open column, or both Chance and MinCount.
    /// </summary>
    public override int GetMostForGoal(RackScript script) => _faults.Count > 0 || RackFeatureCurtains.AreIn(script) ? int.MaxValue
        : Math.Max(paintedFrogs.Count,
            _frogSpawners.Sum(static spawner =>
                spawner.MaxCount > 0 && spawner.Chance + spawner.MinCount > 0 && spawner.Columns.Contains(1) ? spawner.Total : 0));

    /// <summary>The level has one there from the beginning.</summary>
    public void AddFrog(Vector2 coord, int spawnerId) => paintedFrogs.Add(coord, spawnerId);

    public List<RackDefFrogSpawner> GetFrogSpawners(int panel) => _frogSpawners.FindAll(spawner => spawner.PanelId == panel);

    /// <summary>It steals as those do that come in by themselves.</summary>
    public void InitFrogFromCurtain(RackPieceFrog frog)
    {
        // Of several spawners on the panel the first one read decides; without one the frog keeps
        // the numbers it has.
        if (GetFrogSpawners(_rackDef.CurrentPanel).FirstOrDefault() is { } spawner)
            frog.CustomInit(spawner.SpawnerId, spawner.NumOfSupersToSteal, spawner.NumMovesToSteal);
    }

    public override void LateSetupRack(Rack rack)
    {
        foreach (var (coord, spawnerId) in paintedFrogs)
        {
            var id = spawnerId == SpawnerOfPanel ? _rackDef.GetPanelIndexFromPosition(coord) : spawnerId;
            // A cell whose id has no spawner, or on which no fruit stands, is passed over in
            // silence.
            if (_frogSpawners.Find(spawner => spawner.SpawnerId == id) is not { } spawner || rack.GetPiece(coord) is not { isPieceFruit: true } fruit) continue;
            // The fruit keeps its own colour if the table is empty or lists that colour; only
            // otherwise is one drawn by weight.
            var color =
                spawner.ColorTable.IsEmpty || spawner.ColorTable.Weights.ContainsKey(fruit.FoodIndex) ? fruit.FoodIndex : spawner.ColorTable.PickOne(rack);
            // Read before MakeFrog puts the frog in the fruit's place, so that the ice passes over
            // to the frog.
            var frost = fruit.FrostCount;
            if (MakeFrog(rack, spawner, coord, color) is not { } frog) continue;
            frog._frostCount = frost;
            if (frost == CoreRackSettings.FrostLevels) frog.TryEnablePopAdjacent();
        }
    }

    public override void Initialize() => rack.Notifications.RackContinue += OnRackContinue;

    public override void Unload()
    {
        rack.Notifications.RackContinue -= OnRackContinue;
        StopAllRoutines();
    }

    /// <summary>In the place of what stands there.</summary>
    public static RackPieceFrog? MakeFrog(Rack rack, RackDefFrogSpawner spawner, Vector2 coord, int color)
    {
        if (rack.MakeRackPiece(coord, null, "", 0, true, RackPiece.SpecialType.Frog, color, 0) is not RackPieceFrog frog) return null;
        frog.CustomInit(spawner.SpawnerId, spawner.NumOfSupersToSteal, spawner.NumMovesToSteal);
        return frog;
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    /// <summary>
    /// Goes by the spawners of the current panel, not by the frogs on it: without a spawner there
    /// it is false, whatever frogs stand there.
    /// </summary>
    public override bool IsDue => isEnableCurrently;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionMoveFrogs.QueueAction(rack, null, rack.PiecesOnPanel<RackPieceFrog>());
        // The climb has to be over first, since a frog's RocketValue and the matches both depend
        // on where it stands.
        yield return rack.WaitWhileBusy();
        rack.RefreshSeekerSort();
        onComplete(rack.QueueNewMatches());
    }

    private static RackDefFrogSpawner ReadSpawner(RackScript script, int id, int panel, Names names, Func<string, string> key, string columns)
    {
        int Number(string name, int usual = 0) => script.Env.GetInt(key(name), usual);
        var spawner = new RackDefFrogSpawner(id, panel, Number(names.Start), Number(names.Min), Number(names.Max), Number(names.Chance),
            Number(names.Total, DEFAULT_TOTAL_FROGS),
            Number(names.Supers), Number(names.Moves), script.GetColumnFilterBinary(script.Env, columns, 1));
        var weights = script.Env.GetIntList(key(names.Weights), ',') ?? [];
        var colors = script.Env.Get(key(names.Colors)) is { Length: > 0 } text ? text.Split(',') : [];
        // Weights go with colours by position, and a missing one is 1: three colours with the
        // weights 3,5 get 3, 5 and 1. Only the first letter of a colour counts, and a blank entry
        // stands for index 0.
        for (var i = 0; i < colors.Length; i++)
            spawner.ColorTable.SetWeight(
                colors[i].Trim() is { Length: > 0 } color ? RackColorSet.ConvertFruitCodeToIndex(color[0]) : 0, i < weights.Length ? weights[i] : 1);
        return spawner;
    }

    private void OnRackContinue()
    {
        if (IsEnabled) StartRoutine(RespawnFrogs());
    }

    /// <summary>Whoever has bought moves doesn't lose them to frogs that stand below the edge.</summary>
    private IEnumerator RespawnFrogs()
    {
        if (!rack.Exists()) yield break;
        foreach (var frog in rack.PieceManager.GetPiecesOfType<RackPieceFrog>(true))
            if (frog.IsOnCurrentPanel()) rack.PieceManager.RemoveAndDestroyPiece(frog, "");
        // The frogs that are left are moved only when the fall is over, so that they start from
        // where they have come to lie. If no collapse was queued, the loop ends at once.
        var collapse = RackActionCollapse.QueueAction(rack, null, true, 0, true);
        while (collapse is { WasDestroyed: false }) yield return null;
        RackActionMoveFrogs.QueueAction(rack, null, rack.PiecesOnPanel<RackPieceFrog>()); // the frozen ones are still there
    }
}
