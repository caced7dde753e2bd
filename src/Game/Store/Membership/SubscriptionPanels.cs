/*
 * Builds the membership pieces that other dialogs embed: a panel for the store, one for lost
 * levels, one for missing lives, the badge on the player's picture and the list of gifts. StatusOf
 * turns the manager's state into 0, 1 or 2, and each panel picks an offer, a gift or a countdown
 * from it. Panel puts a Subscription_MainDialogViewModel on the root, and the texts and buttons
 * name its members with nameof, so they work only below such a model.
 */
using System.Globalization;
using MarzelMatch.Subscription;
using MarzelMatch.Subscription.VM;
using static Stage.Ui;

/// <summary>The membership inside other dialogs: an offer for who has none, and what it brings today for a member.</summary>
internal static class SubscriptionPanels
{
    private const float Height = 56;

    /// <summary>
    /// The store only asks whether he is a member. With a test that gives true, StatusOf returns 0
    /// or 2 and not 1, so whatever is not 0 shows the expiry date.
    /// </summary>
    public static Template InStore => Panel(static () => StatusOf(static _ => true) == 0
        ? Offer(
            SubscriptionManager.Instance.OrNull() is { SubscribedAtLeastOnce: true } ? "Membership_About_Again" : "Membership_About",
            nameof(Subscription_MainDialogViewModel.OnBuyButtonClickFromStore),
            "")
        : Framed("Membership_Until", Text("", TextStyle.Figure.Sized(20)).Shows(nameof(Subscription_MainDialogViewModel.GetExpiryDate))));

    /// <summary>
    /// 0 offers the membership, 1 lets a member take today's moves, and 2 counts down to the next
    /// ones. The numbers mean the same as in DesperateBuyDialogStatus, which the button's method
    /// checks again before it gives anything.
    /// </summary>
    public static Template OutOfMoves => Panel(static () => StatusOf(static manager => manager.ExtraMoveReward) switch
    {
        0 => Offer("Membership_Moves_Offer", nameof(Subscription_MainDialogViewModel.PurchaseButtonOom), "SUBSCRIPTION"),
        1 => Gift("Membership_Moves_Take", nameof(Subscription_MainDialogViewModel.OnUseExtraMove), "SUBSCRIPTION"),
        _ => Wait(),
    });

    public static Template OutOfLives => Panel(static () => StatusOf(static manager => manager.InfiniteLifeReward) switch
    {
        0 => Offer("Membership_Lives_Offer", nameof(Subscription_MainDialogViewModel.PurchaseButtonOol), "Subscription"),
        1 => Gift("Membership_Lives_Take", nameof(Subscription_MainDialogViewModel.ActivateInfiniteLife), "Subscription"),
        _ => Wait(),
    });

    /// <summary>The player's own picture: a friend of the house has a flag on it, and for others the key hangs there.</summary>
    public static void HangOn(Element picture)
    {
        // Members come first and without CanShow, so their flag stays when the game is offline.
        // Others get the key only while there is something to offer, and otherwise the picture is
        // left as it is.
        if (SubscriptionManager.Instance.OrNull() is { Subscribed: true })
            picture.Over(.5f, 1, Flag("red", Say("Membership_Title")).AsButton().Named("Membership").OnClick(SubscriptionDialog.OpenFromPage), 0, -4);
        else if (CanShow)
            picture.Over(
                1, 0,
                Press("round-white", Icon("house-key", 32), 50)
                    .Named("Membership")
                    .Add<TooltipShower>(static words => words.Key = "Membership_Title")
                    .OnClick(SubscriptionDialog.OpenFromPage), -8, 8);
    }

    /// <summary>Whether there is anything to offer: without the shop nobody knows the price.</summary>
    public static bool CanShow =>
        SubscriptionManager.Instance.OrNull() is { IsSubscriptionFeatureActiveForMe: true } manager
            && SubscriptionManager.IsOnline
            && (manager.Subscribed || manager.FindRewardBundle() != null);

    /// <summary>The three things that it brings.</summary>
    public static Element[] Gifts() =>
        [Row("moves", "Moves", true), Row("heart-endless", "Lives"), Row("harvest", "Basket")];

    private static string Moves => (SubscriptionManager.Instance.OrNull()?.NumMoves ?? 0).ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// The setting is in hours and the text wants whole minutes: 0.5 becomes 30. The cast cuts off
    /// the fraction, so 1.51 hours, about 90.6 minutes, shows as 90.
    /// </summary>
    private static string Time => QLoc.T2(
        "Dialogs", "Incentive_Reward_Minutes_Duration", "amount",
        ((int)((SubscriptionManager.Instance.OrNull()?.InfiniteLifeTime ?? 0) * 60)).ToString(CultureInfo.InvariantCulture));


