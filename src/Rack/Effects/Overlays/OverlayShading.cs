namespace CoreRack;

/// <summary>
/// What a skin over cells looks like: its ground repeats from cell to cell, it has a soft dark rim, and where the mesh's alpha falls below a half it ends.
/// Its numbers have names.
/// </summary>
internal static class OverlayShading
{
    private const int PictureSlot = 1;
    private const int ScreenSlot = 5;
    private const int InkSlot = 6;

    private static readonly Dictionary<string, (int Slot, int Part)> _numbers = new()
    {
        ["_FadeAlpha"] = (3, 0), ["_Alpha"] = (3, 0), ["_Noise"] = (3, 1),
    };

    private static readonly Dictionary<string, int> _vectors = new() { ["_ClipCenter"] = 0, ["_ClipInverseSize"] = 7, ["_MainTex_ST"] = 2, ["_Color"] = 4 };

    private static readonly Shading _shading = new("skin over cells", """
        vec2 seen = gl_FragCoord.xy / values[5].xy * 2.0 - 1.0;
        if (any(greaterThan(abs(seen - values[0].xy) * values[7].xy, vec2(1.0)))) return vec4(0.0);
        vec2 wave = values[3].y * 0.06 * vec2(sin(uv2.y * 5.0 + uv2.x * 1.7), cos(uv2.x * 4.3 - uv2.y * 1.3));
        float cover = color.a + dot(wave, vec2(1.0));
        float body = smoothstep(0.42, 0.52, cover);
        if (body <= 0.0) return vec4(0.0);
        float strength = body * values[3].x * values[4].a;
        if (values[1].z == 0.0) return vec4(values[6].rgb * values[4].rgb, 1.0) * (strength * values[6].a);
        vec2 place = (uv2 + wave) * values[2].xy + values[2].zw;
        vec2 inside = fract(place);
        vec4 ground = textureGrad(page, values[1].xy + inside * values[1].zw, dFdx(place) * values[1].zw, dFdy(place) * values[1].zw);
        float rim = 1.0 - smoothstep(0.56, 0.80, cover);
        vec3 paint = mix(ground.rgb, values[6].rgb, rim * values[6].a);
        return vec4(paint * values[4].rgb, 1.0) * strength;
        """);

    /// <summary>The ink is the colour of its rim, and how much of it is seen; without a picture it is that of all.</summary>
    public static Material Create(Picture? picture, Color ink)
    {
        var material = new Material(picture) { Shading = _shading };
        if (picture != null)
        {
            var half = new Vector2(0.5f / picture.Page.Width, 0.5f / picture.Page.Height);
            material.Values[PictureSlot] = new Vector4(
                picture.U0 + half.X, picture.V0 + half.Y, picture.U1 - picture.U0 - 2 * half.X, picture.V1 - picture.V0 - 2 * half.Y);
        }

        SetVector(material, "_MainTex_ST", new Vector4(1, 1, 0, 0));
        SetVector(material, "_Color", Vector4.One);
        SetVector(material, "_ClipInverseSize", new Vector4(1, 1, 0, 0));
        SetNumber(material, "_FadeAlpha", 1);
        material.Values[InkSlot] = ink;
        UseScreen(material);
        return material;
    }

    public static void UseScreen(Material material) => material.Values[ScreenSlot] = new Vector4(Screen.Width, Screen.Height, 0, 0);

    public static void SetVector(Material material, string name, Vector4 value) => material.Values[_vectors[name]] = value;

    public static void SetNumber(Material material, string name, float value)
    {
        var (slot, part) = _numbers[name];
        material.Values[slot][part] = value;
    }
}
