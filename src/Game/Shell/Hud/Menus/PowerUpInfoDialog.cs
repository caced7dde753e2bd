using static Stage.Ui;

/// <summary>Explains the tools that lie beside the board. "Store" is the way to more of them.</summary>
[Dialog(Results = ["Close", "Store"])]
public class PowerUpInfoDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Dialog("rose", Say("PowerupInfo_Title"), Column(14, [
        Space(470, 10),
        .. GamePowerupManager.Instance.OrNull()?.GetInLevelPowerups().Where(static powerup => powerup.iconName != null).Select(About) ?? [],
        Text(Say("PowerupInfo_NoMove"), TextStyle.Note.Sized(18)).Padded(0, 4),
        Row(16,
            PowerupStorePanel.Tools.Any() ? Button("white", Say("PowerupInfo_More"), 180, 66).Named("Store").Answers("Store") : Space(0),
            Button("green", Say("PauseDialog_Continue"), 220, 66).Answers("Close", true).OnEnter())]), 600);

    private static Element About(ProtoPowerup powerup)
    {
        var wallet = GamePowerupManager.Instance!;
        return Frame("well", 18, 12, Row(20, Icon(powerup.iconName!, 64), Column(2,
            Line(wallet.GetPowerUpLocName(powerup.id!, false), TextStyle.Headline.Sized(24)),
            Line(wallet.GetPowerUpLocDescription(powerup.id!, false))).Shape(static words => words.FixedWidth = 350)));
    }
}
