using System.Collections;
using static Stage.Ui;

/// <summary>A window on the hill: its ways, what lies beside them, and where Marzel stands.</summary>
public sealed class AdventureHillView : Component
{
    private const float FigureHeight = 84;
    private const float Overview = 1;
    private const float Near = 1.3f;
    private const float StepSeconds = .8f;
    private const float GlideSeconds = .9f;

    private Vector2 _window;
    private SceneObject _ground = null!;
    private SceneObject _marzel = null!;
    private readonly List<AdventurePathView> _paths = [];

    /// <summary>A way was touched.</summary>
    public event Action<AdventurePath>? PathTouched;

    /// <summary>What lies over it stands in its parent: the window cuts off whatever is in it.</summary>
    public static Element Layout(float width, float height) => Stack(new Element("Hill", box => (box.FixedWidth, box.FixedHeight) = (width, height)).Do(view =>
    {
        view.Add<Panel>(panel => (panel.Clips, panel.BaseClip) = (true, Rect.Around(default, new(width, height))));
        view.Add<AdventureHillView>(hill =>
        {
            hill._window = new(width, height);
            hill._ground = view.AddChild("Ground", static ground => ground.Add<PictureWidget>(static picture =>
                (picture.PictureName, picture.Width, picture.Height) = (LookoutHill.Picture, LookoutHill.Size.X, LookoutHill.Size.Y)));
        });
        view.AddChild("Edge", edge =>
        {
            edge.Add<Panel>(static panel => panel.Depth = 3);
            edge.AddChild("Paper").Add<RoundedEdge>(paper => (paper.Width, paper.Height, paper.Color) = (width + 2, height + 2, RoundedEdge.Paper));
        });
    }));

    public void Show(IReadOnlyList<AdventurePath> paths)
    {
        foreach (var path in paths)
        {
            var view = _ground.AddChild(path.Id).Add<AdventurePathView>();
            view.Path = path;
            view.Touched += () => PathTouched?.Invoke(path);
            _paths.Add(view);
        }

        _marzel = _ground.AddChild("Marzel", static marzel =>
        {
            marzel.Add<Panel>(static panel => panel.Depth = 2);
            marzel.AddChild("Figure").Add<FigureWidget>(static figure => (figure.Figure, figure.Pivot, figure.Height) = ("marzel", Pivot.Bottom, FigureHeight));
        });
        Refresh();
        LookAt(LookoutHill.Foot, Overview);
    }

    /// <summary>All who came up, around the chest.</summary>
    public void ShowTop()
    {
        LookAt(new(320, 279), Overview);
        Put("way-chest-open", new(320, 330), 128);
        Put("marzel", new(239, 373), 92, "cheer");
        Put("pipkin", new(400, 374), 58, "cheer");
        Put("pipkin", new(432, 380), 58, "wave");
    }

    public void Refresh()
    {
        foreach (var path in _paths) path.Refresh();
        var current = AdventureEventFeatureManager.Instance.OrNull()?.CurrentAdventurePath;
        if (current != null) StandAt(current, current.LastKnownNodeIndex);
        else _marzel.LocalPosition = LookoutHill.ToLocal(LookoutHill.Foot with { Y = LookoutHill.Foot.Y + 90 });
    }

    public AdventurePathView? ViewOf(AdventurePath path) => _paths.Find(view => view.Path == path);

    /// <summary>The whole width, or where Marzel is.</summary>
    public IEnumerator GlideTo(AdventurePath? path) =>
        path == null ? GlideTo(LookoutHill.Foot, Overview) : GlideTo(PlaceOf(path, path.LastKnownNodeIndex), Near);

    public IEnumerator GlideTo(Vector2 place, float size)
    {
        var (spot, scale) = Frame(place, size);
        _ground.MoveTo(spot, GlideSeconds).With(Ease.InOutSine);
        _ground.ScaleTo(scale, GlideSeconds).With(Ease.InOutSine);
        yield return Wait.Seconds(GlideSeconds);
    }

    /// <summary>He walks to the stone that is next, and the picture goes along.</summary>
    public IEnumerator Walk(AdventurePath path)
    {
        var target = Math.Min(path.CurrentLevelIndex, path.TotalLevels - 1);
        var figure = _marzel.GetBelow<FigureWidget>()!.Puppet;
        while (path.LastKnownNodeIndex < target)
        {
            var to = PlaceOf(path, path.LastKnownNodeIndex + 1);
            figure?.FacesLeft = to.X < PlaceOf(path, path.LastKnownNodeIndex).X;
            figure?.Play("walk");
            path.LastKnownNodeIndex++;
            _marzel.MoveTo(BesideStone(to), StepSeconds);
            StartRoutine(GlideTo(to, Near));
            yield return Wait.Seconds(StepSeconds);
            JXEngineNotifications.RaiseAudio("WayStoneReached");
            ViewOf(path)?.Refresh();
        }

        path.LastKnownNodeIndex = target;
        figure?.Play("idle");
        JXGameManager.RequestSaveUserBlob();
    }

    public void Cheer() => _marzel.GetBelow<FigureWidget>()!.Puppet?.Play("cheer");

    private static Vector2 PlaceOf(AdventurePath path, int step) => LookoutHill.PlaceOf(path.Data?.PathLayout ?? EPathLayout.NONE, step, path.TotalLevels);

    private static Vector3 BesideStone(Vector2 place) => LookoutHill.ToLocal(place + new Vector2(24, 8));

    private void StandAt(AdventurePath path, int step) => _marzel.LocalPosition = BesideStone(PlaceOf(path, step));

    private void Put(string name, Vector2 place, float size, string move = "") => _ground.AddChild(name, thing =>
    {
        thing.LocalPosition = LookoutHill.ToLocal(place);
        if (move == "")
        {
            thing.Add<PictureWidget>(picture =>
            {
                picture.PictureName = name;
                picture.MakePixelPerfect();
                (picture.Width, picture.Height) = (size, picture.Height * size / picture.Width);
            });
            return;
        }

        thing.Add<FigureWidget>(figure => (figure.Figure, figure.Pivot, figure.Height) = (name, Pivot.Bottom, size)).Puppet?.Play(move);
    });

    private void LookAt(Vector2 place, float size)
    {
        var (spot, scale) = Frame(place, size);
        (_ground.LocalPosition, _ground.LocalScale) = (new(spot, 0), new(scale));
    }

    /// <summary>The picture always fills the window.</summary>
    private (Vector2 Place, float Scale) Frame(Vector2 place, float size)
    {
        var scale = size * _window.X / LookoutHill.Size.X;
        var room = (LookoutHill.Size * scale - _window) / 2;
        var local = LookoutHill.ToLocal(place) * -scale;
        return (new(Math.Clamp(local.X, -room.X, room.X), Math.Clamp(local.Y, -room.Y, room.Y)), scale);
    }
}
