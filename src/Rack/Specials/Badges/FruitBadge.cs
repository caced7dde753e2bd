namespace CoreRack;

/// <summary>A sort of badge that lies on fruit, and how much of it a board has.</summary>
/// <param name="Identifier">Tells it from the badges of others.</param>
/// <param name="Template">What hangs on the fruit: a <see cref="RackAddon2DSpriteBadge"/>.</param>
/// <param name="Least">With fewer of them on the board each new fruit brings one.</param>
/// <param name="Most">With so many on the board none does.</param>
/// <param name="Chance">That new fruit brings one in between, from 0 to 1.</param>
public sealed record FruitBadge(string Identifier, string Template, int Least, int Most, float Chance, int MostInLevel = int.MaxValue)
{
    /// <summary>In place of the template's own picture.</summary>
    public Func<Picture?>? Picture { get; init; }
}
