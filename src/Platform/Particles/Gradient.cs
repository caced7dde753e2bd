using System.Numerics;

namespace Stage;

/// <summary>A colour that changes along keys.</summary>
public sealed class Gradient(params (float Time, Color Color)[] keys)
{
    public IReadOnlyList<(float Time, Color Color)> Keys => keys;

    /// <summary>White that appears until the first time and vanishes from the second one on; both from 0 to 1.</summary>
    public static Gradient Fade(float appeared, float vanishes = 1) =>
        new((0, appeared > 0 ? Color.White.WithAlpha(0) : Color.White), (appeared, Color.White), (vanishes, Color.White), (1, Color.White.WithAlpha(0)));

    public Color At(float time)
    {
        if (keys.Length == 0) return Color.White;
        for (var i = 0; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            if (i == 0) return keys[0].Color;
            var (from, to) = (keys[i - 1], keys[i]);
            return Vector4.Lerp(from.Color, to.Color, (time - from.Time) / MathF.Max(to.Time - from.Time, 1e-6f));
        }

        return keys[^1].Color;
    }
}
