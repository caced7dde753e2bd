/// <summary>Where somebody plays on who has won all levels there are.</summary>
/// <param name="Texts">How its texts begin: "CC_" has CC_Title, CC_Story, CC_Start for the first time and CC_Play for every other one.</param>
/// <param name="Go">From wherever he is.</param>
public sealed record AfterLastLevel(string Texts, string Emblem, Action Go)
{
    /// <summary>While the pots cool, nobody can cook: then he chooses from what else there is.</summary>
    private string _play = Texts + "Play";

    /// <summary>Null as long as there is a level to win, or nothing else goes on.</summary>
    public static AfterLastLevel? Now =>
        ZuzuvevedezUrizivFeatureManager.IsFullFeatureEligible ? new(
            "CC_", "event-boats", ZuzuvevedezUrizivFeatureManager.GoToCourse)
            : EndOfContentFeatureManager.Instance.OrNull()?.State switch
            {
                null or RecipeState.Inactive or RecipeState.Teaser => null,
                RecipeState.Cooldown when GlobalHelper.IsInRoomState() => new("EOC_", "event-recipes", EventsDialog.Open) { _play = "Events_Title" },
                _ => new("EOC_", "event-recipes", EndOfContentFeatureManager.GoToKitchen),
            };

    /// <summary>It can be smelled, or heard, from a few levels away.</summary>
    public static (string Texts, string Emblem)? Soon =>
        ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.State is ContestState.Teaser ? ("CC_Teaser_", "event-boats")
            : EndOfContentFeatureManager.Instance.OrNull()?.State is RecipeState.Teaser ? ("EOC_Teaser_", "event-recipes") : null;

    /// <summary>He hasn't been told of that yet.</summary>
    public static bool IsSoonNew => Soon != null && (ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { State: ContestState.Teaser } boats
        ? !boats.SeenTeaserDialog : EndOfContentFeatureManager.Instance.OrNull() is { HasSeenTeaserDialog: false });

    /// <summary>Boats and pots take turns: whose turn it isn't.</summary>
    public static (string Texts, string Emblem)? Resting =>
        ZuzuvevedezUrizivFeatureManager.IsTeaserEligible ? JXProtoDatabase.GetSetting("choco_champs_enable_dummy_node") ? ("EOC_Pause_", "event-recipes") : null
        : EndOfContentFeatureManager.IsExperimentEnabled && JXProtoDatabase.GetSetting("eoc_enable_dummy_node") ? ("CC_Teaser_", "event-boats") : null;

    private static bool IsRace =>
        ZuzuvevedezUrizivFeatureManager.IsFullFeatureEligible
            || (Now == null && ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.State is ContestState.Teaser);

    /// <summary>The player has chosen its stone in the row.</summary>
    public static void CountStone()
    {
        var isOpen = Now != null;
        if (IsRace) StatManager.TrackCount("ui_nav", "choc_champ_hud", "click", isOpen ? "open" : "locked", "", "", "", 1);
        if (isOpen && IsRace) StatManager.TrackMilestone("01_ftue_eoc_cc_click_node", "1");
        else if (isOpen) EndOfContentFeatureManager.Instance.OrNull()?.TrackNews("01_ftue_EOC_click_node");
    }

    /// <summary>He reads its sheet.</summary>
    public static void CountSheet()
    {
        if (Now == null)
        {
            if (IsRace) StatManager.TrackCount("dialog", "choc_champ_complete", "view", 1);
        }
        else if (IsRace)
        {
            ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_announcement", "view");
            StatManager.TrackMilestone("02_ftue_eoc_cc_node_dialog_view", "1");
        }
        else
        {
            EndOfContentFeatureManager.Instance.OrNull()?.CountAnnouncement("view", "02_ftue_EOC_node_dialog_view");
        }
    }

    public static void MarkSoonSeen()
    {
        if (!IsSoonNew) return;
        if (ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { State: ContestState.Teaser } boats) boats.SeenTeaserDialog = true;
        else EndOfContentFeatureManager.Instance!.HasSeenTeaserDialog = true;
        JXGameManager.RequestSaveUserBlob();
    }

    public string TextOf(string what) => QLoc.T("Dialogs", what == "Play" ? _play : Texts + what);
}
