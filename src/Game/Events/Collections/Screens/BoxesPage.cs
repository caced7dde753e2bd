/*
 * Fills the album's page of boxes: one box open on the left with its text and its reward or stamp,
 * and the lids of all boxes on the right. Fill only reads the box manager and lays out elements; a
 * click on a lid or on the choose button goes back through the show callback, which builds the
 * page anew. Switch changes the active box, after a question if there is progress. Sweets still in
 * the claim queue get a LandingSweet, which takes them off it.
 */
using static Stage.Ui;

/// <summary>Mirabelle's boxes: one lies open, all stand beside it. Whoever cooks can choose which one he fills.</summary>
internal static class BoxesPage
{
    private const float OpenWidth = 320;
    private const float Left = 374;

    /// <param name="known">How many full ones he has seen here.</param>
    /// <param name="shown">The one that he has chosen to look at; null for where something has just been made, or else the one that he fills.</param>
    /// <param name="show">Lays that one open; also after something has changed.</param>
    public static Element Fill(Element page, EndOfContentFeatureManager? recipes, int known, EOCBoxData? shown, Action<EOCBoxData> show)
    {
        // With no recipes or no boxes the page stays as it came, so the code below can count on
        // both.
        if (!recipes.Exists() || EOCBoxManager.Boxes.Count == 0) return page;
        var boxes = recipes.BoxManager;
        var landing = boxes.GetNextItemToClaim();
        // The player's own choice goes first, so that a redraw doesn't throw him back. Without
        // one, the box of a sweet waiting to land is opened, or else the active one.
        var box = shown ?? landing?.Box ?? boxes.GetActiveBox()!;
        // The active box and the opened box can differ: only the active one shows its unfinished
        // sweet and the gold chip.
        var isActive = box.Id == boxes.GetActiveBox()?.Id;
        page = page.Over(0, 0, Text(Say(box.Id + "_name"), TextStyle.Headline.Sized(27)), Left, 168)
            .Over(0, 0,
                SweetBox.Layout(box, OpenWidth, item =>
                    boxes.IsClaimed(item) || (isActive && item == boxes.ActiveItem), (picture, item) => Sweet(recipes, picture, item)),
                Left, 326)
            .Over(0, 0, Text(Say(boxes.IsComplete(box) ? box.Id + "_description" : "EOC_Box_Info_Body")).Sized(390, 56), Left, 494)
            .Over(0, 0, boxes.IsComplete(box) ? Icon("stamp", 70) : RewardCards.Row(recipes.GetRewardsForBox(), 42, 26), Left, 562)
            .Over(0, 0,
                isActive ? Chip("gold", Say("EOC_Box_Chosen"), "", 32)
                    : boxes.IsComplete(box) || recipes.State is not (RecipeState.Active or RecipeState.Cooldown) ? Space(0)
                    : Button("green", Say("EOC_Box_Choose"), 190, 44).Named("Choose").OnClick(() => Switch(recipes, box, show)), Left, 622);
        // GetCollected lists full boxes in album order, and those past the first known ones are
        // marked as new.
        string[] news = [.. CollectionsManager.Instance.OrNull()?.GetCollected(CollectionsManager.Boxes).Skip(known).Select(static full => full.Id) ?? []];
        foreach (var (other, i) in EOCBoxManager.Boxes.Select(static (other, i) => (other, i)))
        {
            // Two columns, filled row by row: the fourth lid, i = 3, lies at x = 782 + 220 = 1002
            // and y = 206 + 164 = 370.
            var (x, y, made) = (782 + i % 2 * 220, 206 + i / 2 * 164, boxes.GetTotalClaimedItems(other));
            // A lid is pale only while nothing in its box has been made and it isn't the active
            // one.
            var lid = Icon(other.Id + "-lid", 122).With<PictureWidget>(look => look.Alpha = made > 0 || other.Id == boxes.GetActiveBox()?.Id ? 1 : .55f);
            if (boxes.IsComplete(other)) lid = lid.Over(.78f, .75f, Icon("stamp", 62));
            page = page.Over(0, 0, CollectionsMainViewModel.MarkNew(lid.AsButton().Named(other.Id).OnClick(() => show(other)), news.Contains(other.Id)), x, y)
                .Over(0, 0,
                    boxes.IsComplete(other)
                        ? Space(0)
                        : Chip(other.Id == box.Id ? "gold" : "white", Say("CollectionFactor", "collected", made, "total", other.Items.Length), "", 26),
                    x, y + 62);
        }

        return page;
    }

    /// <summary>
    /// A click tells what it is. One that has just been made falls into its place; the one that he is making is paler, the less of it is done.
    /// </summary>
    private static Element Sweet(EndOfContentFeatureManager recipes, Element picture, EOCBoxItem item)
    {
        var boxes = recipes.BoxManager;
        var isMade = boxes.IsClaimed(item);
        // SweetBox only asks for unmade sweets when they are the active item, so the current
        // recipe's tier is the right measure here.
        if (!isMade) picture = picture.With<PictureWidget>(look => look.Alpha = SweetBox.PartAfter(recipes.RecipeProgressManager.CurrentTier));
        var state = boxes.StateOf(item);
        var date = JXTime.ToUniversalTime(state.ClaimedDate);
        var shown = GiftTip.Layout(picture, () =>
        {
            recipes.LogEOCDialogStats("end_of_content_progress", "click_chocolate");
            return Column(
                4, Text(item.Name, TextStyle.Body),
                Text(
                    isMade
                        ? Say("EOC_Box_Tooltip_TimesClaimed", "count", state.TimesClaimed)
                        : Say("EOC_Box_Tooltip_PercentageCompleted", "percent", state.PercentProgressed),
                    TextStyle.Note),
                isMade ? Text(Say("EOC_Box_Tooltip_LastDateClaimed", "year", date.Year, "month", date.Month, "day", date.Day), TextStyle.Note) : Space(0));
        });
        // The sweet lies one step higher so that it falls above its neighbours. It leaves the
        // queue only on landing, so a page built again before that starts the fall anew.
        return boxes.InClaimQueue(item)
            ? shown.Add<Panel>(static above => above.Depth = 1).Add<LandingSweet>(landing => (landing.Boxes, landing.Sweet) = (boxes, item))
            : shown;
    }

    /// <summary>
    /// Nothing awaits this method, so whatever must follow the answer, such as the redraw, has to
    /// stand inside it.
    /// </summary>
    private static async void Switch(EndOfContentFeatureManager recipes, EOCBoxData box, Action<EOCBoxData> show)
    {
        Track("click");
        // Without progress on the current recipe the box changes at once; otherwise a refusal ends
        // here and leaves everything as it was.
        if (recipes.RecipeProgressManager.TotalLevelsProgressed > 0)
        {
            Track("view");
            var isSure = await Dialogs.Open(new EOCBoxSwitchConfirmDialog(box));
            Track(isSure ? "click_change" : "click_dismiss", isSure ? box.Id : "");
            if (!isSure) return;
        }

        // The switch must come before show, since Fill asks for the active box again to choose
        // between chip and button.
        recipes.SwitchToBox(box);
        show(box);

        // Reads the active box at each call. All calls come before SwitchToBox, so they name the
        // box he is leaving, and chosen names the one he takes.
        void Track(string what, string chosen = "") =>
            StatManager.TrackCount("dialog", "end_of_content_change_box", what, recipes.BoxManager.GetActiveBox()?.Id ?? "", chosen, "", "", 1);
    }

    private static string Say(string key, params object?[] values) => QLoc.T2("Dialogs", key, values);
}
