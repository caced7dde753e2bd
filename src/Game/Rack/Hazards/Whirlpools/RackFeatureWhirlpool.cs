namespace CoreRack;

/// <summary>Whirlpools, each with its strength and the ways in which it may drift.</summary>
public sealed class RackFeatureWhirlpool : RackFeature
{
    public sealed record RackDefWhirlpool(Vector2 position, int level, string moveDirections, string startDirection);

    private static readonly Vector2[] _horizontal = [-Vector2.UnitX, Vector2.UnitX];
    private static readonly Vector2[] _vertical = [Vector2.UnitY, -Vector2.UnitY];

    public RackFeatureWhirlpool(RackDef rackDef) : base(rackDef) => EndCondition = rackDef.WinLose.GetEndCondition(RackWinLose.EndCondition.Whirlpool);

    public List<RackDefWhirlpool> Whirlpools { get; } = [];

    public override bool IsEnabled => Whirlpools.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("whirlpool"))
        {
            var key = $"whirlpool.{name}.";
            Whirlpools.Add(new RackDefWhirlpool(RackScript.GetVector2(script.Env.Get(key + "pos"), Vector2.Zero), script.Env.GetInt(key + "level", RackPieceWhirlpool.DEFAULT_LEVEL),
                script.Env.Get(key + "move_dir", "+"), script.Env.Get(key + "start_dir")));
            StartingGoalCount += Whirlpools[^1].level;
        }
    }

    /// <summary>The board has its pieces: those below a whirlpool are drawn in.</summary>
    public void Setup(Rack rack)
    {
        foreach (var definition in Whirlpools)
        {
            if (rack.MakeRackPiece(definition.position, null, RackPieceWhirlpool.ID, definition.level, false, RackPiece.SpecialType.NA, -1, 0) is not RackPieceWhirlpool whirlpool) continue;
            whirlpool.MoveDirections = [.. GetMoveDirections(definition.moveDirections)];
            whirlpool.SetStartDirection(GetStartingMoveDirection(definition.startDirection));
            whirlpool.CreateSlaves();
            whirlpool.CreateFruits();
            whirlpool.CapturePieces();
            whirlpool.AddWhirlpoolPieces();
        }
    }

    public override int GetCurrentGoalCount() => GameSession.Rack.OrNull()?.PieceManager.OrNull() is { } pieces
        ? pieces.RackPiecesList.Sum(static piece => piece is RackPieceWhirlpool whirlpool && whirlpool.IsPieceMaster() ? whirlpool.Level : 0)
        : 0;

    private static IEnumerable<Vector2> GetMoveDirections(string sign) => sign switch
    {
        "-" => _horizontal,
        "|" => _vertical,
        "+" => _horizontal.Concat(_vertical),
        _ => [],
    };

    private static Vector2 GetStartingMoveDirection(string sign) => sign switch
    {
        "<" => -Vector2.UnitX,
        ">" => Vector2.UnitX,
        "^" => Vector2.UnitY,
        "v" => -Vector2.UnitY,
        _ => Vector2.Zero,
    };
}
