using Stage;

namespace TinyTweenSystem;

/// <summary>Never goes beyond its colour, also with an ease that swings.</summary>
public sealed class TinyTweenMaterialColor(Material material, float period, Color toColor, TinyTweenEaseType easeType)
    : TinyTweenMaterial(material, period, TinyTweenType.MaterialColor, easeType)
{
    private Color _startColor;

    protected override void SetupStartValue() => _startColor = Material.Color;

    protected override void Update() => Material.Color = Color.Lerp(_startColor, toColor, EasedProgress);
}
