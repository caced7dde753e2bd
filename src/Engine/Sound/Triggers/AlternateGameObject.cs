/// <summary>Another object that stands for this one's place.</summary>
public sealed class AlternateGameObject : Component
{
    public SceneObject? AltGameObject;
}
