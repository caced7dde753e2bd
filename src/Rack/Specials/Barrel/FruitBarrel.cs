/*
 * Listens for the Present event of the fruit on its own object, and at the first one raises a
 * shake sign at the fruit's place and fires its animator's Spawn trigger.
 */
namespace CoreRack;

/// <summary>A barrel that has come to its place shakes its neighbours, once.</summary>
public sealed class FruitBarrel : RackPart
{
    private Fruit? _fruit;
    private bool _landed;

    protected override void OnFirstRun()
    {
        _fruit = Get<Fruit>();
        if (!_fruit.Exists()) return;
        _fruit.Present += OnPresent;
        // Fruit from a custom spawner only has its arrival particles stopped; it still shakes its
        // neighbours, because the subscription comes before this return.
        if (!_fruit.IsCascadingFromCustomSpawner) return;
        foreach (var particles in Object.AllBelow<ParticleSystem>(true))
            if (particles.Object.Name is "Spawn" or "MapNode_Activate") particles.Stop();
    }

    private void OnPresent(Fruit fruit)
    {
        if (_landed) return;
        _landed = true;
        ShakeNeighbors(rack, fruit);
        if (fruit.MyAnimator.Exists()) fruit.MyAnimator.SetTrigger("Spawn");
    }

    internal static void ShakeNeighbors(Rack rack, Fruit fruit)
    {
        var place = fruit.Object.LocalPosition;
        rack.Signs.RaiseShaken(new Vector2(place.X, place.Y), FruitEffects.ShakeStyle.NewPoweritem);
    }
}
