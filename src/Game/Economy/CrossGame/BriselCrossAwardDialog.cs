/*
 * Shows a won reward with the one button that fits what can be done with it. Layout catches the
 * widgets in fields, and Setup fills them from its arguments, so it needs the built layout. What
 * is won for this game ends in one of two ways: the currency of the purse is counted up on the
 * sheet, and anything else is kept in _tool until TakeLeave lets it fly. A reward for another game
 * does neither, and shows that game's name and, if there is one, its logo.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>What the player has won, and where he can use it: here, or in another of the maker's games.</summary>
[Dialog(Results = ["Collect", "SendPlay", "Send"])]
public sealed class BriselCrossAwardDialog : ModalDialog, IHasLayout, ITakesLeave
{
    private const float IconSize = 96;

    private const float BeforeSparks = .35f;

    private PictureWidget WonIcon = null!;
    private Label WonText = null!;
    private Label DescriptionText = null!;
    private PictureWidget GameLogo = null!;
    private SceneObject CollectPlayOption = null!;
    private SceneObject SendPlayOption = null!;
    private SceneObject SendOption = null!;
    private CurrencyWidget _purse = null!;
    /// <summary>
    /// Set only for a local reward that the purse doesn't count; otherwise it stays null and
    /// nothing flies.
    /// </summary>
    private GameReward? _tool;

    public static void OpenExample() => DoModal<BriselCrossAwardDialog>("Collect", new BriselReward(CrossGameManager.APP_KEY, "", "gold", 20));

    public Element Layout() => Notice(
        "gold", Say("SDB_Award_Title"),
        Icon("flower-plate", 206).Over(.5f, .5f, Icon("", IconSize).Named("Prize")).Do(plate => WonIcon = plate.Find("Prize")!.Get<PictureWidget>()!),
        Text("", TextStyle.Headline.Sized(30)).With<Label>(text => WonText = text),
        Row(10, Icon("", 40).With<PictureWidget>(logo => GameLogo = logo), Text("", TextStyle.Note.Sized(19)).With<Label>(text => DescriptionText = text)),
        Button("green", Say("SDB_Award_Collect"), 220, 72).OnEnter().Answers("Collect", true).Do(button => CollectPlayOption = button),
        Button("green", Say("SDB_Award_Play"), 220, 72).Answers("SendPlay").Do(button => SendPlayOption = button),
        Button("green", Say("SDB_Award_Send"), 220, 72).Answers("Send").Do(button => SendOption = button))
        .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin").With<CurrencyWidget>(purse => _purse = purse));

    /// <summary>The arguments are what can be done with it, and the reward.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // Two arguments of these types are needed, and more may follow. If they don't match, the
        // rest is skipped and the sheet stays as it was laid out.
        if (setupArgs is not [string type, BriselReward reward, ..]) return;
        (CollectPlayOption.IsActive, SendPlayOption.IsActive, SendOption.IsActive) = (type == "Collect", type == "SendPlay", type == "Send");
        SocialDailyBonusWheelSlot.Show(WonIcon, reward.GetIcon);
        WonText.Text = Say("SDB_Award_Won", "amount", reward.FormattedQuantity, "itemName", reward.LocalizedName);
        var game = CrossGameManager.appKeyToAppInfo.GetValueOrDefault(reward.AppKey);
        // The logo is for other games only, and hidden when there is no picture to show.
        GameLogo.Object.IsActive = !reward.IsLocalReward && !string.IsNullOrEmpty(game.LongIcon);
        if (GameLogo.Object.IsActive) SocialDailyBonusWheelSlot.Show(GameLogo, game.LongIcon);
        // For another game the line says where the reward belongs; for this one it tells how long
        // it is until the next spin, or leaves the time empty without a manager.
        DescriptionText.Text = !reward.IsLocalReward ? Say("SDB_Award_Description", "appName", Say(game.LocName ?? ""))
            : Say("PrizeWheel_Again", "time", CrossGameManager.Instance.OrNull()?.GetFormattedTimeUntilNextSpin() ?? "");
        JXEngineNotifications.RaiseAudio("wheel_prize");
        CallLater(BeforeSparks, () => RewardSparks.Burst(WonIcon.Object));
        // A local 20 of the purse's own currency shows the purse and counts up by 20. For other
        // rewards the purse is hidden, and a local one is looked up as a powerup first, then as a
        // currency.
        _purse.Object.IsActive = reward.IsLocalReward && reward.item?.currency == _purse.name2;
        if (_purse.Object.IsActive) CallLater(0, () => _purse.CountUp(reward.Quantity));
        else if (reward.IsLocalReward)
            _tool = GameReward.OfItem(reward.item?.powerup, reward.Quantity) ?? GameReward.OfItem(reward.item?.currency, reward.Quantity);
    }

    /// <summary>Gold is counted on the sheet; a tool flies to where it is used.</summary>
    public IEnumerator TakeLeave()
    {
        // Without a tool the routine ends at once, and there is nothing to wait for.
        if (_tool != null) yield return RewardFlights.Fly(this, [_tool], [WonIcon.Object]);
    }
}
