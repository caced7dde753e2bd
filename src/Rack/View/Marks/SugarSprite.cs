namespace CoreRack;

/// <summary>Lies over a fruit that carries sugar, until somebody takes it.</summary>
public sealed class SugarSprite : Component
{
    public const string Template = BoardArt.Folder + "SugarMark";

    public static readonly Vector3 Place = new(0, 0, -0.002f);
}
