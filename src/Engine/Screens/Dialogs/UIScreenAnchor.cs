/// <summary>A place on the screen.</summary>
public enum UIScreenAnchor
{
    Default = 0,
    None = 1,
    Center = 2,
    Top = 3,
    Right = 4,
    Bottom = 5,
    Left = 6,
    BottomOffScreen = 7,
    TopRight = 8,
}
