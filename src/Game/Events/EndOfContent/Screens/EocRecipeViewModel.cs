using System.Collections;
using static Stage.Ui;

/// <summary>The week's recipe: what is in the pots, and what each course brings. What he has won since he looked last, he sees go in.</summary>
public sealed class EocRecipeViewModel(EndOfContentFeatureManager recipes) : KitchenDialog(recipes), IHasLayout
{
    private const float UsualCard = 294, NarrowCard = 470;
    private const float BarWidth = 150;
    private const float FillTime = 1.1f;

    private ProgressBar? _bar;

    public static EocRecipeViewModel Example => new(EndOfContentFeatureManager.Instance.OrNull() ?? new());

    protected override string StatName => "end_of_content";

    private static float CardWidth => WideSheet.IsNarrow ? NarrowCard : UsualCard;

    public Element Layout()
    {
        var isDone = Recipe.HasFinishedTier;
        var missing = Recipe.TotalLevelsForCurrentTier - Recipe.CurrentLevelInTier;
        return Dialog("gold", Say("EOC_Title"), Column(10, Space(0, 16),
                WideSheet.Painting(282, (width, height) => Kitchen.Cooking(width, height, Recipe))
                    .Over(.5f, 1, Timer("", 34).Named("Left").Add<Panel>(AdventureTimer.Lift), 0, -2),
                Space(0, 6),
                Text(isDone ? Say("EOC_TierReward_Title") : Say("EOC_MoreLevels", "num", missing), TextStyle.Lead).Across(30),
                WideSheet.Cards(9, 1, [.. EOCRecipeProgressManager.Tiers.Select((tier, number) => Course(tier, number))]), Space(0, 2),
                isDone ? Button("green", Say("EOC_Taste"), 260, 70).Named("Taste").OnEnter().OnClick(Taste)
                    : Button("green", Say("EOC_Cook", "num", Recipe.CurrentLevelInTier + 1), 260, 70).Named("Play").OnEnter().OnClick(Play)), 1010)
            .CanClose(countedAs: "click_back")
            .WithHelp(Explain)
            .Over(0, 0, Press("round-white", Icon("praline-heart", 32), 50).Named("Boxes").OnClick(OpenBoxes)
                .Turning(static (box, isUpright) => box.Over = isUpright ? new(0, 0, 14, 70) : new(0, 0, 72, 12))); // there the ribbon goes up to the "?"
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Recipes.TrackFirstSteps("08_ftue_EOC_main_eoc_dialog_view");
        StartRoutine(Fill());
    }

    public override void OnClose()
    {
        base.OnClose();
        Track("close");
    }

    private Element Course(EOCRecipeTierData tier, int number)
    {
        var (isOver, isNow) = (number < Recipe.CurrentTier, number == Recipe.CurrentTier);
        var levels = EOCRecipeProgressManager.GetLevelQuantityForTier(number);
        var won = isOver ? levels : isNow ? Recipe.CurrentLevelInTier : 0;
        var state = number > Recipe.CurrentTier
            ? Row(6, Icon("lock", 22),
                Text(Say("EOC_After"), TextStyle.Note.Sized(16)).With<Label>(static label => label.MaxLines = 2).Sized(BarWidth - 14, 40))
            : Bar("red", (isNow ? Recipe.LevelsShown : levels) / (float)levels, BarWidth, 26).With<ProgressBar>(bar => _bar = isNow ? bar : _bar)
                .Over(.5f, .5f, Text(Say("CollectionFactor", "collected", won, "total", levels), TextStyle.Plate.Sized(16).On("red")));
        var gifts = isOver ? Icon("stamp", 62) : RewardCards.Row(Recipes.GetRewardsForTier(number), 42, 12);
        return Frame(
            isNow ? "row-own" : isOver ? "well" : "row",
            12, 8,
            Row(6,
                Column(6, Text(Say(tier.NameLocKey), TextStyle.Body.Sized(19)), state.Sized(BarWidth + 14, number > Recipe.CurrentTier ? 40 : 26)),
                gifts.Growing()).Sized(CardWidth - 24, 80).Wide(static () => CardWidth - 24))
            .Named($"Course{number + 1}");
    }

    private IEnumerator Fill()
    {
        yield return Wait.Seconds(.7f);
        if (Recipe.LevelsShown == Recipe.CurrentLevelInTier || _bar.OrNull() is not { } bar) yield break;
        JXEngineNotifications.RaiseAudio("PotLidLifted");
        Recipe.LevelsShown = Recipe.CurrentLevelInTier;
        JXGameManager.RequestSaveUserBlob();
        bar.FillTo(Recipe.CurrentLevelInTier / (float)Recipe.TotalLevelsForCurrentTier, FillTime);
    }

    protected override void ShowTime()
    {
        Object.Find("Left")!.GetBelow<Label>(true)!.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Recipe.SecondsLeftToRollover);
        // Midnight, so to speak, or the boats are out.
        if (Recipes.State == RecipeState.Rollover || (Recipes.State == RecipeState.Inactive && ZuzuvevedezUrizivFeatureManager.IsExperimentEnabled))
            Leave(Recipes.OpenMainDialog);
    }

    private void Play()
    {
        Track("click_play");
        Recipes.TrackFirstSteps("09_ftue_EOC_main_eoc_dialog_play");
        Leave(Recipes.OpenPreLevelDialog);
    }

    private void Explain()
    {
        Track("click_info");
        if (!Recipes.BoxManager.IsEndlessMode) Recipes.OpenInfoDialog(false);
        else if (Dialogs.OpenOnce(new EOCEndlessModeDialog(true)) != null)
            StatManager.TrackCount("dialog", "end_of_content_howtoplay_endless", "view", 1);
    }

    private void OpenBoxes()
    {
        StatManager.TrackCount("dialog", "end_of_content_collections", "click", Recipes.BoxManager.GetActiveBox()?.Id ?? "", "", "", "", 1);
        Leave(Recipes.OpenChocolateBox);
    }

    private void Taste()
    {
        Track("click_collect_reward");
        Leave(Recipes.OpenTierReward);
    }
}
