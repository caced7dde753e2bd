namespace CoreRack;

/// <summary>A crate that has come to its place shakes its neighbours, once.</summary>
public sealed class FruitDragger : RackPicture
{
    private bool _landed;

    protected override void OnFirstRun()
    {
        if (Object.GetOwner<Fruit>() is { } fruit) fruit.Present += OnPresent;
    }

    private void OnPresent(Fruit fruit)
    {
        if (_landed) return;
        _landed = true;
        FruitBarrel.ShakeNeighbors(rack, fruit);
    }
}
