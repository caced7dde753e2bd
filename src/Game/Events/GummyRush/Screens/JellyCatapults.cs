/*
 * Shows the side of the board in a jelly level and holds no rules of the game: scores, loads and
 * multipliers come in as arguments. Build sets up the lane, the rack, the catapults and the signs
 * under one scene object, and must run before the other methods, which use the fields it fills. A
 * throw starts two things side by side, the swing of the FruitCatapult and Fly, which sends the
 * shot through JellyLane and then lets the amount rise from the jelly. Count runs the total up on
 * its own, at the caller's moment.
 */
using System.Collections;
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>Four catapults on their rack, the large one below them, and the jelly over them all. It only shows what it is told.</summary>
public sealed class JellyCatapults : Component
{
    public const int Places = 4;
    public const float Width = 208;

    private const float Left = 536;
    private const float Top = 376;
    private const float RackHeight = 326;
    private const float TipTime = 10;
    private const float LoadTime = .5f;

    /// <summary>
    /// From the rack's colour letter to the names within the pictures of cart and shot. The two can
    /// differ, as for 'v' with Quilla and violet.
    /// </summary>
    private static readonly Dictionary<char, (string Cart, string Shot)> _colours = new()
    {
        ['r'] = ("Red", "red"),
        ['b'] = ("Blue", "blue"),
        ['g'] = ("Green", "green"),
        ['y'] = ("Yellow", "yellow"),
        ['v'] = ("Quilla", "violet"),
        ['o'] = ("Orange", "orange"),
    };

    /// <summary>On the rack: the upper floor first.</summary>
    private static readonly Vector2[] _places = [new(58, 92), new(156, 92), new(58, 194), new(156, 194)];

    /// <summary>
    /// Holds no entry for a letter that _colours lacks; its place on the rack stays empty, and Load
    /// and Throw move nothing for it.
    /// </summary>
    private readonly Dictionary<char, FruitCatapult> _catapults = [];
    private FruitCatapult _large = null!;
    private JellyLane _lane = null!;
    private SceneObject _scene = null!;
    private ProgressBar _load = null!;
    private Label _score = null!;
    private SceneObject _times = null!;
    private SceneObject? _tip;

    /// <param name="colours">A letter for each.</param>
    /// <param name="jelly">Null where only the level is looked at.</param>
    public static JellyCatapults Build(SceneObject place, string colours, RorevUverContext? jelly)
    {
        var view = place.Add<JellyCatapults>();
        view._scene = place.AddChild("Lane", static lane => lane.LocalPosition = new(0, -68, 0));
        view._lane = JellyLane.Build(view._scene, jelly?.CurrentTier ?? RorevUverTier.Tier0, 636, Top, 252);
        EventView.Thing(view._scene, "catapult-rack", Left + Width / 2, Top + RackHeight / 2, RackHeight, 3);
        Place(Space(Width, RackHeight).AsButton().Named("Rack").OnClick(view.ShowTip), Left + Width / 2, Top + RackHeight / 2);
        // Reads the first four letters, so a shorter string would fail here; the controller passes
        // on only strings of exactly this length. The first letter stands at 536 + 58 = 594 across
        // and 376 + 92 = 468 down.
        for (var i = 0; i < Places; i++)
        {
            if (_colours.TryGetValue(colours[i], out var look))
                view._catapults[colours[i]] = FruitCatapult.Build(
                    view._scene, look.Cart, Left + _places[i].X, Top + _places[i].Y, .76f, jelly is { IsLevelBoosted: true });
        }

        view._large = FruitCatapult.BuildLarge(view._scene, Left + 112, Top + 316, .54f);
        view._load = Place(Bar("gold", 0, 168, 15), Left + 104, Top + 324).GetBelow<ProgressBar>(true)!;
        view._score = Place(Chip("green", "0", "", 34), 636, 96).GetBelow<Label>(true)!;
        view._times = Place(Chip("gold", "", "", 30), 564, 96);
        return view;

        SceneObject Place(Element sign, float x, float y)
        {
            // Each sign gets a holder with a panel of its own, and the holder carries the
            // position.
            var holder = view._scene.AddChild("Sign", holder => holder.LocalPosition = EventView.At(x, y));
            holder.Add<Panel>(static panel => panel.Depth = 2);
            return sign.Build(holder);
        }
    }

