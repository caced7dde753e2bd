/*
 * Keeps the sets of booted crates for each panel and decides when and where the next one comes.
 * Parse reads areas, sets and delays; SetupRack places the first set. When a pair has met,
 * OnMovableDraggersCollected counts it, and once the set is used up it restarts the turn count and
 * shows the next areas. After each move, Act either counts a turn or queues the action that calls
 * SpawnMovableDraggerSet. The choice in _next is shared by the indicators and the placing, so both
 * speak of the same areas.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// Crates with boots come in sets, each pair somewhere in its areas. When all of a set have found each other, the next one comes some turns later,
/// and the player sees where.
/// </summary>
public sealed class RackFeatureMovableDraggers : RackFeature, IBringsPieces, IGivesGoal
{
    public const int DEFAULT_EXPLOSION_SIZE = 5;

    /// <summary>How many come in each area, in the order in which the areas are named; one of several such choices is taken when the set comes.</summary>
    public sealed record DraggerSpawnInfo(List<List<(char Area, int Count)>> SpawnInfo);

    /// <summary>
    /// The cells marked with each letter; a set names its areas by these letters.
    /// </summary>
    private readonly Dictionary<char, List<Vector2>> _spawnAreas = [];
    private List<DraggerSpawnInfo>[] _spawnSets = [];
    private int[] ExplosionSize = [];
    /// <summary>
    /// Turns counted by Act. It also runs while a set is on the board, but starts again from 0 when
    /// the last pair has met.
    /// </summary>
    private int _currentTurn;
    /// <summary>
    /// The set of this panel that comes next; it moves on only when a set has been placed.
    /// </summary>
    private int _draggerSpawnIndex;
    /// <summary>
    /// Crates of the current set that have not met yet. No new set comes before this is 0.
    /// </summary>
    private int _draggersInSet;
    private bool _enabled;
    private bool _indicatorsEnabled;

    /// <summary>What comes next has been drawn already: the player is shown its places.</summary>
    private List<(char Area, int Count)>? _next;

    public static GoalKind Goal => new(RackWinLose.EndCondition.MovableDraggers, -250, "BootsHud") { Picture = "RackItem_MovableDragger", Keys = ["cinder"] };
    public static PieceMakers Pieces => new() { ["movableDragger"] = static r => RackPieceMovableDragger.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target) };

    public RackFeatureMovableDraggers(RackDef rackDef) : base(rackDef) =>
        EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.MovableDraggers);

    public override bool IsEnabled => _enabled;

    /// <summary>Turns without any, for each panel.</summary>
    public int[] TurnDelay { get; private set; } = [];

    private int Panel => _rackDef.CurrentPanel;

    /// <summary>
    /// Null when the panel has no sets or they are used up, and then nothing is placed or shown.
    /// </summary>
    private DraggerSpawnInfo? NextSet =>
        Panel < _spawnSets.Length && _draggerSpawnIndex < _spawnSets[Panel].Count ? _spawnSets[Panel][_draggerSpawnIndex] : null;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetMarks("cinderBoots"))
        {
            if (!char.IsAsciiLetter(sign)) continue;
            if (!_spawnAreas.TryGetValue(sign, out var area)) _spawnAreas[sign] = area = [];
            area.Add(coord);
        }

        _enabled = _spawnAreas.Count > 0;
        // Commas part the sets, plus signs the choices within a set, colons the crates within a
        // choice. "a:b+c:c" is one set: either one crate in a and one in b, or two in c.
        _spawnSets = ForEachPanel("cinder_boots", text => text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ReadSet).ToList());
        // A missing or unreadable delay is 0: the next set may come as soon as the last is gone.
        TurnDelay = ForEachPanel("cinder_boots_delay", static text => int.TryParse(text, out var turns) ? turns : 0);
        // A missing size gives the default of 5, but text that is no number gives 0.
        ExplosionSize = ForEachPanel("cinder_boots_explosion", static text =>
            text == "" ? DEFAULT_EXPLOSION_SIZE : int.TryParse(text, out var size) ? size : 0);
        _indicatorsEnabled = script.Env.Get("cinder_boots_indicators", "true").Equals("true", StringComparison.OrdinalIgnoreCase);

        T[] ForEachPanel<T>(string key, Func<string, T> read) =>
            [.. Enumerable.Range(0, _rackDef.PanelCount).Select(panel => read(script.Env.Get(script.PanelKey(key, panel), "")))];
    }

    public override void Initialize()
    {
        (_currentTurn, _draggerSpawnIndex, _draggersInSet, _next) = (0, 0, 0, null);
        // The counters are reset even when the feature is off, but only an enabled one listens.
        if (!_enabled) return;
        rack.Notifications.MovableDraggerPairCollected += OnMovableDraggersCollected;
        rack.Notifications.PanelChanged += OnPanelChanged;
    }

    public override void Unload()
    {
        // Taking off a handler that was never added does nothing, so this also holds for a
        // disabled feature.
        rack.Notifications.MovableDraggerPairCollected -= OnMovableDraggersCollected;
        rack.Notifications.PanelChanged -= OnPanelChanged;
    }

    public override int GetGoalCount() => GetGoalCount(Panel);

    /// <summary>
    /// Counts the first choice of each set, whichever is drawn later. The goal is only right if the
    /// choices of a set have equally many crates.
    /// </summary>
    public override int GetGoalCount(int panel) =>
        panel < _spawnSets.Length ? _spawnSets[panel].Sum(static set => set.SpawnInfo[0].Sum(static area => area.Count)) : 0;

    public override int GetMostForGoal(RackScript script) => Enumerable.Range(0, _spawnSets.Length).Sum(GetGoalCount);

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        for (var panel = 0; panel < _spawnSets.Length; panel++)
            foreach (var choice in _spawnSets[panel].SelectMany(static set => set.SpawnInfo))
            {
                var key = script.PanelKey("cinder_boots", panel);
                // Checked for each choice by itself, since any pair needs two crates to meet.
                if (choice.Sum(static area => area.Count) % 2 > 0)
                    yield return LevelFault.ForMaker(key, "boots come in pairs: no set has an odd number of them");
                foreach (var (area, count) in choice)
                    if (_spawnAreas.GetValueOrDefault(area, []).Count < count)
                        yield return LevelFault.ForMaker(key, $"cinderBoots has no {count} cells with the letter {area}");
            }
    }

    public override void SetupRack(Rack rack)
    {
        if (!_enabled) return;
        // The total has to stand before the first set comes. That set is placed without removing
        // fruit.
        PostPanelResetSetup();
        SpawnMovableDraggerSet(false);
    }

    /// <summary>Each panel counts its own.</summary>
    public override void PostPanelResetSetup() => EndCondition!.Total = GetGoalCount();

    /// <summary>
    /// With a delay of 2, two calls of Act after the reset only count, and the third lets the set
    /// come.
    /// </summary>
    public bool CanSpawnThisTurn() => _enabled && Panel < TurnDelay.Length && _draggersInSet == 0 && _currentTurn >= TurnDelay[Panel];

    public void UpdateTurn() => _currentTurn++;

    /// <summary>The square that goes when a pair meets.</summary>
    public int GetExplosionSize() => Panel < ExplosionSize.Length ? ExplosionSize[Panel] : DEFAULT_EXPLOSION_SIZE;

    /// <summary>Places the next set, if there is room for all of it; if not, it is tried again after the next turn.</summary>
    /// <param name="endOfTurn">The board is full: they take the place of fruit.</param>
    public void SpawnMovableDraggerSet(bool endOfTurn)
    {
        // Places are found before anything is touched, so a set comes whole or not at all. After a
        // failure _next keeps its choice, and the next try looks for room in the same areas.
        if (!rack.Exists() || NextSet is not { } set || FindPlaces(rack, Choose(rack, set)) is not { } places) return;
        foreach (var place in places)
        {
            // The fruit has to leave the cell before the crate is put there.
            if (endOfTurn) rack.PieceManager.RemoveAndDestroyPieceAt(place, "cinderBoots");
            var walker = PlacePiece(rack, place, "movableDragger", RackPieceDragger.Endless, FindTarget(rack, RackPieceDragger.ID, place));
            if (endOfTurn && walker != null) rack.Show(walker);
        }

        _draggerSpawnIndex++;
        _draggersInSet = places.Count;
        // Cleared so that the following set gets a choice of its own.
        _next = null;
        TurnOffIndicators();
        JXEngineNotifications.RaiseAudio("CinderBootsSpawn");
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        // The turn is not counted when a set is due, so a set without room stays due and is tried
        // again.
        if (CanSpawnThisTurn()) RackActionSpawnMovableDraggers.QueueAction(rack, null);
        else UpdateTurn();
        // Matches are looked for only when the board has come to rest with the new crates on it.
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }

    private static DraggerSpawnInfo ReadSet(string text) => new(
        [.. text.Split('+', StringSplitOptions.RemoveEmptyEntries).Select(static choice => choice.Split(':', StringSplitOptions.RemoveEmptyEntries)
            .Select(static name => name.Trim()[0]).GroupBy(static name => name).Select(static area => (area.Key, area.Count())).ToList())]);

    /// <summary>
    /// An empty cell is not blocked.
    /// </summary>
    private static bool IsLocationBlocked(Rack rack, Vector2 cell) =>
        rack.GetPiece(cell) is { } piece && (piece.IsHazard() || piece.isPieceSuper || piece.isPieceDropFlowBased);

    /// <summary>Chooses which areas get crates next. The last entry of a longer list is never drawn.</summary>
    private List<(char Area, int Count)> Choose(Rack rack, DraggerSpawnInfo set) =>
        _next ??= set.SpawnInfo[set.SpawnInfo.Count > 2 ? rack.RandomInt(set.SpawnInfo.Count - 1) : 0];

    private List<Vector2>? FindPlaces(Rack rack, List<(char Area, int Count)> wanted)
    {
        var places = new List<Vector2>();
        foreach (var (name, count) in wanted)
        {
            // Cells taken for an earlier area are left out, so no cell is used twice.
            var left = _spawnAreas.GetValueOrDefault(name, []).Except(places).ToList();
            // Only a free cell counts as found. Each cell drawn leaves the list, blocked or not,
            // so the loop ends: with three cells and one blocked, two places are found in at most
            // three draws.
            for (var found = 0; found < count;)
            {
                // One area without enough room gives up the whole set.
                if (left.Count == 0) return null;
                var index = rack.RandomInt(left.Count);
                var cell = left[index];
                left.RemoveAt(index);
                if (IsLocationBlocked(rack, cell)) continue;
                places.Add(cell);
                found++;
            }
        }

        return places;
    }

    private void OnMovableDraggersCollected()
    {
        if (rack.OrNull()?.WinLose is not { } winLose) return;
        winLose.IncrementCleared(RackWinLose.EndCondition.MovableDraggers, 2);
        // Two crates go with each pair: a set of 4 goes to 2, which returns below, and then to 0,
        // which starts the wait.
        _draggersInSet = Math.Max(0, _draggersInSet - 2);
        if (_draggersInSet > 0) return;
        _currentTurn = 0;
        TurnOnIndicators();
    }

    private void OnPanelChanged()
    {
        (_currentTurn, _draggerSpawnIndex, _draggersInSet, _next) = (0, 0, 0, null);
        // The new board is already full, so fruit has to make room. The sets of the new panel
        // begin with their first.
        SpawnMovableDraggerSet(true);
    }

    private void TurnOnIndicators()
    {
        if (!_indicatorsEnabled || NextSet is not { } set) return;
        var next = Choose(rack, set);
        // Shows the whole of the chosen areas; the exact cells are drawn only when the set comes.
        rack.Signs.RaiseCratesExpected([.. next.SelectMany(area => _spawnAreas.GetValueOrDefault(area.Area, []))]);
    }

    /// <summary>
    /// An empty list takes the indicators away.
    /// </summary>
    private void TurnOffIndicators() => rack.Signs.RaiseCratesExpected([]);
}
