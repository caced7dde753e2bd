using static Stage.Ui;

/// <summary>Marzel has found a new tool for the player, and says what it does.</summary>
public class PowerupUnlockedDialog : ModalDialog, IHasLayout
{
    private const float ToolSize = 170;
    private const float Glow = 330;

    private static readonly Color _light = Color.Hex("FFE9A0");

    private PictureWidget PowerupIcon = null!;

    /// <summary>In place of a picture, when it is she who comes.</summary>
    private SceneObject LumaraIcon = null!;

    private Label powerupTitle = null!;
    private Label powerupDescription = null!;

    public Element Layout() => Dialog("gold", Say("PowerupUnlocked_Title"), Column(
            12, Space(460, 6),
            Stack(
                    Icon("SoftLight").Loose().With<PictureWidget>(static light => (light.Width, light.Height, light.Color) = (Glow, Glow, _light)),
                    Icon("", ToolSize).Named("Tool").With<PictureWidget>(icon => PowerupIcon = icon),
                    Figure("lumara", 200, "wave").Do(heron => LumaraIcon = heron))
                .Sized(240, 200),
            Text("", TextStyle.Headline.Sized(36)).With<Label>(label => powerupTitle = label),
            Text("", TextStyle.Body.Sized(22)).With<Label>(label => powerupDescription = label).Sized(420),
            Space(0, 4),
            Button("green", Say("PowerupUnlocked_Take"), 260, 74).Answers("Close", true).OnEnter()), 640)
        .Over(0, 1, Figure("marzel", 290, "cheer"), -60, -120);

    /// <summary>The argument is the tool.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [string id, ..] || GamePowerupManager.Instance.OrNull() is not { } wallet || wallet.GetPowerupDef(id = id.Trim()) is not { } powerup) return;
        LumaraIcon.IsActive = id == GamePowerupManager.Lumara;
        PowerupIcon.PictureName = id == GamePowerupManager.Lumara ? "" : powerup.iconName ?? "";
        powerupTitle.Text = wallet.GetPowerUpLocUnlockedName(id);
        powerupDescription.Text = wallet.GetPowerUpLocUnlockedDescription(id);
        RewardSparks.Burst(PowerupIcon.Object, 20);
        UIGameNotifications.RaisePowerupUnlockedDialogOpened();
    }

    private static Element Figure(string name, float height, string move) =>
        new Element(name, box => (box.FixedWidth, box.FixedHeight) = (height * .7f, height)).Add<FigureWidget>(figure =>
        {
            figure.Figure = name;
            figure.Puppet?.Play(move);
        });
}
