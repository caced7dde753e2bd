using static Stage.Ui;

/// <summary>What the maker's other games have sent, each with the game it comes from.</summary>
[Dialog(Results = ["OK", "Cancel"])]
public sealed class GiftInboxDialog : ModalDialog, IHasLayout
{
    private const int Columns = 4;

    private SceneObject _gifts = null!;

    public static void OpenExample() =>
        DoModal<GiftInboxDialog>(new GiftInbox([new(CrossGameManager.APP_KEY, "", "gold", 20), new(CrossGameManager.APP_KEY, "", "shovel", 1)], []));

    public Element Layout() => Notice(
        "gold", Say("GiftInbox_Title"), Grid(Columns, 16).Do(grid => _gifts = grid), Button("green", Say("OK"), 220, 72).OnEnter().Answers("OK"))
        .CanClose("Cancel");

    /// <summary>The argument is the inbox.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        foreach (var gift in (setupArgs.FirstOrDefault() as GiftInbox)?.GetFullRewardList() ?? [])
            Column(4,
                Icon(gift.GetIcon, 72).Over(1, 1, Icon(CrossGameManager.appKeyToAppInfo.GetValueOrDefault(gift.FromAppKey).ShortIcon ?? "", 32)),
                Text("x" + gift.FormattedQuantity, TextStyle.Figure)).Build(_gifts);
    }
}
