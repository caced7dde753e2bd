namespace ContentBuilder.Pictures;

/// <summary>A page and the places of the sprites on it.</summary>
public sealed class PackedPage
{
    private const int Largest = 4096;

    private PackedPage(int width, int height, Dictionary<Sprite, (int X, int Y)> places)
    {
        Width = width;
        Height = height;
        Places = places;
    }

    public int Width { get; }

    public int Height { get; }

    public Dictionary<Sprite, (int X, int Y)> Places { get; }

    /// <summary>Spreads sprites over as few pages as they need, the last of which is no larger than it must be.</summary>
    public static List<PackedPage> Pack(IEnumerable<Sprite> sprites)
    {
        var pages = new List<PackedPage>();
        Sprite[] left = [.. sprites.OrderByDescending(sprite => sprite.High).ThenByDescending(sprite => sprite.Wide)];
        while (left.Length > 0)
        {
            var page = Sizes(left.Sum(sprite => (long)sprite.Wide * sprite.High))
                .Select(size => Fill(size.Width, size.Height, left))
                .First(page => page.Places.Count == left.Length || page.Width == Largest && page.Height == Largest);
            pages.Add(page);
            left = [.. left.Where(sprite => !page.Places.ContainsKey(sprite))];
        }
        return pages;
    }

    public byte[] Draw()
    {
        var pixels = new byte[Width * Height * 4];
        Parallel.ForEach(Places, place => place.Key.Draw(pixels, Width, place.Value.X, place.Value.Y));
        return pixels;
    }

    /// <summary>Powers of two, the smallest first, from the one that could hold the area.</summary>
    private static IEnumerable<(int Width, int Height)> Sizes(long area)
    {
        for (int height = 64; height <= Largest; height *= 2)
            foreach (int width in new[] { height, height * 2 })
                if (width <= Largest && ((long)width * height >= area || height == Largest))
                    yield return (width, height);
    }

    private static PackedPage Fill(int width, int height, Sprite[] sprites)
    {
        var room = new Skyline(width, height);
        var places = new Dictionary<Sprite, (int X, int Y)>();
        foreach (var sprite in sprites)
            if (room.TryPlace(sprite.Wide, sprite.High, out int x, out int y))
                places[sprite] = (x + sprite.Bleeding, y + sprite.Bleeding);
        return new(width, height, places);
    }
}
