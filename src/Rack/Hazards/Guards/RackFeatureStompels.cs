using System.Collections;

namespace CoreRack;

/// <summary>
/// Guards that march over the board in chains. Some stand there from the beginning, others come in, one a move, until their group is complete.
/// </summary>
public sealed class RackFeatureStompels : RackFeature, IBringsPieces, IGivesGoal
{
    /// <summary>A group that comes in at one cell after some moves, and as often again when none of it is left.</summary>
    public sealed class RackDefStompel
    {
        public int GroupID { get; init; }
        public Vector2 Position { get; init; }
        public int Move { get; init; }
        public int Number { get; init; }
        public int Respawn { get; init; }
        public bool IsFromCurtain { get; init; }
        public int NumberSpawned { get; set; }
        public int TimesRespawned { get; set; }
    }

    private const int UsualLevel = 2;

    /// <summary>By their letters: each follows the one before it when that stands beside it.</summary>
    private readonly SortedDictionary<char, Vector2> _painted = [];

    private readonly List<LevelFault> _faults = [];

    public static GoalKind Goal =>
        new(RackWinLose.EndCondition.Stompels, -130, "StompelHud") { Text = "WinCondition_ClearStompels", Keys = ["stompel"], IsEndless = true };
    public static PieceMakers Pieces => new() { ["stompel"] = static r => RackPieceStompel.CreatePiece(r.Rack, r.X, r.Y, r.Level, r.Target) };

    public RackFeatureStompels(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Stompels);

    public List<RackDefStompel> Stompels { get; } = [];

    public override bool IsEnabled => Stompels.Count > 0 || _painted.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("stompel"))
        {
            var key = $"stompel.{name}.";
            Stompels.Add(new RackDefStompel
            {
                GroupID = StringUtil.ParseInt(name, 0), Position = RackScript.GetVector2(script.Env.Get(key + "pos"), Vector2.Zero),
                Move = script.Env.GetInt(key + "move"), Number = script.Env.GetInt(key + "number"), Respawn = script.Env.GetInt(key + "respawn"),
            });
        }

        foreach (var (sign, coord) in script.GetThings("stompels"))
            if (sign is >= 'a' and <= 'z' && !_painted.TryAdd(sign, coord)) _faults.Add(new LevelFault("stompels", $"two guards have the letter {sign}"));
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script) =>
        _faults.Concat(
            Stompels.Where(group => _rackDef.IsHole(group.Position))
                .Select(static group => LevelFault.ForMaker($"stompel.{group.GroupID}.pos", "the board has a hole there")));

    public override int GetMostForGoal(RackScript script) =>
        RackFeatureCurtains.AreIn(script) ? int.MaxValue : _painted.Count + Stompels.Sum(static group => group.Number * (1 + group.Respawn));

    /// <summary>What a curtain has brought belongs to the attempt in which it was opened.</summary>
    public override void Initialize()
    {
        Stompels.RemoveAll(static group => group.IsFromCurtain);
        foreach (var group in Stompels) (group.NumberSpawned, group.TimesRespawned) = (0, 0);
    }

    public override void SetupRack(Rack rack)
    {
        foreach (var coord in _painted.Values) PlacePiece(rack, coord, RackPieceStompel.ID, UsualLevel);
        foreach (var (sign, coord) in _painted)
        {
            if (rack.GetPiece(coord) is not RackPieceStompel guard) continue;
            if (_painted.TryGetValue((char)(sign - 1), out var before)
                && Vector2.DistanceSquared(before, coord) == 1
                && rack.GetPiece(before) is RackPieceStompel parent)
            {
                if (parent.Parent == null) parent.Direction = before - coord;
                guard.Follow(parent);
            }
            else guard.SetRandomDirection();
        }
    }

    public void AddStompelFromCurtain(RackPieceStompel guard) =>
        Stompels.Add(
            new RackDefStompel { GroupID = guard.GroupID, Position = guard.Position, IsFromCurtain = true, Number = guard.Level, NumberSpawned = guard.Level });

    /// <summary>The groups of which one comes in now, one for each cell. Those of which nobody is left begin anew with the next move.</summary>
    public List<RackDefStompel> FindArrivals(int moveCount, Predicate<int> isGroupAlive)
    {
        var arriving = new List<RackDefStompel>();
        foreach (var group in Stompels)
        {
            if (group.NumberSpawned < group.Number)
            {
                if (moveCount >= group.Move && !arriving.Exists(other => other.Position == group.Position)) arriving.Add(group);
            }
            else if (group.TimesRespawned < group.Respawn && !isGroupAlive(group.GroupID))
            {
                group.NumberSpawned = 0;
                group.TimesRespawned++;
            }
        }

        return arriving;
    }

    public override FeatureTurn Turn => FeatureTurn.AfterMove;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionStompels.QueueAction(rack, null);
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }
}
