using System.Numerics;

namespace Stage;

/// <summary>What points at the window: the mouse (0), or a finger on a touch screen. Places are pixels from the lower left.</summary>
public sealed class Finger
{
    internal Finger(int id) => Id = id;

    public int Id { get; }

    public bool IsMouse => Id == 0;

    public Vector2 Position { get; internal set; }

    /// <summary>Where it was in the last tick.</summary>
    public Vector2 PreviousPosition { get; internal set; }

    public Vector2 Delta => Position - PreviousPosition;

    /// <summary>It touches, or the mouse's main button is held.</summary>
    public bool IsDown { get; internal set; }

    /// <summary>Since the last tick.</summary>
    public bool WasPressed { get; internal set; }

    /// <summary>Since the last tick.</summary>
    public bool WasReleased { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Seconds of the stage's own time, which never stands still.</summary>
    public float PressTime { get; internal set; }
}
