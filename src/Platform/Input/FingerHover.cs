using System.Numerics;

namespace Stage;

public enum HoverStage
{
    None,
    Enter,
    Exit,
}

/// <summary>The mouse began to move over the window without a button held, or was pressed after so many seconds.</summary>
public readonly record struct FingerHover(Finger Finger, Vector2 Position, HoverStage Stage, float Seconds);
