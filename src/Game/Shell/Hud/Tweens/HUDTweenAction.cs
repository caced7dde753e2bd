public enum HUDTweenAction
{
    /// <summary>The parts give way.</summary>
    Tween = 0,

    /// <summary>They come back.</summary>
    Reset = 1,
}
