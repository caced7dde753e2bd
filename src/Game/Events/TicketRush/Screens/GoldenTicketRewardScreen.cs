using static Stage.Ui;

/// <summary>Something new for the house, in its own light.</summary>
/// <param name="item">The thing.</param>
public sealed class GoldenTicketRewardScreen(string item) : ModalDialog, IHidesHud, IHasLayout
{
    public static GoldenTicketRewardScreen Example => new("gt_le_lantern_paper");

    private ProtoSocketItem? Thing => JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(item);

    public Element Layout() => Notice("gold", Thing?.GetItemName() ?? "",
        Stack(Icon("SoftLight", 330).With<PictureWidget>(static light => light.Color = Color.Hex("FFE9A0")), Icon(FairGoal.PictureOf(item), 240))
            .Sized(300, 250),
        Text(Thing?.GetItemTooltip("fair") ?? "").Sized(440, 56), Button("green", Say("GoldenTicket_PutUp"), 280, 76).OnEnter().Answers("OK", true))
        .Add<TriggerSound>(static sound => sound.sounds.soundIds = ["CandleLit"]);
}
