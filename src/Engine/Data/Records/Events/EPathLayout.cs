/// <summary>Where a path runs on the hill.</summary>
public enum EPathLayout
{
    NONE = 0,
    BOTTOM = 1,
    MIDDLE = 2,
    TOP = 3,
}
