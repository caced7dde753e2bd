using static Stage.Ui;

/// <summary>What is offered at home shares one place and takes turns there. An offer wants to be seen while it has something to press.</summary>
public sealed class OfferSlot : RoomHUDWidgetSpawner
{
    private const string Nobody = "empty";

    public override bool ShouldShowHUD => HasWidget(WidgetGO);

    public static Element Place(params Func<Element>[] offers)
    {
        string[] names = [.. offers.Select(static (_, i) => $"{i}")];
        var slots = offers.Zip(names, static (offer, name) => new Element(name, static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
            .Add<OfferSlot>(slot => (slot.DisplayTrigger, slot.WidgetTemplate) = (name, new("Offer", root => Build(offer(), root)))));
        return Stack([.. slots]).Do(place =>
        {
            var animator = place.Add<Animator>(animator => animator.Table = Turns(names));
            place.Add<RoomHUDWidgetSelector>(selector =>
                (selector._anim, selector._widgets) = (animator, [.. place.Children.Select(static slot => slot.Get<OfferSlot>()!)]));
        });
    }

    private static void Build(Element offer, SceneObject root)
    {
        offer.Build(root);
        foreach (var way in root.AllBelow<Button>(true)) Aside.Shade(way, true);
    }

    /// <summary>Those that aren't seen are only small: they go on looking for something to offer.</summary>
    private static AnimatorTable Turns(string[] names)
    {
        var table = new AnimatorTable([.. names.Prepend(Nobody).Select(shown => new AnimatorState(shown, names.Aggregate(new Clip(shown, .3f),
            (clip, name) => name == shown ? clip.Scale(name, (0, 0), (.2f, 1.1f), (.3f, 1)) : clip.Scale(name, (0, 0)))))]);
        foreach (var name in names.Prepend(Nobody)) table.On(name, name);
        return table;
    }

    private static bool HasWidget(SceneObject? thing) => thing.Exists() && thing.IsActive && (thing.Get<Widget>().Exists() || thing.Children.Any(HasWidget));
}
