using System.Numerics;

namespace Stage;

/// <summary>Puts all that lies below it out of focus and into evening light, least in the middle. It covers the window, whatever its own size.</summary>
public sealed class Veil : Widget
{
    /// <summary>In units of the screen.</summary>
    private const float Softness = 2.5f;

    private static readonly Shading Evening = new("veil", """
        vec4 sum = texel * 0.16;
        for (int i = 0; i < 8; i++)
        {
            vec2 way = vec2(cos(float(i) * 0.7854), sin(float(i) * 0.7854)) * values[0].xy;
            sum += texture(page, uv + way) * 0.08 + texture(page, uv + way * 2.0) * 0.025;
        }

        float far = min(1.0, length((uv - vec2(0.5, 0.53)) * values[0].zw));
        vec3 veil = mix(vec3(0.235, 0.216, 0.4), vec3(0.165, 0.149, 0.314), far);
        return vec4(mix(sum.rgb, veil, mix(0.5, 0.78, far)), 1.0) * color.a;
        """);

    public Veil()
    {
        Material = new Material { Shading = Evening };
        IsClipped = false;
    }

    protected internal override void Draw(Painter painter)
    {
        if (FinalAlpha < .002f) return;
        var size = UiRoot.ScreenSize;
        Material!.Values[0] = new(Softness / size.X, Softness / size.Y, size.X / 760, size.Y / 760);
        var window = painter.Camera.Viewport;
        painter.PlaceOnWindow();
        painter.DrawQuad(Drawing.PictureSoFar.Page, window, window.X, window.Top, window.Right, window.Y, Color.White);
    }
}
