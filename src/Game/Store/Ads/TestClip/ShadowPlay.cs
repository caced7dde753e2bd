using System.Numerics;

/// <summary>What the garden cinema shows: one of the neighbours walks over the sheet, the cat behind, and they greet. The game's time is not theirs.</summary>
public sealed class ShadowPlay : Component
{
    private const float SecondsToWalk = 3.6f;
    private const float Way = 360;

    private static readonly Vector2 _sheet = new(434, 246);
    private static readonly Color _dark = Color.Hex("2A1F36");
    private static readonly (string Figure, float Height)[] _neighbours = [("marzel", 136), ("maneth", 146), ("strawick", 138), ("ferrick", 146)];

    private readonly List<(FigureWidget Shadow, float Goal)> _shadows = [];
    private float _played;

    public static Element Layout() => new Element("Sheet", static box => (box.FixedWidth, box.FixedHeight) = (_sheet.X, _sheet.Y))
        .Add<Panel>(static panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, _sheet))).Add<ShadowPlay>();

    protected override void OnCreated()
    {
        var (neighbour, height) = _neighbours[Random.Shared.Next(_neighbours.Length)];
        Enter(neighbour, height, 55);
        Enter("quince", 78, -75);
        Walk();
    }

    protected override void OnFrame()
    {
        _played += StageClock.UnscaledDelta;
        Walk();
    }

    private void Enter(string figure, float height, float goal)
    {
        var shadow = Object.AddChild(figure)
            .Add<FigureWidget>(widget => (widget.Figure, widget.Pivot, widget.Height, widget.IsUnscaled) = (figure, Pivot.Bottom, height, true));
        shadow.Puppet!.Tint = _dark;
        shadow.Puppet.Play("walk", true);
        _shadows.Add((shadow, goal));
    }

    private void Walk()
    {
        foreach (var (shadow, goal) in _shadows)
        {
            shadow.Object.LocalPosition = new(goal - Way * MathF.Max(0, 1 - _played / SecondsToWalk), 8 - _sheet.Y / 2, 0);
            if (_played >= SecondsToWalk && shadow.Puppet is { Move: "walk" } puppet) puppet.Play("wave");
        }
    }
}
