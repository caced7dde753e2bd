using System.Numerics;

namespace Stage;

public enum HoverStage
{
    None,
    Enter,
    Exit,
}

/// <summary>The mouse moved over the window without a button held, or left it.</summary>
public readonly record struct FingerHover(Finger Finger, Vector2 Position, HoverStage Stage);
