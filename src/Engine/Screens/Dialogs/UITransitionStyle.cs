public enum UITransitionStyle
{
    Default = 0,
    Scale = 1,
    Slide = 2,
}
