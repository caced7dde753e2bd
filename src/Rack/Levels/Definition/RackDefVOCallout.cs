namespace CoreRack;

/// <summary>A voice that speaks up now and then while the level is played.</summary>
public sealed class RackDefVOCallout
{
    public string soundID = "";

    /// <summary>The shortest and the longest pause, in seconds.</summary>
    public Vector2 randomRange;
}
