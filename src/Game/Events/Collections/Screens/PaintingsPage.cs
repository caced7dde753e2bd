using static Stage.Ui;

/// <summary>Paintings whole, in pieces, and still drawn. A whole one can be looked at.</summary>
internal static class PaintingsPage
{
    private const int Pieces = 4;
    private const float Width = 190;

    private static (float X, float Y)[] _places = [(266, 250), (492, 250), (266, 472), (492, 472), (778, 250), (1004, 250), (778, 472), (1004, 472)];

    /// <param name="known">How many whole ones he has seen here.</param>
    public static Element Fill(Element page, int known)
    {
        var whole = DailyBonusManagerV3.Instance.OrNull()?.PaintingNumber ?? 0;
        var pieces = DailyBonusManagerV3.Instance.OrNull()?.PaintingPiecesCollected ?? 0;
        var first = Math.Max(0, Math.Min(whole, CollectionsManager.All(CollectionsManager.Paintings).Count - 1)) / _places.Length * _places.Length;
        foreach (var ((painting, number), (x, y)) in CollectionsManager.All(CollectionsManager.Paintings).Select((painting, number) => (painting.ThumbnailImagePath, number)).Skip(first).Zip(_places))
        {
            var own = number < whole ? Pieces : number == whole ? Math.Min(pieces, Pieces - 1) : 0;
            var name = QLoc.T("Dialogs", painting + "_name");
            var hung = PaintingView.Layout(painting, own, Width);
            if (number < whole) hung = hung.AsButton().Named(painting).OnClick(() => Dialogs.OpenOnce(new PaintingDialog(number)));
            page = page.Over(0, 0, CollectionsMainViewModel.MarkNew(hung, number < whole && number >= known), x, y)
                .Over(0, 0, Text(own is 0 or Pieces ? name : $"{name}, {QLoc.T2("Dialogs", "Collections_Pieces", "num", own, "total", Pieces)}", TextStyle.Note).Sized(Width + 26, 46), x, y + 100);
        }

        return page.Over(0, 0, Text(QLoc.T("Dialogs", "Collections_Paintings_Subtitle"), TextStyle.Note).Sized(430, 46), 374, 620);
    }
}
