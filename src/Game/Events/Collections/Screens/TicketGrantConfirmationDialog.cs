using static Stage.Ui;

/// <summary>Somebody has traded what he has twice for tickets: so many they are, and so many he has now.</summary>
/// <param name="inventory">With the new ones.</param>
public sealed class TicketGrantConfirmationDialog(int inventory, int granted) : ModalDialog, IHasLayout
{
    public static TicketGrantConfirmationDialog Example => new(3, 2);

    public Element Layout() => Notice(
            "violet", Say("GoldenTicket_Title"),
            Stack(Icon("SoftLight", 240).With<PictureWidget>(static light => light.Color = Color.Hex("FFE9A0")), Icon("golden-ticket", 150)),
            Text(granted == 1 ? QLoc.T("Collections", "Gallery_Trade_Confirmation_Body")
                : QLoc.T2("Collections", "Gallery_Trade_Confirmation_Body_plural", "num", LocaleFormatter.formatNumber(granted, "number")), TextStyle.Lead)
                .Sized(420, 50)
                .Named("Grant"),
            Button("green", Say("OK"), 240, 72).OnEnter().Answers("OK", true))
        .WithPurse(Purse("golden-ticket", LocaleFormatter.formatNumber(inventory, "number"), false).Named("Inventory"));
}
