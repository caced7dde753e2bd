/// <summary>A place with a light of its own.</summary>
public sealed class LightingControlNode : Component
{
    public Color lightColor = Color.White;
    public Color rimColor = Color.White;
}
