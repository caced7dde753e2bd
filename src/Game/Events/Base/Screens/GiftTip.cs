using static Stage.Ui;

/// <summary>What there is to know of a small thing, or in a gift that hasn't been reached yet: a click tells it, and another one, there or elsewhere, has enough of it.</summary>
public sealed class GiftTip : Component
{
    private const float PrizeHeight = 44;
    private const float Above = 50;

    private Func<Element> _inside = null!;
    private SceneObject? _tip;

    public static Element Layout(Element gift, IEnumerable<KeyValuePair<string, int>>? rewards) => Layout(gift, () => RewardSigns.Row(PrizeHeight, rewards ?? []));

    public static Element Layout(Element thing, Func<Element> inside) => thing.AsButton().Add<GiftTip>(tip =>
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
            place.Add<Panel>(static panel => panel.Depth = 2);
            place.Add<OnClickOutside>(outside => (outside.InsideColliders, outside.OnClick) = ([Get<HitArea>()], [place.Destroy]));
        });
        _tip.LocalPosition = new(0, Object.Get<Box>()!.Size.Y / 2 + Above, 0);
        Frame("speech", 22, 14, _inside()).Build(_tip);
    }
}
