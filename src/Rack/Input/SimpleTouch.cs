using System.Globalization;

namespace CoreRack;

/// <summary>Where the finger was at a step of the board.</summary>
public readonly record struct SimpleTouch(bool down, Vector2 positon, int frameCount)
{
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{(down ? "Down " : "  Up ")}({positon.X:F3}, {positon.Y:F3}) {frameCount}");
}
