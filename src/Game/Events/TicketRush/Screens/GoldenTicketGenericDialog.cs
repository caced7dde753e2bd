using static Stage.Ui;

/// <summary>The short notices of the fair, and what each offers.</summary>
/// <param name="type">What it is about.</param>
/// <param name="price">In gold, on the button that takes it; 0 for nothing.</param>
/// <param name="gifts">What he gets, with its pictures.</param>
/// <param name="other">What else he can do: the key of a button's text.</param>
/// <param name="words">For its text, as name, value, name, value.</param>
public sealed class GoldenTicketGenericDialog(GoldenTicketGenericDialogType type, int price = 0, IReadOnlyList<ProtoLootDrop>? gifts = null, string other = "", params object?[] words)
    : ModalDialog, IAsks<GoldenTicketGenericDialog.Choice>, IHasLayout
{
    public enum Choice
    {
        None = 0,
        Taken = 1,
        Other = 2,
    }

    public static GoldenTicketGenericDialog Example => new(GoldenTicketGenericDialogType.RushExpiredAwaitingDb, 40, null, "GoldenTicket_RushExpiredAwaitingDb_Decline", "time", "20 min");

    private string Picture => type switch
    {
        GoldenTicketGenericDialogType.RushExpired or GoldenTicketGenericDialogType.RushExpiredAwaitingDb => "fair-candle-5",
        GoldenTicketGenericDialogType.DbSuccessful => "fair-candle-4",
        GoldenTicketGenericDialogType.GetLives => "heart-empty",
        GoldenTicketGenericDialogType.NoTicketGotoPurchase or GoldenTicketGenericDialogType.MaxCapGoldenTicket => "fair-ticket",
        GoldenTicketGenericDialogType.EliteWon => FairGoal.PictureOf(GoldenTicketManager.Instance.OrNull()?.ActiveTimeframe?.eliteLEItemId),
        GoldenTicketGenericDialogType.NewDecoAvailable => FairGoal.PictureOf(GoldenTicketManager.Instance.OrNull()?.ActiveTimeframe?.baseLEItemId),
        _ => "event-lanterns",
    };

    public Element Layout()
    {
        var (key, isQuestion) = ("GoldenTicket_" + type, price > 0 || type == GoldenTicketGenericDialogType.LockedUntilNewHasBars);
        var yes = isQuestion || gifts is { Count: > 0 } ? Say(key + "_Button") : Say("OK");
        var answer = price > 0 ? Button("green", yes, 260, 72, "coin", LocaleFormatter.formatNumber(price)) : Button("green", yes, 240, 72);
        var sheet = Notice("violet", Say(key + "_Title"), [Icon(Picture, 150), Text(Say(key + "_Body", words)).Sized(440, 84), .. Gifts(), Row(14, [.. Other(), answer.OnEnter().Answers(Choice.Taken)])]).CanClose();
        return price > 0 ? sheet.WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin")) : sheet;
    }

    protected override void OnFirstRun() => HUDTween.RaiseTween(HUDTweenType.disperse);

    protected override void OnDestroyed() => HUDTween.RaiseReset(HUDTweenType.disperse);

    private Element[] Gifts() => gifts is { Count: > 0 } ? [FairPieces.Gifts(gifts)] : [];

    private Element[] Other() => other == "" ? [] : [Button("white", Say(other), 200, 72).Answers(Choice.Other)];
}
