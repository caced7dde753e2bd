using System.Globalization;
using System.Numerics;

namespace Stage;

/// <summary>Red, green, blue and alpha from 0 to 1, alpha not multiplied in. Alpha 1 covers, 0 is not seen.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>"F7ECD6" or, with alpha, "F7ECD680".</summary>
    public static Color Hex(string digits)
    {
        var value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (digits.Length == 6) value = value << 8 | 255;
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    /// <summary>The same colour, seen that much less.</summary>
    public Color Fade(float alpha) => this with { A = A * alpha };

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float share)
    {
        var s = Math.Clamp(share, 0, 1);
        return new(from.R + (to.R - from.R) * s, from.G + (to.G - from.G) * s, from.B + (to.B - from.B) * s, from.A + (to.A - from.A) * s);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color operator *(Color a, float by) => new(a.R * by, a.G * by, a.B * by, a.A * by);

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);

    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>
    /// As the graphics card wants it: premultiplied, 8 bits each, red lowest. What glows keeps its light and gives up its alpha, and so adds
    /// to what lies below it.
    /// </summary>
    internal static uint Pack(Vector4 color, float glow)
    {
        var alpha = Math.Clamp(color.W, 0, 1);
        var light = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * alpha;
        light.W = alpha * (1 - glow);
        light = light * 255 + new Vector4(.5f);
        return (uint)light.X | (uint)light.Y << 8 | (uint)light.Z << 16 | (uint)light.W << 24;
    }
}
