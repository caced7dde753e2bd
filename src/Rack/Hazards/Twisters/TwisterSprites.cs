namespace CoreRack;

/// <summary>The moves that are left, and the storm while it rages.</summary>
public sealed class TwisterSprites : RackPicture, IShowsPiece
{
    public SceneObject Numbers = null!;
    public SceneObject Storm = null!;

    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceTwister twister) return;
        foreach (var number in Numbers.Children) number.IsActive = number.Name == $"number{twister.CountdownNumber}";
        Storm.IsActive = twister.IsRaging;
    }
}
