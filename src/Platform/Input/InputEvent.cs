using System.Numerics;

namespace Stage;

public enum InputEventKind
{
    /// <summary>A finger is at that place.</summary>
    Move,
    Press,
    Release,

    /// <summary>The wheel turned by Position; up and right are above 0, a notch is 1.</summary>
    Wheel,
    KeyDown,

    /// <summary>The key is held for so long that it counts again.</summary>
    KeyRepeat,
    KeyUp,

    /// <summary>The player typed a letter.</summary>
    Letter,
}

/// <summary>What a host tells the stage about mouse, touch screen and keyboard.</summary>
public readonly record struct InputEvent(InputEventKind Kind, int Finger = 0, Vector2 Position = default, Key Key = Key.None, int Letter = 0);
