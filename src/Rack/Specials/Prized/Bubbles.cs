namespace CoreRack;

/// <summary>The bubbles around prized fruit: they come with sparks, wobble, and go along with the player's line to its end.</summary>
[ShownOnBoard]
public sealed class Bubbles : RackPicture
{
    private const float Seconds = 1;
    private const float SizeWithout = 0.8f;
    private const float SizeOfWide = 1.2f;

    private static readonly Vector3 _behindPicture = new(0, 0, 0.3f);

    /// <summary>What the pieces of the line look like when there is none.</summary>
    private readonly Dictionary<RackPiece, Picture?> _own = [];

    protected override void OnCreated()
    {
        rack.Signs.BubbleFormed += Show;
        rack.Signs.BurstForeseen += Foresee;
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is RackPiecePrizedFruit prized) Show(prized);
    }

    private void Show(RackPiecePrizedFruit piece)
    {
        if (piece.fruit.OrNull() is not { } fruit) return;
        if (piece.ComesWobbling && Templates.Find("RackArt/RackItem_PrizedFruit_Wobble") is { } wobble) fruit.ChildFxList.OrNull()?.AddTemplateObject(wobble);
        if (!rack.GameStarted
            || fruit.SpriteChild.OrNull() is not { } picture
            || View.OrNull() is not { } view
            || view.SelectionHighlight?.GetRackItemSelectedPreExplosionTemplate()?.Copy(picture) is not { } sparkle)
            return;
        sparkle.LocalPosition = _behindPicture;
        view.Particle.OrNull()?.Play("", picture, sparkle);
        sparkle.DestroyAfter(Seconds);
    }

    private void Foresee(RackPiece piece, int size)
    {
        if (piece.fruit.OrNull() is not { } fruit || !fruit.RootSpriteRenderer.Exists())
        {
            _own.Remove(piece);
            return;
        }

        _own.TryAdd(piece, fruit.RootSpriteRenderer.Picture);
        switch (size)
        {
            case 0:
                _own.Remove(piece, out var own);
                fruit.RootSpriteRenderer.Picture = own;
                fruit.FitScale();
                break;
            case RackPiecePrizedFruit.NoExplosion:
                fruit.WearColor(piece.FoodIndex);
                fruit.SetSize(SizeWithout);
                break;
            default:
                fruit.WearColor(piece.FoodIndex, RackPiece.SpecialType.PrizedFruit);
                fruit.SetSize(size > RackPiecePrizedFruit.StandardSize ? SizeOfWide : 1);
                break;
        }
    }
}
