using static Stage.Ui;

/// <summary>
/// The posters of all regions. One that the player hasn't seen yet is pale. New ones can come at any time, so they move together when there are many.
/// </summary>
internal static class PostersPage
{
    private const int InRow = 6;

    /// <summary>Three on each side of the fold.</summary>
    private static float[] _columns = [231, 385, 539, 727, 881, 1035];

    public static Element Fill(Element page)
    {
        var (manager, level) = (TravelPosterManager.Instance, GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0);
        var posters = TravelPosterManager.Posters.TakeLast(2 * InRow).ToArray();
        var (height, top, below, words) = posters.Length > InRow ? (118f, 236f, 90f, 52f) : (202f, 308f, 164f, 90f);
        foreach (var (i, poster) in posters.Index())
        {
            var isSeen = manager.OrNull()?.HasSeenPosterForZone(poster.zoneNumber) == true || level > poster.maxLevel;
            var (x, y) = (_columns[i % InRow], top + i / InRow * 204);
            page = page.Over(0, 0, Icon(poster.assetPath, height).With<PictureWidget>(look => look.Alpha = isSeen ? 1 : .3f), x, y)
                .Over(0, 0, Text(isSeen ? QLoc.T("Dialogs", poster.assetPath + "_name") : "", TextStyle.Note).Sized(144, words), x, y + below);
        }

        return page.Over(0, 0, Text(QLoc.T("Dialogs", "Collections_Posters_Subtitle"), TextStyle.Note).Sized(430, 46), 385, 620);
    }
}
