using System.Numerics;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Keeps what stands below it clear of what the display has for itself, and as large as there is room for it.</summary>
public sealed class SafeAreaPanel : Component
{
    private Rect _safeArea;

    /// <summary>In units, all that stands below it.</summary>
    public Vector2 Needs { get; set; }

    protected override void OnCreated() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        if (_safeArea == Screen.SafeArea) return;
        _safeArea = Screen.SafeArea;
        var middle = (_safeArea.Center - Screen.Size / 2) * UiRoot.PixelSize;
        var room = _safeArea.Size * UiRoot.PixelSize / Needs;
        Object.LocalPosition = new(middle, 0);
        Object.LocalScale = new(MathF.Min(1, MathF.Min(room.X, room.Y)));
    }
}
