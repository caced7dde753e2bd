/*
 * Registers the maker's look: a calm and a boiling picture in one template, with an animator that
 * shows one of them at a time. RackPieceMaker finds it by path and fires COLLECT_ID, which plays
 * Boiling for 0.8 seconds and then returns to Calm.
 */
namespace CoreRack;

/// <summary>It boils over when it has made something.</summary>
[TemplateBook]
internal static class MakerTemplates
{
    public static void Register() => Templates.Add("RackArt/RackItem_Maker", static root =>
    {
        root.AddChild("Calm").AddPiece(PictureAtlas.Find("RackItem_Maker"));
        root.AddChild("Boiling").AddPiece(PictureAtlas.Find("RackItem_Maker_Boiling"));
        // The scale keys hold time, width and height. The pot starts narrow and tall, wobbles, and
        // is back at normal size after 0.45 seconds, while the boiling picture stays until the
        // clip ends.
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Calm", new Clip("Calm", 0).Fade("Calm", (0, 1)).Fade("Boiling", (0, 0))),
                new(
                    "Boiling",
                    new Clip("Boiling", .8f)
                        .Fade("Calm", (0, 0))
                        .Fade("Boiling", (0, 1))
                        .Scale("Boiling", (0, .9f, 1.15f), (.15f, 1.1f, .92f), (.3f, .96f, 1.06f), (.45f, 1, 1)),
                    "Calm"))
            .On(RackPieceMaker.COLLECT_ID, "Boiling"));
    });
}
