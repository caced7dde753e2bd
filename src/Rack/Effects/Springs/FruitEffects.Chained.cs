namespace CoreRack;

/// <summary>Unrest that a piece carries with itself.</summary>
public sealed partial class FruitEffects
{
    /// <summary>One that has it already begins anew.</summary>
    public static void AddTornadoShake(Fruit? fruit)
    {
        if (!CanCarry(fruit, out var effects)) return;
        if (effects.Find<EffectTornadoShake>() is { } present) present.RestartShake(fruit);
        else effects.Add<EffectTornadoShake>().StartScreenShaker(fruit, EffectTornadoShake.DEFAULT_INTENSITY, EffectTornadoShake.DEFAULT_FREQUENCY);
    }

    public static void AddRattle(Fruit? fruit)
    {
        if (!CanCarry(fruit, out var effects)) return;
        if (effects.Find<EffectRattle>() is { } present) present.RestartRattle();
        else effects.Add<EffectRattle>();
    }

    private static bool CanCarry(
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Fruit? fruit,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out ChildFxList? effects)
    {
        effects = fruit.Exists() && fruit.Piece is { ClaimedBySuperLevel: < 1 } ? fruit.ChildFxList.OrNull() : null;
        return effects.Exists();
    }
}
