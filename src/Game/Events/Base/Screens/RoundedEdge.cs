/// <summary>Lies over a window with square corners and makes them round, with a line of ink around it. What is in the window may move as it likes.</summary>
public sealed class RoundedEdge : Widget
{
    /// <summary>That of the sheets.</summary>
    public static readonly Color Paper = Color.Hex("F6EAD1");

    private const float Radius = 16;
    private const string Blank = "pill"; // any picture will do: nothing of it is seen

    private static readonly Shading _edge = new("rounded edge", """
        vec2 size = values[1].xy;
        vec2 at = (uv - values[0].xy) / values[0].zw * size;
        vec2 corner = abs(at - size * 0.5) - size * 0.5 + values[1].z;
        float outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - values[1].z;
        float paper = clamp(outside + 0.5, 0.0, 1.0);
        float seen = max(smoothstep(-2.8, -1.2, outside) * 0.75, paper) * color.a;
        return vec4(mix(vec3(0.62, 0.47, 0.33), color.rgb, paper) * seen, seen);
        """);

    private Picture? _blank;

    public RoundedEdge() => Material = new Material { Shading = _edge };

    protected override void Draw(Painter painter)
    {
        if (FinalAlpha < .002f) return;
        _blank ??= PictureAtlas.Find(Blank);
        Material!.Values[0] = new(_blank.U0, _blank.V0, _blank.U1 - _blank.U0, _blank.V1 - _blank.V0);
        Material.Values[1] = new(Width, Height, Radius, 0);
        painter.DrawQuad(_blank.Page, LocalRect, _blank.U0, _blank.V0, _blank.U1, _blank.V1, Color.Fade(FinalAlpha));
    }
}
