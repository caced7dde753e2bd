namespace CoreRack;

/// <summary>A cart and the hole into which it dives.</summary>
[TemplateBook]
internal static class RoverTemplates
{
    private const float Deep = -.42f;

    public static void Register() => Templates.Add("RackArt/RackItem_Rover", static root =>
    {
        root.AddMark("Hole", "Burrow", z: .01f);
        var cart = root.AddChild("Cart").AddPiece(PictureAtlas.Find("RackItem_Rover_1"));
        root.AddMark("Front", "Burrow_Front", z: -.01f);
        root.Add<RockSprites>(levels => (levels.Sprites, levels.spriteRenderer) = ([.. PictureAtlas.OfTemplate("RackArt/RackItem_Rover")], cart));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", Holes(new Clip("Still", 0), (0, 0)).Move("Cart", (0, 0, 0)).Scale("Cart", (0, 1)).Fade("Cart", (0, 1))),
                new("Diving", Holes(new Clip("Diving", .8f), (0, 0), (.1f, 1), (.65f, 1), (.8f, 0)).Move("Cart", (0, 0, 0), (.15f, 0, .1f), (.6f, 0, Deep))
                    .Scale("Cart", (0, 1), (.25f, 1), (.6f, .2f)).Fade("Cart", (0, 1), (.5f, 1), (.6f, 0)), "Gone"),
                new("Gone"),
                new("Surfacing", Holes(new Clip("Surfacing", .5f), (0, 1), (.35f, 1), (.5f, 0)).Move("Cart", (0, 0, Deep), (.25f, 0, .12f), (.4f, 0, 0))
                    .Scale("Cart", (0, .2f), (.25f, 1.1f), (.4f, 1)).Fade("Cart", (0, 1)), "Still"),
                new("Hooked", Holes(new Clip("Hooked", .3f), (0, 0)).Scale("Cart", (0, 1), (.1f, 1.2f), (.3f, 1))))
            .On("Dive", "Diving")
            .On("Dive_Backward", "Diving")
            .On("Dive_Up", "Diving")
            .On("Dive_Down", "Diving")
            .On("Surface", "Surfacing")
            .On("Hooked", "Hooked"));
    });

    private static Clip Holes(Clip clip, params (float, float)[] alpha) => clip.Fade("Hole", alpha).Fade("Front", alpha);
}
