namespace CoreRack;

/// <summary>Shoots rays in all eight directions.</summary>
public sealed class RackPieceRockBuster : RackPieceBoost
{
    private static Template? _template;

    public static RackPieceRockBuster CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var piece = new RackPieceRockBuster { _rack = rack };
        piece.Init(x, y, target);
        return piece;
    }

    /// <summary>Its action plays it.</summary>
    public Animator? RBAnimator { get; private set; }

    public override void AddCustomFruitParts()
    {
        RBAnimator = FindAnimator();
        ShowState(MachineLevel.Current);
    }

    public override string GetID() => "rockbuster";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        LoadLook("MarzelPopRockCandy", ref _template);
    }
}
