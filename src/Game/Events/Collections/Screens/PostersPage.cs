using static Stage.Ui;

/// <summary>Where one has been, or will be soon.</summary>
internal static class PostersPage
{
    private static (float X, float Y)[] _places = [(231, 268), (385, 268), (539, 268), (727, 268), (881, 268), (1035, 268)];

    public static Element Fill(Element page)
    {
        var (posters, level) = (TravelPosterManager.Instance, GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0);
        foreach (var (poster, (x, y)) in TravelPosterManager.Posters.Zip(_places))
        {
            var isSeen = posters.OrNull()?.HasSeenPosterForZone(poster.zoneNumber) == true || level > poster.maxLevel;
            page = page.Over(0, 0, Icon(poster.assetPath, 202).With<PictureWidget>(look => look.Alpha = isSeen ? 1 : .3f), x, y + 40)
                .Over(0, 0, Text(isSeen ? QLoc.T("Dialogs", poster.assetPath + "_name") : "", TextStyle.Note).Sized(144, 90), x, y + 204);
        }

        return page.Over(0, 0, Text(QLoc.T("Dialogs", "Collections_Posters_Subtitle"), TextStyle.Note).Sized(430, 46), 385, 620);
    }
}
