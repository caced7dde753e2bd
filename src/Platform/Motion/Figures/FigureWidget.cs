using System.Numerics;

namespace Stage;

/// <summary>A figure on a screen: it stands in the middle of the widget's lower edge and is as high as the widget.</summary>
public sealed class FigureWidget : Widget
{
    private Puppet? _puppet;

    /// <summary>As in <see cref="Puppet.Find"/>.</summary>
    public string Figure
    {
        get => _puppet?.Name ?? "";
        set => _puppet = Puppet.Find(value);
    }

    public Puppet? Puppet => _puppet;

    /// <summary>It moves even while the game's time stands still.</summary>
    public bool IsUnscaled { get; set; }

    protected internal override void OnFrame() => _puppet?.Step(IsUnscaled ? StageClock.UnscaledDelta : StageClock.Delta);

    protected internal override void Draw(Painter painter)
    {
        if (_puppet == null || FinalAlpha < .002f) return;
        var area = LocalRect;
        _puppet.Draw(painter, Matrix4x4.CreateTranslation(area.Center.X, area.Y, 0) * Object.WorldMatrix, area.Height / _puppet.Height);
    }
}