    /// <summary>What the catapults are for; another click takes it away.</summary>
    private void ShowTip()
    {
        // The tip may also have gone by itself after TipTime; it no longer exists then, and the
        // click opens a new one.
        if (_tip.Exists())
        {
            _tip.Destroy();
            return;
        }

        var tip = _tip = Tip(QLoc.T("Dialogs", "GR_Level_Info"), 190).Add<Panel>(static panel => panel.Depth = 4).Build(_scene);
        tip.LocalPosition = EventView.At(Left + Width / 2, Top - 20);
        InSight.MakeReadable(tip);
        tip.DestroyAfter(TipTime);
    }

    protected override void OnDestroyed() => _tip.OrNull()?.Destroy();

    public void Load(char colour)
    {
        JXEngineNotifications.RaiseAudio("CatapultLoaded");
        if (_catapults.TryGetValue(colour, out var catapult)) catapult.Load();
    }

    public void Throw(char colour, int damage)
    {
        if (!_catapults.TryGetValue(colour, out var catapult)) return;
        JXEngineNotifications.RaiseAudio("CatapultFired");
        catapult.Throw();
        // The start is read once, now; the shot does not follow the arm as it swings on.
        StartRoutine(Fly(catapult.Mouth, $"jelly-shot-{_colours[colour].Shot}", .8f, damage));
    }

    public void ThrowLarge(int damage)
    {
        JXEngineNotifications.RaiseAudio("CatapultLargeFired");
        _large.Throw();
        StartRoutine(Fly(_large.Mouth, "jelly-shot-orange", 1.3f, damage));
    }

    /// <param name="part">1 when it is full.</param>
    public void ShowLoad(float part) => _load.FillTo(part, LoadTime).Alone();

    /// <summary>So much more counts what is thrown.</summary>
    public void ShowMultiplier(int times)
    {
        // A multiplier of 1 hides the sign and shows the plain catapults; from 2 on the sign
        // appears and the coloured ones turn strong. The large one stays as it is.
        _times.IsActive = times > 1;
        foreach (var catapult in _catapults.Values) catapult.Show(times > 1);
        _times.GetBelow<Label>(true)!.Text = QLoc.T2("Dialogs", "GR_Times", "n", times);
    }

    public void Count(int from, int to, float seconds) => StartRoutine(CountUp(from, to, seconds));

    private IEnumerator CountUp(int from, int to, float seconds)
    {
        // Goes by elapsed time, not by frames: from 100 to 300 in .5 seconds, it shows 200 after
        // .25.
        for (var time = 0f; time < seconds; time += StageClock.Delta)
        {
            _score.Text = LocaleFormatter.formatNumber(from + (int)((to - from) * time / seconds));
            yield return null;
        }

        // The loop stops short of the full time, so the exact total is set here; with a duration
        // of 0 this is all that happens.
        _score.Text = LocaleFormatter.formatNumber(to);
    }

    private IEnumerator Fly(Vector3 from, string shot, float size, int damage)
    {
        // Started and not waited for, because Hit goes on with splashes and wobbling for about 1.6
        // seconds after the impact, while the amount has to appear at the impact itself.
        StartRoutine(_lane.Hit(from, shot, size));
        yield return Wait.Seconds(JellyLane.FlightTime);
        var plate = Chip("green", QLoc.T2("Dialogs", "+Amount", "n", LocaleFormatter.formatNumber(damage)), "", 32)
            .Add<Panel>(static panel => panel.Depth = 3).Build(_scene);
        // Target is a point in the world. It has to be set first, as the rise in the next step
        // starts from the local position that results from it.
        plate.Position = _lane.Target;
        plate.MoveTo(plate.LocalPosition + new Vector3(0, 90, 0), .9f);
        CallLater(.9f, plate.Destroy);
    }
}
