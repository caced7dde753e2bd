using static Stage.Ui;

/// <summary>It must cool, and Prunella sleeps. For gold the window is opened wide; whoever wants to play on sees what else there is.</summary>
public sealed class EOCCooldownDialog(EndOfContentFeatureManager recipes) : KitchenDialog(recipes), IHasLayout
{
    private const float ClockSize = 150;

    private SceneObject _hand = null!;
    private Label _left = null!;

    public static EOCCooldownDialog Example => new(EndOfContentFeatureManager.Instance.OrNull() ?? new());

    protected override string StatName => Recipes.BoxManager.IsEndlessMode ? "end_of_content_hurry_up_endless" : "end_of_content_hurry_up";

    /// <summary>The one before the course that comes next.</summary>
    private string Dish =>
        EOCRecipeProgressManager.Tiers is { Length: > 0 } tiers ? tiers[(Recipe.CurrentTier + tiers.Length - 1) % tiers.Length].Dish : "soup";

    public Element Layout()
    {
        var price = Recipes.GetBuythroughCooldownCost();
        var clock = Icon("cooling-clock", ClockSize).Over(.5f, .54f, new Element("Hand", static box => (box.FixedWidth, box.FixedHeight) = (1, 1)).Do(hand =>
        {
            _hand = hand;
            EventView.Part(hand, "cooling-hand", EventView.Middle.X, EventView.Middle.Y, 1.3f, 4);
        }));
        return Dialog("gold", Say("EOC_Title"), Halves(34, Kitchen.Cooling(400, 470, Dish), Column(12, Space(450, 20),
            Text(Say("EOC_Cooldown_Title"), TextStyle.Headline), Text(Say("EOC_Cooldown_Body")).Shape(static box => box.MostWidth = 420), clock,
            Text("", TextStyle.Headline).With<Label>(label => _left = label).Sized(420, 40), Space(0, 4),
            // Below each other: beside a price, words in a narrow button become small.
            Column(8, [
                Button("white", Say("Events_Title"), 300, 56).Named("WhatsOn").OnEnter().OnClick(() => Leave(EventsDialog.Open)),
                .. price > 0 ? (Element[])
                    [Button("amber", Say("EOC_Cooldown_Open"), 300, 56, "coin", LocaleFormatter.formatNumber(price)).Named("Open").OnClick(OpenWindow)] : [],
            ]))), 1000)
            .CanClose(countedAs: "click_close")
            .Add<TriggerSound>(static sound => sound.sounds.soundIds = ["CourseCools"])
            .Over(0, 0, Press("round-white", Icon("praline-heart", 32), 50).Named("Boxes").OnClick(() => Leave(Recipes.OpenChocolateBox)), 14, 12);
    }

    /// <summary>The hand goes round once in the whole time.</summary>
    protected override void ShowTime()
    {
        var left = Recipe.GetActiveCooldownSeconds;
        _left.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(left);
        _hand.Angle = 360f * left / Math.Max(1, EOCRecipeProgressManager.GetCooldownForTier(Recipe.CurrentTier));
        if (Recipes.State != RecipeState.Cooldown && left == 0) Leave(Recipes.OpenMainDialog);
    }

    private void OpenWindow()
    {
        Track("click_pay");
        Leave(Recipes.OpenWindow);
    }
}
