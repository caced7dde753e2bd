using System.Collections;
using static Stage.Ui;

/// <summary>
/// The belt with a row of sweets. They roll in, are looked into, and roll out again. A high window has room for larger ones: there they lie on two belts.
/// </summary>
public sealed class SweetsBelt : Component
{
    private const float First = 272, Apart = 184, Middle = 388;
    private const float Size = 1.04f;
    private const float ShutHeight = 119;
    private const float PrizeHeight = 84;
    private const float Away = 1280;
    private const float RollTime = .8f;

    private static readonly string[] _papers = ["blue", "red", "yellow", "green", "violet"];
    private const float Long = 1020, Short = 690;
    private const float Above = 206;
    private const int OnUpper = 3;

    private readonly SceneObject[] _sweets = new SceneObject[_papers.Length];
    private readonly List<SceneObject> _turning = [];
    private readonly List<(SceneObject Belt, SceneObject Left, SceneObject Right)> _belts = [];
    private SceneObject _row = null!;
    private bool _isHigh;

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
        AddBelt(0);
        AddBelt(Above);
        _row = Object.AddChild("Sweets");
        Object.Add<TurnsWithWindow>(turning => turning.Shape = (belt, _) => Stand(SceneShape.IsHighAt(belt.Object)));
    }

    private void AddBelt(float above)
    {
        var belt = Object.AddChild("Belt", belt =>
        {
            belt.LocalPosition = EventView.At(640, 472 - above);
            belt.Add<PictureWidget>(static widget => (widget.PictureName, widget.Height, widget.Depth) = ("sweets-belt", 96, -9));
        });
        var (left, right) = (Roller(), Roller());
        _turning.AddRange([left, right]);
        _belts.Add((belt, left, right));

        SceneObject Roller() => EventView.Thing(Object, "belt-roller", 640, 453 - above, 50, -8);
    }

    private void Stand(bool isHigh)
    {
        _isHigh = isHigh;
        var width = isHigh ? Short : Long;
        foreach (var (belt, left, right) in _belts)
        {
            belt.Get<PictureWidget>()!.Width = width;
            left.LocalPosition = left.LocalPosition with { X = 36 - width / 2 };
            right.LocalPosition = right.LocalPosition with { X = width / 2 - 36 };
            belt.IsActive = left.IsActive = right.IsActive = isHigh || belt == _belts[0].Belt;
        }

        for (var i = 0; i < Count; i++)
            if (_sweets[i].Exists()) _sweets[i].LocalPosition = ShiftOf(i);
    }

    /// <summary>From its place in a single row: three lie on the upper belt, two on the lower one.</summary>
    private Vector3 ShiftOf(int sweet) => !_isHigh ? default
        : sweet < OnUpper ? new(Apart, Above, 0) : new(-1.5f * Apart, 0, 0);

    private static float PlaceOf(int sweet) => First + sweet * Apart;

    private Tween Roll(float to, Ease ease)
    {
        foreach (var roller in _turning) roller.TurnBy(360, RollTime);
        return _row.MoveTo(new Vector2(to, 0), RollTime).With(ease);
    }

    private SceneObject LaySweet(int sweet) => _row.AddChild($"Sweet{sweet}", place =>
    {
        place.LocalPosition = ShiftOf(sweet);
        var shut = Icon("sweet-" + _papers[sweet], ShutHeight).AsButton().Named("Shut").OnClick(() => Chosen?.Invoke(sweet)).Build(place);
        shut.LocalPosition = EventView.At(PlaceOf(sweet), Middle + 8);
    });

    private void OpenPaper(int sweet, float size)
    {
        _sweets[sweet].DestroyChildren();
        EventView.Part(_sweets[sweet], $"sweet-{_papers[sweet]}-open", PlaceOf(sweet), Middle, size, 2);
    }
}
