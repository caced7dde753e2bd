using System.Numerics;

namespace Stage;

/// <summary>
/// What surfaces are made of. Several renderers may share one: a change then shows on all of them. A plain one doesn't break batches; one
/// with a shading of its own does.
/// </summary>
public sealed class Material
{
    private Vector4[] _values = new Vector4[8];

    public Material(Picture? picture = null) => Picture = picture;

    public string Name { get; set; } = "";

    /// <summary>What a mesh shows; a sprite brings its own.</summary>
    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Added to a mesh's places on the picture, after <see cref="Scale"/>. Goes round only on a page that repeats.</summary>
    public Vector2 Offset { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>1 adds light to what lies below, 0 covers it.</summary>
    public float Glow { get; set; }

    public Shading? Shading { get; set; }

    /// <summary>The numbers that the shading reads, eight times four.</summary>
    public Span<Vector4> Values => _values;

    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy._values = [.. _values];
        return copy;
    }
}
