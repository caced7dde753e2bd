namespace Stage;

/// <summary>
/// How the pixels of a surface get their colour, where a picture times a colour isn't enough. The source is the body of a GLSL function
/// <c>vec4 shade(vec4 texel, vec4 color, vec2 uv, vec2 uv2)</c> that returns a premultiplied colour; it may read <c>sampler2D page</c> and
/// <c>vec4 values[8]</c>, the material's numbers. A host without a window ignores it.
/// </summary>
public sealed record Shading(string Name, string Source);
