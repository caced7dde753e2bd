using static Stage.Ui;

/// <summary>What is in a gift that hasn't been reached yet: a click tells it, and another one has enough of it.</summary>
public sealed class GiftTip : Component
{
    private const float PrizeHeight = 44;

    private static GiftTip? _open;

    private IEnumerable<KeyValuePair<string, int>> _rewards = [];
    private SceneObject? _tip;

    public static Element Layout(Element gift, IEnumerable<KeyValuePair<string, int>>? rewards) => gift.AsButton().Add<GiftTip>(tip =>
    {
        tip._rewards = rewards ?? [];
        tip.Object.Get<Button>()!.Clicked += tip.Toggle;
    });

    private void Toggle()
    {
        var isOpen = _tip.Exists();
        if (_open.OrNull()?._tip.OrNull() is { } other) other.Destroy();
        if (isOpen) return;
        _open = this;
        _tip = Frame("tip", 18, 12, RewardSigns.Row(PrizeHeight, _rewards)).Named("Tip").Add<Panel>(static panel => panel.Depth = 2).Build(Object);
        _tip.LocalPosition = new(0, Object.Get<Box>()!.Size.Y / 2 + _tip.Get<Box>()!.Size.Y / 2 + 4, 0);
    }
}
