/// <summary>A paper beside a thing that tells about it. Nothing of it lies outside the window, or the list that the thing is in.</summary>
public abstract class JXTooltip : Component
{
    private const float Above = 50;
    private const float Air = 8;
    private const int InFront = 30;

    private static List<JXTooltip> _shown = [];

    private SceneObject? _paper;

    public bool IsShown => _paper.Exists();

    /// <summary>Something else comes.</summary>
    public static void DismissAllTooltips()
    {
        foreach (var tip in _shown.ToArray()) tip.Hide();
    }

    /// <summary>Beside the thing's own layout, and drawn over its neighbours.</summary>
    protected SceneObject Show(Element paper)
    {
        Hide();
        var thing = ScrollView.BoundsOf(Object);
        _paper = Object.AddChild("Tip", static place => place.Add<Panel>(static panel => panel.Depth = InFront));
        var box = paper.Build(_paper).Get<Box>()!;
        box.LayOutNow();
        _paper.LocalPosition = new(PlaceFor(box.Size, thing), 0);
        _shown.Add(this);
        return _paper;
    }

    public void Hide()
    {
        _paper.OrNull()?.Destroy();
        _paper = null;
        _shown.Remove(this);
    }

    protected override void OnDestroyed() => _shown.Remove(this);

    /// <summary>Over the thing; below it where there is no room. It hides neither that nor what hangs on it, such as a clock.</summary>
    private Vector2 PlaceFor(Vector2 size, Rect thing)
    {
        var room = Room();
        var half = size / 2;
        var edge = (Object.Get<Box>()?.Size.Y ?? Object.Get<PictureWidget>()!.Height) / 2;
        var (up, down) = (AwayFrom(thing.Top), AwayFrom(-thing.Bottom));
        var place = new Vector2(0, up + half.Y <= room.Top || room.Bottom > -down - half.Y ? up : -down);
        var slack = Vector2.Max(room.Size / 2 - half, default);
        return Vector2.Clamp(place, room.Center - slack, room.Center + slack);

        float AwayFrom(float end) => MathF.Max(edge + Above, MathF.Max(edge, end) + Air + half.Y);
    }

    private Rect Room()
    {
        var (window, place) = (UiRoot.Area.Grow(-Air), UIHelper.PlaceOnScreen(Object));
        // A HUD has a camera of its own.
        var room = Object.GetAbove<UiRoot>() is { } root ? Seen(root.Object, window) : window with { X = window.X - place.X, Y = window.Y - place.Y };
        for (var panel = Object.GetAbove<Panel>(); panel.Exists(); panel = panel.Object.Parent.OrNull()?.GetAbove<Panel>())
            if (panel.Clips) room = room.Intersect(Seen(panel.Object, panel.Clip));
        return room;
    }

    /// <summary>Somebody else's area, as the thing sees it.</summary>
    private Rect Seen(SceneObject other, Rect area)
    {
        var (from, to) = (Object.ToLocal(other.ToWorld(new(area.Min, 0))), Object.ToLocal(other.ToWorld(new(area.Max, 0))));
        return Rect.Between(new(from.X, from.Y), new(to.X, to.Y));
    }
}
