using System.Collections;
using static Stage.Ui;

/// <summary>
/// The workshop's machine at the side of a level: what it is fed with, how full it is, and that it throws. One that nobody has built yet is a drawing.
/// </summary>
public sealed class OrderBoardHudControl : Component
{
    private const float Height = 205, Work = 1.6f, NearlyFull = .7f;

    private SceneObject _machine = null!;
    private SceneObject _plate = null!;
    private PictureWidget _picture = null!;
    private PictureWidget _food = null!;
    private ProgressBar _bar = null!;
    private Label _amount = null!;
    private SceneObject _gadgets = null!;
    private SceneObject? _tip;
    private Routine? _work;
    private Routine? _explaining;
    private int _number;
    private float _grown = 1;
    private bool _isNearlyFull;

    private static OrderBoardMachineManager? Manager => OrderBoardMachineManager.Instance;

    public static Element Layout() => new Element("OrderMachine", static box => (box.FixedWidth, box.FixedHeight) = (200, 270))
        .Over(.5f, .375f, Icon("", Height).Named("Machine").AsButton())
        .Over(.5f, .89f,
            Frame("panel-small", 12, 6,
                Row(8, Icon("", 34).Named("Food"), Bar("white", 0, 118, 34).Over(.5f, .46f, Text("", TextStyle.Plate.Sized(26)).Named("Amount"))))
                .Named("Plate"))
        .Over(.15f, .72f, OrderBoardHudPowerupScroll.Layout())
        .Do(static place => place.Add<OrderBoardHudControl>(control =>
        {
            (control._machine, control._plate, control._gadgets) = (place.Child("Machine")!, place.Child("Plate")!, place.Child("Gadgets")!);
            (control._picture, control._food) = (control._machine.GetBelow<PictureWidget>(true)!, control._plate.Find("Food")!.GetBelow<PictureWidget>(true)!);
            control._picture = control._machine.Child("Body")!.GetBelow<PictureWidget>(true)!;
            (control._bar, control._amount) = (control._plate.GetBelow<ProgressBar>(true)!, control._plate.Find("Amount")!.GetBelow<Label>(true)!);
            control._machine.Get<Button>()!.Clicked += control.OnMachine;
        }));

    protected override void OnFirstRun()
    {
        RackNotifications.Shown.RackLoaded += Refresh;
        RackNotifications.Shown.LevelLoadToasterComplete += OnToasterComplete;
        RackNotifications.Shown.LevelLoadToasterSkipped += OnToasterComplete;
        OrderBoardMachineManager.EventInLevelPointsCollected += OnPointsCollected;
        OrderBoardMachineManager.EventTriggerPowerupAnimation += OnWork;
        OrderBoardMachineManager.EventResetOrderBoardMachine += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        _tip.OrNull()?.Destroy();
        RackNotifications.Shown.RackLoaded -= Refresh;
        RackNotifications.Shown.LevelLoadToasterComplete -= OnToasterComplete;
        RackNotifications.Shown.LevelLoadToasterSkipped -= OnToasterComplete;
        OrderBoardMachineManager.EventInLevelPointsCollected -= OnPointsCollected;
        OrderBoardMachineManager.EventTriggerPowerupAnimation -= OnWork;
        OrderBoardMachineManager.EventResetOrderBoardMachine -= Refresh;
    }

    /// <summary>It can hardly wait.</summary>
    protected override void OnFrame()
    {
        if (_isNearlyFull && _work is not { IsDone: false }) _picture.Object.Angle = 1.6f * MathF.Sin(StageClock.Now * 14);
    }

