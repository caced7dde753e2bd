/// <summary>He stands on the ground, near what he speaks about, and before nothing that has to be seen.</summary>
/// <param name="Kept">What he may not hide, and how much it weighs.</param>
/// <param name="Thing">What he speaks about.</param>
/// <param name="Usual">Where he stands when that isn't seen.</param>
/// <param name="Ground">The window's lower edge, or the edge of a sheet.</param>
/// <param name="Deepest">So far he may duck, as a part of his height: what is below the ground needs no room.</param>
internal sealed record StandingRoom(Rect Window, IReadOnlyList<(Rect Place, float Weight)> Kept, Rect? Thing, float Usual, float Ground, float Deepest)
{
    private const float Air = 10, Step = 10;

    /// <summary>Parts of a figure's height: how wide it is, and how far its words may hang at its side.</summary>
    private const float Breadth = .85f, Lean = .28f;

    /// <summary>For so many square units more that are seen he goes a step further, or ducks.</summary>
    private const float Far = 6, Low = 12;

    /// <param name="words">With the air below them.</param>
    public StandingPlace Find(float height, Vector2 words)
    {
        var best = new StandingPlace(new(Usual, Ground), 0, float.MaxValue);
        foreach (var aside in (ReadOnlySpan<float>)[0, -height * Lean, height * Lean])
        {
            var (left, right) = Reach(aside, height, words);
            for (var x = Window.Left + Air - left; x <= Window.Right - Air - right; x += Step)
                for (var step = 0; step <= (Deepest > 0 ? 4 : 0); step++)
                {
                    var place = new StandingPlace(new(x, Ground - height * Deepest * step / 4), aside, 0);
                    var cost = CostOf(place, height, words, best.Cost);
                    if (cost < best.Cost) best = place with { Cost = cost };
                }
        }

        return best;
    }

    /// <param name="most">Whoever looks for less needs no more than that.</param>
    public float CostOf(StandingPlace place, float height, Vector2 words, float most = float.MaxValue)
    {
        var (feet, (left, right)) = (place.Feet, Reach(place.Aside, height, words));
        var (body, paper) = (
            new Rect(feet.X - height * Breadth / 2, feet.Y, height * Breadth, height),
            new Rect(feet.X + place.Aside - words.X / 2, feet.Y + height, words.X, words.Y));
        var way = Thing is { } thing ? MathF.Max(0, MathF.Max(thing.Left - (feet.X + right), feet.X + left - thing.Right)) : MathF.Abs(feet.X - Usual);
        var cost = way * Far + (Ground - feet.Y) * Low + MathF.Max(0, paper.Top - Window.Top + Air) * paper.Width;
        for (var i = 0; i < Kept.Count && cost < most; i++)
            cost += (Area(Kept[i].Place.Intersect(body)) + Area(Kept[i].Place.Intersect(paper))) * Kept[i].Weight;
        return cost;

        static float Area(Rect hidden) => hidden.Width * hidden.Height;
    }

    private static (float Left, float Right) Reach(float aside, float height, Vector2 words) =>
        (MathF.Min(-height * Breadth / 2, aside - words.X / 2), MathF.Max(height * Breadth / 2, aside + words.X / 2));
}
