using System.Collections;

/// <summary>Says what a thing is while the mouse rests on it. Whoever presses it knows.</summary>
public abstract class HoverTip : JXTooltip, IWidgetEvents
{
    private const float Patience = .6f;
    private const float Width = 260;

    private readonly RoutineHandle _waiting = new();

    /// <summary>Empty when there is nothing to say now.</summary>
    protected abstract string Words { get; }

    public void OnHover(bool isOver)
    {
        _waiting.Stop();
        if (isOver) _waiting.Start(ShowSoon(), this);
        else Hide();
    }

    public void OnPress(bool isDown)
    {
        _waiting.Stop();
        Hide();
    }

    protected override void OnDisabled() => Hide();

    private IEnumerator ShowSoon()
    {
        yield return Wait.UnscaledSeconds(Patience);
        if (Words is { Length: > 0 } words)
            Show(Ui.Frame("tip", 16, 10, Ui.Text(words, TextStyle.Note with { Color = TextStyle.Cream }).Shape(static box => box.MostWidth = Width)));
    }
}
