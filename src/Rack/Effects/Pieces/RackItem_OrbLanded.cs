using System.Collections;

namespace CoreRack;

/// <summary>Something special has landed on the piece: it swells, and its neighbours feel it.</summary>
public sealed class RackItem_OrbLanded : RackPart
{
    private const float TicksPerSecond = 60;

    private Fruit? _fruit;

    protected override void OnFirstRun()
    {
        _fruit = Object.Parent.OrNull()?.Get<Fruit>();
        if (_fruit.Exists()) StartRoutine(Pulse(_fruit));
    }

    private IEnumerator Pulse(Fruit fruit)
    {
        var duration = JXProtoDatabase.GetSetting("Orchel_OrbLanded_ScaleDuration") / TicksPerSecond;
        var untilShake = MathF.Min(JXProtoDatabase.GetSetting("Orchel_OrbLanded_StartSpringTime") / TicksPerSecond, duration);
        if (!IsSimulating)
        {
            var largest = new Vector3(JXProtoDatabase.GetSetting("Orchel_OrbLanded_Scale"));
            Object.ScaleAlong([largest, Vector3.One], duration).With(Ease.OutCubic);
        }

        yield return new WaitForSeconds(untilShake);
        rack.RackView.OrNull()?.FruitEffects.OrNull()?.RackSpringShake(fruit.Position, FruitEffects.ShakeStyle.Selection);
        if (duration > untilShake) yield return new WaitForSeconds(duration - untilShake);
        Destroy();
    }
}
