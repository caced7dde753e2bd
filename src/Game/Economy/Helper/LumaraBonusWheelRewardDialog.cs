using System.Collections;
using static Stage.BoxCorner;
using static Stage.Ui;

/// <summary>What the wheel has brought, and some moves to use it. It goes by itself, and then the prize lands on the board.</summary>
public sealed class LumaraBonusWheelRewardDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float IconSize = 76;
    private const int UsualMoves = 3;
    private const string Source = "lumara_wheel";

    public PictureWidget RewardIcon = null!;
    public Label RewardText = null!;
    public Label MovesText = null!;

    private LumaraReward? _item;
    private float _closeDelay;

    private static int ExtraMoves => JXQRuntime.GetOrDefault("Lumara_ExtraMoves", UsualMoves);

    public static void OpenExample() => DoModal<LumaraBonusWheelRewardDialog>(LumaraWheel.WheelFactoryFromGameSettings(null, false)?.ItemWon, 60f);

    public Element Layout()
    {
        Object.Get<JXDialog>()!.inputBlockerMode = EInputBlockerMode.Transparent; // the wheel stays in the light
        return Scene(LumaraOnStage.Shape).Over(new(.64f, .872f), FromMiddle(135, 325), Frame("panel-medium", 40, 14, Row(30,
            Column(6,
                Icon("", IconSize).Sized(IconSize, IconSize).With<PictureWidget>(icon => RewardIcon = icon),
                Text("", TextStyle.Lead).With<Label>(text => RewardText = text)),
            Mark("plus", 26, TextStyle.Ink),
            Column(6, Icon("moves-3", IconSize), Text("", TextStyle.Lead).With<Label>(text => MovesText = text)))));
    }

    /// <summary>The arguments are the prize, and for how many seconds it is shown.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [LumaraReward item, float delay, ..]) return;
        (_item, _closeDelay) = (item, delay);
        LumaraBonusWheelSlot.Show(RewardIcon, item.Icon);
        RewardText.Text = (item.Quantity >= 1 ? $"+{item.Quantity} " : "") + item.LocalizedName;
        MovesText.Text = $"+{ExtraMoves} {Say(ExtraMoves > 1 ? "GR_moves_plural" : "GR_moves")}";
        StartRoutine(GiveRewards(item));
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = false;

    /// <summary>Whatever closes it, the prize is the player's.</summary>
    public override void OnClose()
    {
        Give();
        base.OnClose();
    }

    /// <summary>Also without the dialog, where none can open.</summary>
    internal static void Grant(LumaraReward item)
    {
        var (legends, rack, moves) = (LegendsManager.Instance, GameSession.Rack.OrNull(), ExtraMoves);
        switch (item.ItemId)
        {
            case "heart": GameLivesManager.Instance.OrNull()?.AddLives(1, null, Source); break;
            case "barrel": PutOnBoard(RackActionGeneratePowerup.SuperType.barrel); break;
            case "paint": PutOnBoard(RackActionGeneratePowerup.SuperType.paint); break;
            case "bubbles": PutOnBoard(RackActionGeneratePowerup.SuperType.prized); break;
            case "splitter": PutOnBoard(RackActionGeneratePowerup.SuperType.splitter); break;
            case "refill": legends.OrNull()?.FillMeter(); break;
            case LumaraWheel.BONANZA: legends.OrNull()?.PerformLegendSpecial(); break;
            case "moves": moves += item.Quantity; break;
            case "gold":
                JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), item.Quantity,
                    StatManager.econReasonField("game_grant", Source, null, null, null));
                break;
        }

        if (!rack.Exists()) return;
        rack.AddMoves(moves);
        RackNotifications.Shown.RaiseMovesGiven(moves);
        RackNotifications.Shown.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());

        void PutOnBoard(RackActionGeneratePowerup.SuperType type) => RackActionLumaraWheelSuper.QueueAction(GameSession.Rack!, null, item.Quantity, type);
    }

    private IEnumerator GiveRewards(LumaraReward item)
    {
        JXEngineNotifications.RaiseAudio("LumaraRewardDisplay");
        if (GameSession.Rack.OrNull() is { RackDef.LevelName: var level })
        {
            var played = GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0;
            StatManager.TrackCount(
                "gameplay", level, "how_level_ended", "lumara_reward", item.ItemId + (item.Quantity > 1 ? $"_{item.Quantity}" : ""), $"{played}", 1);
            StatManager.Flush();
        }

        yield return Wait.Seconds(_closeDelay);
        Give();
        Dialogs.Close(this);
    }

    private void Give()
    {
        if (_item is not { } item) return;
        _item = null;
        BoostBarAddMovesEffect.StartFrom(MovesText.Object);
        Grant(item);
    }
}
