using System.Globalization;
using static Stage.Ui;
using State = PrelevelPowerupCellViewModel.PrelevelPowerupState;

/// <summary>How one helper before a level looks.</summary>
public class PrelevelPowerupCell : Component
{
    internal const float Size = 88;

    private static readonly Color _dim = Color.White.Fade(.4f);

    public Button Button = null!;
    public Widget Picture = null!;
    public SceneObject Count = null!;
    public SceneObject Chosen = null!;
    public SceneObject Buy = null!;
    public SceneObject Lock = null!;

    /// <summary>How long it is still free.</summary>
    public SceneObject Time = null!;

    public SceneObject Tip = null!;

    /// <summary>Points to what is new.</summary>
    public SceneObject Paw = null!;

    private PrelevelPowerupCellViewModel _model = null!;

    /// <summary>A cell for each helper, in place of those of another level. False when this one knows none.</summary>
    public static bool BuildAll(SceneObject row, ViewModelBase parent, ProtoArcadeLevel? level)
    {
        row.DestroyChildren();
        if (PrelevelPowerupManager.Instance.OrNull() is not { } manager || !manager.IsShownBefore(level)) return false;
        for (var i = 0; i < manager.PrelevelPowerupList.Count; i++) Build(row, parent, manager.PrelevelPowerupList[i], i);
        return true;
    }

    private static void Build(SceneObject row, ViewModelBase parent, ProtoPowerup powerup, int index)
    {
        var cell = new Element("Helper").Add<PrelevelPowerupCellViewModel>().Add<PrelevelPowerupCell>().Do(root =>
        {
            var look = root.Get<PrelevelPowerupCell>()!;
            Press("square-white", Icon(powerup.iconName ?? "", 62).With<Widget>(icon => look.Picture = icon), Size)
                .Named(powerup.id ?? "")
                .With<Button>(button => look.Button = button)
                .OnClick(() => look.Click())
                .Over(.88f, .88f, Badge("", "blue").Do(badge => look.Count = badge))
                .Over(.88f, .88f, Seal("round-green", "tick", TextStyle.Cream).Do(tick => look.Chosen = tick))
                .Over(.88f, .88f, Seal("round-white", "plus", TextStyle.SoftInk).Do(plus => look.Buy = plus))
                .Over(.5f, 0, Chip("blue", "", "", 24).Named("Time").Do(time => look.Time = time), 0, 11)
                .Over(.5f, .5f, Mark("padlock", 34, TextStyle.SoftInk).Do(padlock => look.Lock = padlock))
                .Over(.5f, 0, Tip(QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", "0"), 190, .5f).Do(tip => look.Tip = tip), 0, -30)
                .Over(.8f, .1f, Pointer().Do(paw => look.Paw = paw))
                .Add<CreateTooltip>(tip => tip.TooltipText = () => root.Get<PrelevelPowerupCellViewModel>()!.About)
                .Build(root);
        }).Build(row);
        cell.Get<PrelevelPowerupCellViewModel>()!.Initialize(parent, [powerup, index]);
    }

    /// <summary>A paw that taps, again and again.</summary>
    internal static Element Pointer() => Icon("paw", 62).Named("Paw").Do(static paw =>
    {
        paw.IsActive = false;
        paw.Add<ClipPlayer>(static taps =>
        {
            taps.Clips.Add(new Clip("Tap", 1.1f, loops: true).Scale("", (0, 1), (.3f, .84f), (.55f, 1), (1.1f, 1)));
            taps.PlaysAtOnce = "Tap";
        });
    });

    /// <summary>Not a button: whoever presses it means the cell.</summary>
    private static Element Seal(string ground, string mark, Color ink) => Icon(ground, 30).Over(.5f, .46f, Mark(mark, 15, ink));

    protected override void OnCreated()
    {
        _model = Get<PrelevelPowerupCellViewModel>()!;
        _model.PropertyChanged += (_, _) => Show();
        Tip.IsActive = false;
        Tip.Add<OnClickOutside>(outside => (outside.InsideColliders, outside.OnClick) = ([Button.Get<HitArea>()], [() => Tip.IsActive = false]));
        if (_model.IsInitialized) Show(); // it was filled while the sheet was away
        CallEvery(0, 1, ShowTimeLeft);
    }

    /// <summary>It has just come to the player: it hops, and stars fly.</summary>
    public void Celebrate()
    {
        RewardSparks.Burst(Button.Object, 10);
        Object.LocalScale = new(1.3f);
        Object.ScaleTo(Vector3.One, .5f).With(Ease.OutBounce);
    }

    private void Click()
    {
        Tip.IsActive = _model.State == State.LOCKED && !Tip.IsActive;
        _model.OnClickAction();
        _model.OnClickFtueAction();
        UiKeys.Select(null); // who has chosen plays on with Enter
    }

    private void ShowTimeLeft()
    {
        if (Time.IsActive) Time.GetBelow<Label>(true)!.Text = _model.Timer;
    }

    private void Show()
    {
        var state = _model.State;
        Button.Pictures = state is State.SELECTED or State.TIMEDACTIVE ? "square-amber" : "square-white";
        Picture.Color = state == State.LOCKED ? _dim : Color.White;
        Count.IsActive = state == State.AVAILABLE;
        Count.GetBelow<Label>(true)!.Text = _model.Quantity.ToString(CultureInfo.InvariantCulture);
        Chosen.IsActive = state is State.SELECTED or State.TIMEDACTIVE;
        Buy.IsActive = state == State.BUY;
        Time.IsActive = state == State.TIMEDACTIVE;
        ShowTimeLeft();
        Lock.IsActive = state == State.LOCKED;
        Paw.IsActive = _model.IsPointedTo;
        Tip.GetBelow<Label>(true)!.Text = _model.LockedTooltip;
    }
}
