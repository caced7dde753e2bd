namespace CoreRack;

/// <summary>Who runs along a way looks to where he is going.</summary>
public sealed class RunnerSprites : RackPicture, IShowsPiece
{
    public SceneObject Body = null!;

    public void Show(RackPiece piece)
    {
        if (piece is RackPiecePath runner) Body.LocalScale = Body.LocalScale with { X = runner.Looks };
    }
}
