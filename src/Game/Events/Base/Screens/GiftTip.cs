using static Stage.Ui;

/// <summary>What there is to know of a small thing, or in a gift that hasn't been reached yet: a click tells it, and another one, there or elsewhere, has enough of it.</summary>
public sealed class GiftTip : Component
{
    private const float PrizeHeight = 44;
    private const float Above = 50;
    private const float Air = 8;
    private const int InFront = 4;

    private Func<Element> _inside = null!;
    private SceneObject? _tip;

    public static Element Layout(Element gift, IEnumerable<KeyValuePair<string, int>>? rewards) => Layout(gift, () => RewardSigns.Row(PrizeHeight, rewards ?? []));

    public static Element Layout(Element thing, Func<Element> inside) => thing.AsButton().Do(button => AddTo(button, inside));

    /// <param name="button">It has its size.</param>
    public static void AddTo(SceneObject button, Func<Element> inside) => button.Add<GiftTip>(tip =>
    {
        tip._inside = inside;
        tip.Object.Get<Button>()!.Clicked += tip.Toggle;
    });

    private void Toggle()
    {
        if (_tip.Exists())
        {
            _tip.Destroy();
            return;
        }

        // Beside the gift's own layout, and drawn over its neighbours.
        _tip = Object.AddChild("Tip", place =>
        {
            place.Add<Panel>(static panel => panel.Depth = InFront);
            place.Add<OnClickOutside>(outside => (outside.InsideColliders, outside.OnClick) = ([Get<HitArea>()], [place.Destroy]));
        });
        var paper = Frame("speech", 22, 14, _inside()).Build(_tip).Get<Box>()!;
        paper.LayOutNow();
        _tip.LocalPosition = new(PlaceFor(paper.Size), 0);
    }

    /// <summary>Over the thing; below it where there is no room. Nothing of it lies outside the window, or the list that the thing is in.</summary>
    private Vector2 PlaceFor(Vector2 size)
    {
        var room = Room();
        var half = size / 2;
        var up = (Object.Get<Box>()?.Size.Y ?? Object.Get<PictureWidget>()!.Height) / 2 + Above;
        var place = new Vector2(0, up + half.Y <= room.Top || room.Bottom > -up - half.Y ? up : -up);
        var slack = Vector2.Max(room.Size / 2 - half, default);
        return Vector2.Clamp(place, room.Center - slack, room.Center + slack);
    }

    private Rect Room()
    {
        var room = Seen(Object.GetAbove<UiRoot>()!.Object, UiRoot.Area.Grow(-Air));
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
