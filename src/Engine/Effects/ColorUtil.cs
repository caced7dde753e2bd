/// <summary>Colours by which a developer tells things apart. Nothing here needs them yet.</summary>
public static class ColorUtil
{
    private static Xorshift1024Star? _random;

    /// <summary>A pure colour from anywhere on the colour wheel. The index has no part in it.</summary>
    public static Color RandomColor(int index)
    {
        _random ??= new Xorshift1024Star(0);
        var place = _random.Range(0, 256) * 3;
        return place switch
        {
            < 256 => new Color((255 - place) / 255f, place / 255f, 0),
            < 511 => new Color(0, (510 - place) / 255f, (place - 255) / 255f),
            _ => new Color((place - 510) / 255f, 0, (765 - place) / 255f),
        };
    }
}
