using static Stage.Ui;

/// <summary>
/// On the left the painting that comes together now, large; on the right all there are: the player's own, and how the others will look. A whole one
/// can be looked at.
/// </summary>
internal static class PaintingsPage
{
    private const int Pieces = 4;
    private const int InView = 8;
    private const float LargeWidth = 390;
    private const float Width = 114; // names of two lines have room below
    private const float Left = 374;

    /// <param name="known">How many whole ones he has seen here.</param>
    public static Element Fill(Element page, int known)
    {
        var paintings = CollectionsManager.All(CollectionsManager.Paintings);
        if (paintings.Count == 0) return page;
        var whole = DailyBonusManagerV3.Instance.OrNull()?.PaintingNumber ?? 0;
        var now = Math.Clamp(whole, 0, paintings.Count - 1);
        var pieces = now < whole ? Pieces : Math.Min(DailyBonusManagerV3.Instance.OrNull()?.PaintingPiecesCollected ?? 0, Pieces - 1);
        page = page.Over(0, 0, Text(NameOf(now), TextStyle.Headline.Sized(27)).Sized(LargeWidth, 36), Left, 190)
            .Over(0, 0, PaintingView.Layout(paintings[now].ThumbnailImagePath, pieces, LargeWidth), Left, 356)
            .Over(0, 0, pieces == Pieces ? Space(0) : Chip("white", Say("Collections_Pieces", "num", pieces, "total", Pieces), "", 32), Left, 516)
            .Over(0, 0, Text(Say("Collections_Paintings_Subtitle")).Sized(LargeWidth, 56), Left, 574);
        var first = now / InView * InView;
        for (var number = first; number < Math.Min(first + InView, paintings.Count); number++)
        {
            var (own, painting) = (number < whole, paintings[number].ThumbnailImagePath);
            var (x, y) = (788 + number % 2 * 208, 192 + (number - first) / 2 * 121);
            var hung = own ? PaintingView.Layout(painting, Pieces, Width) : PaintingView.ToCome(painting, Width);
            if (own) hung = hung.AsButton().Named(painting).OnClick(Look(number));
            page = page.Over(0, 0, CollectionsMainViewModel.MarkNew(hung, own && number >= known), x, y)
                .Over(0, 0, Text(NameOf(number), TextStyle.Note.Sized(17.5f)).Sized(206, 46), x, y + 60);
        }

        return page;

        string NameOf(int number) => Say(paintings[number].ThumbnailImagePath + "_name");
        static Action Look(int number) => () => Dialogs.OpenOnce(new PaintingDialog(number));
    }

    private static string Say(string key, params object?[] values) => QLoc.T2("Dialogs", key, values);
}
