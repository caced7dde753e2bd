/*
 * Shows one drop as a picture with its amount. Layout catches the two widgets in fields while the
 * plate is built, so Show needs a built plate; with null it hides the whole object.
 */
using static Stage.Ui;

/// <summary>One of the things that were in a bar, on a small plate.</summary>
public sealed class MarzelBarLootItem : Component
{
    private PictureWidget _icon = null!;
    private Label _amount = null!;

    public ProtoLootDrop? Reward { get; private set; }

    public static Element Layout() => new Element("Prize").Loose().Add<MarzelBarLootItem>().Do(static place =>
    {
        var cell = place.Get<MarzelBarLootItem>()!;
        Stack(Icon("SoftLight", 250).With<PictureWidget>(static light => light.Color = Color.Hex("FFE9A0")), Icon("round-white", 124))
            .Over(.5f, .48f, Icon("", 80).With<PictureWidget>(icon => cell._icon = icon))
            .Over(.5f, .76f, Chip("white", " ", "", 38).With<Label>(amount => cell._amount = amount)).Build(place);
    });

    /// <summary>Without one, its place is empty.</summary>
    public void Show(ProtoLootDrop? reward)
    {
        (Reward, Object.IsActive) = (reward, reward != null);
        // Picture and text keep their former values, which nobody sees while the object is
        // inactive.
        if (reward == null) return;
        (_icon.PictureName, _amount.Text) = (reward.GetSprite(), QLoc.T2("Dialogs", "XAmount", "n", reward.amount));
    }
}
