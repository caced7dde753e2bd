using System.Collections;

/// <summary>
/// Says what a thing is while the mouse rests on it, the keys have chosen it, or a finger stays on it. Whoever presses it knows.
/// </summary>
public abstract class HoverTip : JXTooltip, IWidgetEvents
{
    private const float Patience = .6f;
    private const float FingerComes = .05f;
    private const float ReadingSeconds = 1.4f;
    private const float SecondsForLetter = .025f;
    private const float Width = 260;

    private readonly RoutineHandle _waiting = new();
    private float _hoveredSince = float.PositiveInfinity;
    private bool _isHeld;

    /// <summary>Empty when there is nothing to say now.</summary>
    protected abstract string Words { get; }

    public void OnHover(bool isOver)
    {
        _hoveredSince = isOver ? StageClock.UnscaledNow : float.PositiveInfinity;
        if (!_isHeld) Turn(isOver ? ShowWhenMoved() : null);
    }

    public void OnSelect(bool isSelected) => Turn(isSelected && UiKeys.AreUsed ? ShowSoon() : null);

    public void OnPress(bool isDown)
    {
        if (!isDown && _isHeld)
        {
            _isHeld = false;
            _waiting.Start(HideWhenRead(), this);
            return;
        }

        Turn(null);
        // A finger is there at once; the mouse has come before it presses.
        if (isDown && !(StageClock.UnscaledNow - _hoveredSince > FingerComes)) _waiting.Start(ShowHeld(), this);
    }

    protected override void OnDisabled()
    {
        _isHeld = false;
        Hide();
    }

    private void Turn(IEnumerator? show)
    {
        _waiting.Stop();
        if (show != null) _waiting.Start(show, this);
        else Hide();
    }

    /// <summary>A mouse that only rests where it has opened the screen means nothing.</summary>
    private IEnumerator ShowWhenMoved()
    {
        while (UiPointer.IsAtLastClick) yield return null;
        yield return ShowSoon();
    }

    private IEnumerator ShowSoon()
    {
        yield return Wait.UnscaledSeconds(Patience);
        if (!UiPointer.IsDragging && Words is { Length: > 0 } words)
            Show(Ui.Frame("tip", 16, 10, Ui.Text(words, TextStyle.Note with { Color = TextStyle.Cream }).Shape(static box => box.MostWidth = Width)));
    }

    private IEnumerator ShowHeld()
    {
        yield return ShowSoon();
        if (IsShown) (_isHeld, UiPointer.Clicks) = (true, false);
    }

    private IEnumerator HideWhenRead()
    {
        yield return Wait.UnscaledSeconds(ReadingSeconds + SecondsForLetter * Words.Length);
        Hide();
    }
}
