/*
 * Shows one tool, given by its id in the constructor, with its name, description and a button to
 * take it. Layout chooses the picture and keeps it in _tool; Setup needs it there, to let the
 * sparks burst from it, and then tells the game that the window is open.
 */
using static Stage.Ui;

/// <summary>Marzel has found a new tool for the player, and says what it does.</summary>
public class PowerupUnlockedDialog(string id) : ModalDialog, IHasLayout
{
    private const float ToolSize = 170;
    private const float Glow = 330;

    private static readonly Color _light = Color.Hex("FFE9A0");

    private SceneObject _tool = null!;

    public static PowerupUnlockedDialog Example => new("powerup_shovel");

    /// <summary>
    /// Lumara is drawn as a waving figure, any other tool as the icon of its definition. An id
    /// without a definition gives an empty picture name, and without a wallet both texts are empty.
    /// </summary>
    public Element Layout() => Dialog("gold", Say("PowerupUnlocked_Title"), Column(
            12, Space(460, 6),
            Stack(
                    Icon("SoftLight").Loose().With<PictureWidget>(static light => (light.Width, light.Height, light.Color) = (Glow, Glow, _light)),
                    (id == GamePowerupManager.Lumara
                        ? Figure("lumara", 200, "wave")
                        : Icon(JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(id)?.iconName ?? "", ToolSize)).Named("Tool").Do(tool => _tool = tool))
                .Sized(240, 200),
            Text(Wallet.OrNull()?.GetPowerUpLocUnlockedName(id) ?? "", TextStyle.Headline.Sized(36)),
            Text(Wallet.OrNull()?.GetPowerUpLocUnlockedDescription(id) ?? "", TextStyle.Body.Sized(22)).Sized(420),
            Space(0, 4),
            Button("green", Say("PowerupUnlocked_Take"), 260, 74).Answers("Close", true).OnEnter()), 640)
        .Over(new(0, 1, -30, -120), new(0, 1, 55, -70), .8f, Figure("marzel", 290, "cheer")); // an upright window ends beside the sheet

    private static GamePowerupManager? Wallet => GamePowerupManager.Instance;

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        RewardSparks.Burst(_tool, 20);
        UIGameNotifications.RaisePowerupUnlockedDialogOpened();
    }

    /// <summary>
    /// The width is .7 of the height, so 200 gives 140 and 290 gives 203.
    /// </summary>
    private static Element Figure(string name, float height, string move) =>
        new Element(name, box => (box.FixedWidth, box.FixedHeight) = (height * .7f, height)).Add<FigureWidget>(figure =>
        {
            figure.Figure = name;
            // The figure is named first, and only then is its puppet asked to move; without a
            // puppet it stands still.
            figure.Puppet?.Play(move);
        });
}
