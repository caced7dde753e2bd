namespace CoreRack;

/// <summary>Gives a crate its own look, and lets it shake its neighbours when it has come to its place, once.</summary>
public sealed class FruitDragger : RackPicture
{
    private bool _landed;

    public void Init()
    {
        if (Get<Fruit>() is not { } fruit) return;
        if (fruit.Piece is { } piece && JXAssetManager.LoadPrefab(RackPiece.GetLookPath("Dragger" + (piece.isPieceSuperCrate ? "Super" : "")))?.Copy() is { } crate)
        {
            var place = crate.LocalPosition;
            fruit.SetGraphicsChild(crate);
            crate.LocalPosition = place;
        }

        fruit.Present += OnPresent;
    }

    private void OnPresent(Fruit fruit)
    {
        if (_landed) return;
        _landed = true;
        FruitBarrel.ShakeNeighbors(rack, fruit);
    }
}
