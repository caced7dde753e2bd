using System.Collections;
using static Stage.Ui;

/// <summary>The belt with a row of sweets. They roll in, are looked into, and roll out again.</summary>
public sealed class SweetsBelt : Component
{
    private const float First = 272, Apart = 184, Middle = 388;
    private const float Size = 1.04f;
    private const float ShutHeight = 119;
    private const float PrizeHeight = 84;
    private const float Away = 1280;
    private const float RollTime = .8f;

    private static readonly string[] _papers = ["blue", "red", "yellow", "green", "violet"];
    private static readonly float[] _rollers = [166, 1114];

    private readonly SceneObject[] _sweets = new SceneObject[_papers.Length];
    private readonly List<SceneObject> _turning = [];
    private SceneObject _row = null!;

    public static int Count => _papers.Length;

    /// <summary>Which one the player would like, from 0.</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>All shut.</summary>
    public void Lay()
    {
        _row.DestroyChildren();
        _row.LocalPosition = default;
        for (var i = 0; i < Count; i++) _sweets[i] = LaySweet(i);
    }

    public IEnumerator BringIn()
    {
        Lay();
        _row.LocalPosition = new(Away, 0, 0);
        JXEngineNotifications.RaiseAudio("MainUI-Belt-In");
        yield return Roll(0, Ease.OutCubic);
    }

    public IEnumerator TakeOut()
    {
        JXEngineNotifications.RaiseAudio("MainUI-Belt-Out");
        yield return Roll(-Away, Ease.InCubic);
        _row.DestroyChildren();
    }

    /// <summary>Shows what was in it, and hands it on.</summary>
    public SceneObject Unwrap(int sweet, string prize)
    {
        OpenPaper(sweet, Size);
        var shown = EventView.Thing(_sweets[sweet], prize, PlaceOf(sweet), Middle - 22, PrizeHeight, 3);
        shown.Punch(.25f, .4f);
        return shown;
    }

    /// <summary>There he was.</summary>
    /// <param name="size">1 for whoever has been chosen; those that nobody has found stay small.</param>
    public Puppet? ShowPikko(int sweet, float size = 1)
    {
        OpenPaper(sweet, Size + .46f * size * size);
        return EventView.Figure(_sweets[sweet], "pikko", PlaceOf(sweet), Middle + 16, 220 * size, size < 1 ? "idle" : "cheer", 4);
    }

    /// <summary>Off to the upper right, with whatever he has.</summary>
    public void LetFly(int sweet)
    {
        if (_sweets[sweet].Child("pikko") is not { } pikko) return;
        pikko.MoveTo(EventView.At(PlaceOf(sweet) + 500, -160), .9f).With(Ease.InSine).Then(pikko.Destroy);
    }

    protected override void OnCreated()
    {
        Object.AddChild("Belt", static belt =>
        {
            belt.LocalPosition = EventView.At(640, 472);
            belt.Add<PictureWidget>(static widget => (widget.PictureName, widget.Width, widget.Height, widget.Depth) = ("sweets-belt", 1020, 96, -9));
        });
        foreach (var x in _rollers) _turning.Add(EventView.Thing(Object, "belt-roller", x, 453, 50, -8));
        _row = Object.AddChild("Sweets");
    }

    private static float PlaceOf(int sweet) => First + sweet * Apart;

    private Tween Roll(float to, Ease ease)
    {
        foreach (var roller in _turning) roller.TurnBy(360, RollTime);
        return _row.MoveTo(new Vector2(to, 0), RollTime).With(ease);
    }

    private SceneObject LaySweet(int sweet) => _row.AddChild($"Sweet{sweet}", place =>
    {
        var shut = Icon("sweet-" + _papers[sweet], ShutHeight).AsButton().Named("Shut").OnClick(() => Chosen?.Invoke(sweet)).Build(place);
        shut.LocalPosition = EventView.At(PlaceOf(sweet), Middle + 8);
    });

    private void OpenPaper(int sweet, float size)
    {
        _sweets[sweet].DestroyChildren();
        EventView.Part(_sweets[sweet], $"sweet-{_papers[sweet]}-open", PlaceOf(sweet), Middle, size, 2);
    }
}
