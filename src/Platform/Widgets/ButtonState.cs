namespace Stage;

public enum ButtonState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}
