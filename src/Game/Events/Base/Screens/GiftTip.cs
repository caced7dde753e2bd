using static Stage.Ui;

/// <summary>
/// What there is to know of a small thing, or in a gift that hasn't been reached yet: a click tells it, and another one, there or elsewhere, has enough of it.
/// </summary>
public sealed class GiftTip : JXTooltip
{
    private const float PrizeHeight = 44;

    private Func<Element> _inside = null!;

    public static Element Layout(Element gift, IEnumerable<KeyValuePair<string, int>>? rewards) =>
        Layout(gift, () => RewardCards.Row(GameReward.CreateAll(rewards, SourceType.Event), PrizeHeight, PrizeHeight / 2));

    public static Element Layout(Element thing, Func<Element> inside) => thing.AsButton().Do(button => AddTo(button, inside));

    /// <param name="button">It has its size.</param>
    public static void AddTo(SceneObject button, Func<Element> inside) => button.Add<GiftTip>(tip =>
    {
        tip._inside = inside;
        tip.Object.Get<Button>()!.Clicked += tip.Toggle;
    });

    private void Toggle()
    {
        if (IsShown) Hide();
        else Show(Frame("speech", 22, 14, _inside())).Add<OnClickOutside>(outside => (outside.InsideColliders, outside.OnClick) = ([Get<HitArea>()], [Hide]));
    }
}
