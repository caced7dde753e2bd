using System.Numerics;
using static Stage.Ui;

/// <summary>An open box with the sweets that lie in it.</summary>
internal static class SweetBox
{
    private const float Painted = 236;
    private const float SweetSize = 44;
    private const float Drawn = .25f;

    /// <summary>Where a sweet lies, from the middle of the painted box.</summary>
    private static Vector2[] _places = [new(-66, -24), new(0, -24), new(66, -24), new(-66, 38), new(0, 38), new(66, 38)];

    /// <summary>How much there is to see of one that is being made: each course brings it nearer.</summary>
    public static float PartAfter(int courses) => Drawn + (1 - Drawn) * courses / Math.Max(1, EOCRecipeProgressManager.Tiers.Length);

    public static Element Layout(EOCBoxData box, float width, Func<EOCBoxItem, bool> isThere, Func<Element, EOCBoxItem, Element>? wrap = null)
    {
        var size = width / Painted;
        var open = Icon(box.Id, 176 * size);
        foreach (var sweet in EOCBoxManager.ItemsOf(box).Where(isThere))
        {
            var place = _places[sweet.PositionInBox] * size;
            var picture = Icon(sweet.Picture, SweetSize * size).Named(sweet.Id);
            open = open.Over(.5f, .5f, wrap?.Invoke(picture, sweet) ?? picture, place.X, place.Y);
        }

        return open;
    }
}
