namespace CoreRack;

/// <summary>Sugar that lies hidden in fruit until the level has its first star.</summary>
public sealed class RackFeatureSugar(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>The colour by which its goal and its pieces find each other; no fruit has it.</summary>
    private const int SugarColor = 1000;

    /// <summary>Cells where sugar is sure to be.</summary>
    public List<Vector2> PaintedSugar { get; } = [];

    public override void Parse(RackScript script) => _rackDef.IsSugarLevel = script.Env.GetBool("sugarLevel");

    public void AddTarget(RackTargetManager.RackDefTarget target, Env env)
    {
        target._typeIndex = SugarColor;
        target._collectMethod = RackTarget.CollectType.FlyTo;
        target._spriteName = "Sugar";
        target._flyToUI = "SugarTarget";
        target._isWinCondition = false;
        foreach (var value in env.GetList("pos")) PaintedSugar.Add(RackScript.GetVector2(value, Vector2.Zero));
    }

    public bool Painted(Vector2 coord) => PaintedSugar.Contains(coord);

    /// <summary>The lump that flies to the goal.</summary>
    public static RackPiece CreateCollectPiece(Rack rack, Vector2 coord)
    {
        var piece = RackPieceGeneric.CreatePiece(rack, (int)coord.X, (int)coord.Y, SugarColor);
        piece.LoadArt("Sugar");
        rack.Show(piece);
        piece.IsFlying = true;
        piece.RackTarget = rack.FindTargetForScoring(piece);
        return piece;
    }
}
