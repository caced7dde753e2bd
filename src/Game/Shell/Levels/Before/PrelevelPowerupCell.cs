using System.Globalization;
using static Stage.Ui;
using State = PrelevelPowerupCellViewModel.PrelevelPowerupState;

/// <summary>How one helper before a level looks.</summary>
public class PrelevelPowerupCell : Component
{
    private const float Size = 88;

    private static readonly Color _dim = Color.White.Fade(.4f);

    public Button Button = null!;
    public Widget Picture = null!;
    public SceneObject Count = null!;
    public SceneObject Chosen = null!;
    public SceneObject Buy = null!;
    public SceneObject Lock = null!;
    public SceneObject Tip = null!;

    private PrelevelPowerupCellViewModel _model = null!;

    public static void Build(SceneObject parent, PreLevelViewModel level, ProtoPowerup powerup, int index)
    {
        var cell = new Element("Helper").Add<PrelevelPowerupCellViewModel>().Add<PrelevelPowerupCell>().Do(root =>
        {
            var look = root.Get<PrelevelPowerupCell>()!;
            Press("square-white", Icon(powerup.iconName ?? "", 62).With<Widget>(icon => look.Picture = icon), Size).Named(powerup.id ?? "").With<Button>(button => look.Button = button).OnClick(() => look.Click())
                .Over(.88f, .88f, Badge("", "blue").Do(badge => look.Count = badge))
                .Over(.88f, .88f, Press("round-green", Mark("tick", 16, TextStyle.Cream), 30).Do(tick => look.Chosen = tick))
                .Over(.88f, .88f, Press("round-green", Mark("plus", 16, TextStyle.Cream), 30).Do(plus => look.Buy = plus))
                .Over(.5f, .5f, Mark("padlock", 34, TextStyle.SoftInk).Do(padlock => look.Lock = padlock))
                .Over(.5f, 0, Tip(QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", "0"), 190, .5f).Do(tip => look.Tip = tip), 0, -30)
                .Build(root);
        }).Build(parent);
        cell.Get<PrelevelPowerupCellViewModel>()!.Initialize(level, [powerup, index]);
    }

    protected override void OnCreated()
    {
        _model = Get<PrelevelPowerupCellViewModel>()!;
        _model.PropertyChanged += (_, _) => Show();
        Tip.IsActive = false;
        if (_model.IsInitialized) Show(); // it was filled while the sheet was away
    }

    private void Click()
    {
        if (_model.State == State.LOCKED) Tip.IsActive = !Tip.IsActive;
        else _model.OnClickAction();
    }

    private void Show()
    {
        var state = _model.State;
        Button.Pictures = state is State.SELECTED or State.TIMEDACTIVE ? "square-amber" : "square-white";
        if (Button.Face is PictureWidget face) face.PictureName = Button.Pictures;
        Picture.Color = state == State.LOCKED ? _dim : Color.White;
        Count.IsActive = state == State.AVAILABLE;
        Count.GetBelow<Label>(true)!.Text = _model.Quantity.ToString(CultureInfo.InvariantCulture);
        Chosen.IsActive = state is State.SELECTED or State.TIMEDACTIVE;
        Buy.IsActive = state == State.BUY;
        Lock.IsActive = state == State.LOCKED;
        Tip.GetBelow<Label>(true)!.Text = QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", _model.LevelUnlock);
    }
}
