namespace CoreRack;

/// <summary>Builds the characters beside a level from their description.</summary>
public static class VignetteFactory
{
    public static void CreateAvatarVignette(byte[] description, SceneObject parent) { }
}
