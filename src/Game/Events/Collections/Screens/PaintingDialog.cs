/*
 * Shows one painting large with its name, text and number, and arrows to its neighbours. Layout
 * keeps the empty body; Show, first called from Setup, fills it from _shown, and each arrow
 * changes _shown and calls Show again.
 */
using static Stage.Ui;

/// <summary>A painting large, with what there is to say about it, and a way to the others that are whole.</summary>
/// <param name="number">In the album, from 0.</param>
public sealed class PaintingDialog(int number) : ModalDialog, IHasLayout
{
    private int _shown = number;
    private SceneObject _body = null!;

    public static PaintingDialog Example => new(0);

    /// <summary>
    /// Never below 1, so the note reads 1/1 even without a collected painting.
    /// </summary>
    private static int Count => Math.Max(1, CollectionsManager.Instance.OrNull()?.GetCollected(CollectionsManager.Paintings).Count ?? 0);

    public Element Layout() => Dialog("violet", Say("Collections_Tab_Paintings"), Column(12).Named("Body").Do(body => _body = body), 760).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Show();
    }

    private void Show()
    {
        _body.DestroyChildren();
        var painting = CollectionsManager.All(CollectionsManager.Paintings)[_shown].ThumbnailImagePath;
        Space(660, 20).Build(_body);
        Row(20, Arrow("left", -1), PaintingView.Layout(painting, 4, 480), Arrow("right", 1)).Build(_body);
        Space(0, 8).Build(_body);
        Text(Say(painting + "_name"), TextStyle.Headline).Build(_body);
        Text(Say(painting + "_description")).Shape(static box => box.MostWidth = 560).Build(_body);
        Text($"{_shown + 1}/{Count}", TextStyle.Note).Build(_body);
    }

    /// <summary>
    /// At either end an empty space as wide as the button keeps the painting from shifting. With
    /// three paintings and _shown at 2, a step right gives 3, so no arrow appears.
    /// </summary>
    private Element Arrow(string side, int step) => _shown + step < 0 || _shown + step >= Count ? Space(54, 54)
        : Press("round-white", Mark($"arrow-{side}", 26, TextStyle.Ink), 54).Named(side).OnClick(() =>
        {
            _shown += step;
            Show();
        });
}
