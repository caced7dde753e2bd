using System.Collections;
using static Stage.BoxCorner;
using static Stage.Ui;
using static WheelParts;

/// <summary>Lumara's wheel, beside her on the stage. Where it will stop is decided already; the player turns it.</summary>
public sealed class LumaraBonusWheelDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const string OUTRO_ID = "Outro";
    private const string WHEEL_START_ID = "wheel_start";
    private const float Size = 1.08f;
    private const float RimRadius = 193;
    private const float PrizeDistance = 118;
    private const float FieldMiddle = 88;
    private const float PrizeSize = 62;
    private const float HudSeconds = 1;

    public LumaraBonusWheel Wheel = null!;
    public SceneObject SpinButton = null!;

    private SceneObject _chosen = null!;
    private bool _wasSpinning;
    private LumaraWheel? _wheelModel;
    private float _rewardDelay;
    private float _closeDelay;
    private float _rewardDialogDelay;
    private FTUEManager? _ftue;

    public static void OpenExample() => DoModal<LumaraBonusWheelDialog>(LumaraWheel.WheelFactoryFromGameSettings(null, false));

    public Element Layout()
    {
        Object.Get<JXDialog>()!.animator = null;
        Object.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new AnimatorState("Opens", new Clip("Opens", .5f), "Waits"), new AnimatorState("Waits"), new AnimatorState("Turns"), new AnimatorState("Done"))
            .On(WHEEL_START_ID, "Turns").On(OUTRO_ID, "Done"));
        return Scene(LumaraOnStage.Shape)
            .Over(new(.63f, .458f), FromMiddle(112, -50), new Element("Rim").Do(BuildWheel))
            .Over(
                new(.63f, .885f),
                FromMiddle(112, 285),
                Button("green", Say("Lumara_Spin"), 250, 80).OnEnter().OnClick(OnButtonSpin).Do(button => SpinButton = button))
            .Over(new(.175f, .13f), FromMiddle(-215, -345), Speech(Say("Lumara_Greeting"), 250, .7f));
    }

    /// <summary>The argument is the wheel.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        _wheelModel = setupArgs.FirstOrDefault() as LumaraWheel;
    }

    public void OnButtonSpin()
    {
        if (Wheel.CanSpin && !Wheel.Spinning) Wheel.SpinOnRelease(true);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.BackButtonEnabled = false;
        OnButtonSpin();
    }

    protected override void OnFirstRun()
    {
        if (_wheelModel == null) return;
        for (var i = 0; i < Wheel.Slots.Length; i++) Wheel.Slots[i].Get<LumaraBonusWheelSlot>()!.SetItemIcon(_wheelModel.RewardItems[i]);
        Wheel.CanSpin = false;
        Wheel.SlotToLand = _wheelModel.GetItemWonIndex + 1;
        Wheel.WheelStopSoundTime = JXProtoDatabase.GetSetting("LumaraWheelStop_Delay");
        _rewardDelay = JXProtoDatabase.GetPause("LumaraReward_Delay");
        _closeDelay = JXProtoDatabase.GetPause("LumaraCloseDialog_Delay");
        _rewardDialogDelay = JXProtoDatabase.GetPause("LumaraRewardDialog_Delay");
        _ftue = FTUEManager.Instance;
        StartRoutine(WaitForUIAnimOver());
    }

    protected override void OnFrame()
    {
        if (Wheel.Spinning)
        {
            if (!_wasSpinning) Get<Animator>()?.SetTrigger(WHEEL_START_ID);
            (_wasSpinning, Wheel.CanSpin, SpinButton.IsActive) = (true, false, false);
            if (_ftue.Exists()) _ftue.LumaraWheelReady = false;
        }
        else if (_wasSpinning)
        {
            _wasSpinning = false;
            StartRoutine(ProcessReward());
        }
        else if (_ftue.OrNull() is { LumaraWheelReady: true } lessons)
        {
            Wheel.CanSpin = lessons.AllowSelection;
        }
    }

    protected override void OnDestroyed()
    {
        if (_ftue.Exists()) _ftue.LumaraWheelReady = false;
    }

    private IEnumerator WaitForUIAnimOver()
    {
        yield return Wait.Seconds(Get<Animator>()?.StateLength ?? 0);
        Wheel.CanSpin = true;
        if (_ftue.Exists()) _ftue.LumaraWheelReady = true;
    }

    private IEnumerator ProcessReward()
    {
        yield return Wait.Seconds(_rewardDelay);
        var won = _wheelModel!.GetItemWonIndex;
        (_chosen.LocalPosition, _chosen.LocalAngles, _chosen.IsActive) =
            (OnCircle(won, LumaraWheel.Slots, FieldMiddle), new(0, 0, -won * 360f / LumaraWheel.Slots), true);
        HUDTween.RaiseReset(HUDTweenType.disperseLumara, null, HudSeconds);
        Get<Animator>()?.SetTrigger(OUTRO_ID);
        World.Get<LumaraOnStage>()?.Cheer();
        yield return Wait.Seconds(_closeDelay);
        var prize = DoModal<LumaraBonusWheelRewardDialog>(_wheelModel.ItemWon, _rewardDialogDelay);
        if (!prize.Exists()) LumaraBonusWheelRewardDialog.Grant(_wheelModel.ItemWon);
        while (prize.Exists() && prize.IsOpen) yield return null;
        Dialogs.Close(this);
        GameSounds.StartPlayingGameMusic();
    }

    /// <summary>What stands still lies below and above what turns.</summary>
    private void BuildWheel(SceneObject rim)
    {
        rim.LocalScale = new(Size);
        Picture(rim, "Rim", "wheel-rim", 0);
        Picture(rim, "Hub", "wheel-hub", 8);
        var pointer = rim.AddChild("Pointer", static pointer => pointer.LocalPosition = new(0, 212, 0));
        Picture(pointer, "Brush", "wheel-pointer", 9);
        rim.AddChild("Wheel", turning =>
        {
            turning.Add<HitArea>(static area => area.Size = new(420, 420, 0));
            Picture(turning, "Disc", "wheel-disc", 2);
            _chosen = Picture(turning, "Chosen", "wheel-chosen", 3);
            _chosen.IsActive = false;
            var lamps = turning.AddChild("WheelQuartersGroup");
            Wheel = turning.Add<LumaraBonusWheel>(wheel =>
            {
                (wheel.WheelRadius, wheel.Trident) = (210, pointer);
                wheel.Slots = [.. Enumerable.Range(0, LumaraWheel.Slots)
                    .Select(slot =>
                        Slot<LumaraBonusWheelSlot>(
                            turning, slot, OnCircle(slot, LumaraWheel.Slots, PrizeDistance), PrizeSize, TextStyle.Figure.Sized(22), 34))];
            });
            for (var i = 0; i < LumaraWheel.Slots; i++)
            {
                var lamp = lamps.AddChild("Quarter");
                lamp.LocalPosition = OnCircle(i, LumaraWheel.Slots, RimRadius);
                Picture(lamp, "Lamp", "wheel-lamp", 1);
            }
        });
    }
}