    /// <summary>
    /// Both values go into each text, so a translation may use either, both or none.
    /// </summary>
    private static string Say(string key) => QLoc.T2("Dialogs", key, "moves", Moves, "time", Time);

    /// <summary>
    /// Without a manager the answer is 0, the same as for somebody who is no member; isUsed is only
    /// called with a member.
    /// </summary>
    private static int StatusOf(Func<SubscriptionManager, bool> isUsed) =>
        SubscriptionManager.Instance.OrNull() is not { Subscribed: true } member ? 0 : isUsed(member) ? 2 : 1;

    /// <summary>
    /// The look is chosen when the template is built. Bound texts and the countdown change
    /// afterwards, but going from offer to gift, or from gift to countdown, takes a new build.
    /// </summary>
    private static Template Panel(Func<Element> look) => new("Membership", root => Stack(look()).Add<Subscription_MainDialogViewModel>().Fill(root));

    /// <summary>
    /// Takes the text key, the name of the model's method to call, and the answer for the dialog
    /// around it. An empty answer, as in the store, leaves the button without one.
    /// </summary>
    private static Element Offer(string about, string buys, string answer)
    {
        // Beside other offers, those are asked for first.
        var button = Button("white", IAPPackageModel.ButtonText, 190, Height)
            .Named("Subscribe").Calls(buys)
            .Over(1, 0,
                Chip("red", "")
                    .Shows(nameof(Subscription_MainDialogViewModel.PercentageOff), "-{0} %")
                    .ShownIf(nameof(Subscription_MainDialogViewModel.OrignalPriceStatus)),
                -12, 0);
        // The price before the reduction hangs on the same condition as the red chip, so the two
        // appear and vanish together.
        var before = PackageCards.Before(Text("", TextStyle.Note).Shows(nameof(Subscription_MainDialogViewModel.OrignalPrice)))
            .ShownIf(nameof(Subscription_MainDialogViewModel.OrignalPriceStatus));
        return Framed(about, Column(0, before, answer == "" ? button : button.Answers(answer)));
    }

    private static Element Gift(string text, string takes, string answer) =>
        Framed("Membership_Today", Button("green", Say(text), 190, Height).Named("TakeGift").Calls(takes).Answers(answer));

    /// <summary>
    /// The model announces GetNextPowerupTime each second, which keeps this text running.
    /// </summary>
    private static Element Wait() => Framed("Membership_Again", Timer("").Shows(nameof(Subscription_MainDialogViewModel.GetNextPowerupTime)));

    /// <summary>The key says more about itself.</summary>
    private static Element Framed(string about, Element way)
    {
        // Filled by Do when the stack below is built. The click handler captures the variable and
        // not its value, so it sees the bubble although it is still null here.
        SceneObject? bubble = null;
        // Beside the sheet
        var key = Icon("house-key", 44)
            .AsButton()
            .Named("About")
            .OnClick(() => SubscriptionHelper.OnClickOpenTooltip(bubble, SpeechTooltipTemplates.OfMoves))
            .Over(0, .5f, Stack().Do(place => bubble = place), -170, 0);
        return Frame("row", 18, 8,
            Ui.Row(16, key, Column(0, Text(Say("Membership_Title"), TextStyle.Figure.Sized(20)), Text(Say(about), TextStyle.Body.Sized(17))), way));
    }

    /// <summary>
    /// The gift is the stem of two text keys: "Lives" gives Membership_Lives for the title and
    /// Membership_Lives_When for the line under it.
    /// </summary>
    private static Element Row(string icon, string gift, bool isMoves = false) => Frame("row", 18, 10, Ui.Row(
        18, Icon(icon, 68).Do(badge =>
        {
            // Hands the picture to the model, which later swaps it for one with the number of
            // moves. Without a model above, the plain icon stays.
            if (isMoves && badge.GetAbove<Subscription_MainDialogViewModel>() is { } model) model.movesPlaceholder = badge.GetBelow<PictureWidget>(true);
        }),
        Column(0, Line(Say($"Membership_{gift}"), TextStyle.Figure.Sized(23)), Line(Say($"Membership_{gift}_When"), TextStyle.Body.Sized(19))).Growing()))
        .Shape(static box => box.FixedWidth = 520);
}
