using System.Runtime.CompilerServices;

/// <summary>
/// Fades all widgets below its object together; groups within groups fade them further. From then on the group owns their alphas: whoever
/// wants one of them fainter says so with <see cref="SetAlpha"/>.
/// </summary>
public sealed class FadeGroup : Component
{
    private static ConditionalWeakTable<Widget, StrongBox<float>> _newAlpha = [];
    private static ConditionalWeakTable<Widget, StrongBox<float>> _oldAlpha = [];

    /// <summary>Moved by animations.</summary>
    public float AnimatedAlpha { get; set; } = 1;

    /// <summary>Set by whoever shows and hides the group.</summary>
    public float Alpha { get; set; } = 1;

    public static void SetAlpha(Widget widget, float alpha) => _newAlpha.AddOrUpdate(widget, new(alpha));

    public static void ClearAlpha() => _newAlpha.Clear();

    protected override void OnLateFrame() => Fade(Object, AnimatedAlpha * Alpha);

    /// <summary>Widgets below widgets fade with them anyway, so each factor is used once on the way down.</summary>
    private void Fade(SceneObject thing, float factor)
    {
        if (thing.Get<Widget>() is { } widget)
        {
            var own = _oldAlpha.GetValue(widget, static widget => new(widget.Alpha)).Value;
            widget.Alpha = factor * own * (_newAlpha.TryGetValue(widget, out var wanted) ? wanted.Value : 1);
            factor = 1;
        }

        foreach (var child in thing.Children)
        {
            if (!child.IsActive) continue;
            if (child.Get<FadeGroup>() is not { } inner)
            {
                Fade(child, factor);
                continue;
            }

            inner.IsEnabled = false; // the outermost one does it for all
            Fade(child, factor * inner.AnimatedAlpha * inner.Alpha);
        }
    }
}
