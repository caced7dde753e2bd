namespace CoreRack;

/// <summary>Sparks behind a fruit around which a bubble closes.</summary>
[ShownOnBoard]
public sealed class BubbleSparkles : RackPicture
{
    private const float Seconds = 1;

    private static readonly Vector3 _behindPicture = new(0, 0, 0.3f);

    protected override void OnCreated() => rack.Signs.BubbleFormed += Show;

    private void Show(RackPiece piece)
    {
        if (piece.fruit.OrNull()?.SpriteChild.OrNull() is not { } fruit || View.OrNull() is not { } view || view.SelectionHighlight?.GetRackItemSelectedPreExplosionTemplate()?.Copy(fruit) is not { } sparkle) return;
        sparkle.LocalPosition = _behindPicture;
        view.Particle.OrNull()?.Play("", fruit, sparkle);
        sparkle.DestroyAfter(Seconds);
    }
}