    private void Refresh()
    {
        _number = Manager.OrNull()?.ActivatedMachineNumber ?? 0;
        _machine.IsActive = _number > 0;
        var goal = Manager.OrNull()?.ActivatedMachineGoalData;
        _plate.IsActive = goal != null && OrderBoardMachineManager.GetMachineLevel(_number) >= 0;
        _gadgets.IsActive = _machine.IsActive && OrderBoardProgressManager.Instance.OrNull() is { IsV2Active: true };
        if (!_machine.IsActive) return;
        Paint(false);
        if (goal == null) return;
        _food.PictureName = goal.goalIcon ?? "";
        _bar.Foreground!.Color = CollectionPieceUIData.GetCollectionPieces()?.FindColor(_food.PictureName.Replace("RackItem_", "")) ?? Color.White;
        Show(Manager!.InLevelAmount, goal.totalGoalCount);
    }

    private void OnPointsCollected(int collected, int total)
    {
        Show(collected, total);
        _food.Object.LocalScale = new(1.25f);
        _food.Object.ScaleTo(1, .2f);
    }

    private void Show(int collected, int total)
    {
        _bar.Value = total > 0 ? (float)collected / total : 0;
        _amount.Text = $"{collected}/{total}";
        _isNearlyFull = total > 0 && collected >= total * NearlyFull;
        if (!_isNearlyFull) _picture.Object.Angle = 0;
    }

    /// <summary>"Idle" is said when it may rest.</summary>
    private void OnWork(string trigger)
    {
        if (trigger == "Idle" || !_machine.IsActive) return;
        _work?.Stop();
        _work = StartRoutine(Throw());
    }

    private IEnumerator Throw()
    {
        Paint(true);
        for (var passed = 0f; passed < Work; passed += StageClock.Delta)
        {
            _picture.Object.LocalScale = new(_grown + .03f * MathF.Sin(passed * 28), _grown - .03f * MathF.Sin(passed * 28), 1);
            yield return null;
        }

        Paint(false);
    }

    /// <summary>What it makes stands out above it; the machine itself stays where and as large as it is.</summary>
    private void Paint(bool isRunning)
    {
        var (name, usual) = (OrderBoardMachinePicture.NameOf(_number, isRunning), PictureAtlas.Look(OrderBoardMachinePicture.NameOf(_number)));
        _picture.PictureName = name;
        _grown = usual != null && PictureAtlas.Look(name) is { } picture ? picture.Height / usual.Height : 1;
        (_picture.Object.LocalScale, _picture.Object.LocalPosition) = (new(_grown), new(0, (_grown - 1) * Height / 2, 0));
    }

    private void OnToasterComplete()
    {
        _explaining?.Stop();
        _explaining = StartRoutine(ExplainWhenFree());
    }

    /// <summary>The level may have a lesson of its own, which lies over everything.</summary>
    private IEnumerator ExplainWhenFree()
    {
        yield return Wait.Seconds(.5f);
        yield return Wait.Until(static () => !FTUEManager.IsFTUEActive && JXQuestManager.Instance.OrNull()?.IsFTUEActive() != true);
        if (Manager.OrNull() is not { IsMachineActivated: true } manager) yield break;
        var isBuilt = OrderBoardMachineManager.GetMachineLevel(_number) >= 0;
        if (isBuilt ? manager.CanShowMachineFtueText() : manager.CanShowLockedMachineTooltip()) Explain(isBuilt ? 7 : 4);
    }

    private void OnMachine() => Explain(4);

    private void Explain(float seconds)
    {
        if (_tip.Exists()) _tip.Destroy();
        var text = OrderBoardMachineManager.GetMachineLevel(_number) >= 0 ? $"OB_InGame_Tooltip{_number}" : "OB_InGame_Subtitle";
        _tip = Object.AddChild("Tip");
        _tip.LocalPosition = new(0, 160, 0);
        _tip.Add<Panel>(static panel => panel.Depth = 3);
        Speech(QLoc.T("Dialogs", text), 180, .5f).Shape(static box => box.Pivot = Pivot.Bottom).Build(_tip);
        InSight.MakeReadable(_tip);
        _tip.DestroyAfter(seconds);
    }
}
