/*
 * Builds the objects for standing crates, for the bird Pikko inside them and for crates that walk.
 * Pictures are layered by small steps in depth: the crate, then Pikko, then the front. The names
 * of children and triggers are shared with the scripts that drive them, so a name must change on
 * both sides.
 */
namespace CoreRack;

/// <summary>Crates, who looks out of them, and those that walk.</summary>
internal static class CrateTemplates
{
    private const float Down = -.12f;
    private const float Up = .3f;
    private const float Small = .5f;

    /// <summary>Its front lies over whatever looks out of it.</summary>
    public static void BuildCrate(SceneObject root, string kind)
    {
        root.AddPiece(PictureAtlas.Find("RackItem_" + kind));
        root.Add<FruitDragger>();
        var front = root.AddChild("RackItem_Basket_Front");
        front.LocalPosition = new Vector3(0, 0, -.02f);
        front.AddPiece(PictureAtlas.Find($"RackItem_{kind}_Front"));
        // Only this kind has a Pikko, so PikkoPopupManager finds no popup in other crates.
        if (kind == "Dragger") root.AddChild("Pikko", BuildPikko).LocalPosition = new Vector3(0, 0, -.01f);
    }

    public static void BuildWalker(SceneObject root)
    {
        var body = root.AddPiece(PictureAtlas.Find("RackItem_MovableDragger"));
        // CrateBoots goes through these two pictures while the crate moves, a tenth of a second
        // for each.
        root.Add<CrateBoots>(boots =>
            (boots.Body, boots.Ready, boots.Steps) = (body,
                PictureAtlas.Find("RackItem_MovableDragger_Ready"),
                [.. Enumerable.Range(1, 2).Select(static step => PictureAtlas.Find($"RackItem_MovableDragger_{step}"))]));
        // BootsStamp finds this child by its name, shows it for the length of its clip and hides
        // it again.
        var smash = root.AddMark("BootSmash", "BootSmash", z: -.1f).Object;
        smash.IsActive = false;
        smash.Add<ClipPlayer>(static player =>
        {
            player.Clips.Add(new Clip("Smash", .5f).Scale("", (0, .2f), (.12f, 1.2f), (.2f, 1), (.42f, 1), (.5f, .1f)).Turn("", (0, -12), (.12f, 5), (.2f, 0)));
            player.PlaysAtOnce = "Smash";
        });
    }

    /// <summary>He comes up, looks around and is gone; or he ducks. Down, he is so small that the front hides him.</summary>
    private static void BuildPikko(SceneObject root)
    {
        // The bird is a child of its own, so it can be hidden while the animator and the popup on
        // the root stay active.
        root.AddChild("Bird", static bird => (bird.LocalPosition, bird.IsActive) = (new Vector3(0, Down, 0), false)).AddPiece(PictureAtlas.Find("Pikko"));
        // Up takes 3.2 seconds: he rises past his height to .35, settles at .3, looks to both
        // sides and sinks from 2.9 on. Down starts from that height and takes .2. Both call
        // AnimationEnded at their last moment, which frees the manager for the next popup, so a
        // change of length must move the call too.
        root.Add<PikkoPopup>(pikko => pikko.pikkoAnimator = root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Away", new Clip("Away", 0).Switch("Bird", (0, false))),
                new("Up",
                    new Clip("Up", 3.2f)
                        .Between(Ease.InOutSine)
                        .Switch("Bird", (0, true))
                        .Move("Bird", (0, 0, Down), (.3f, 0, Up + .05f), (.45f, 0, Up), (2.9f, 0, Up), (3.2f, 0, Down))
                        .Scale("Bird", (0, Small), (.3f, 1), (2.9f, 1), (3.2f, Small)).Turn("Bird", (.6f, 0), (1, 8), (1.6f, 8), (2, -8), (2.6f, -8), (2.8f, 0))
                        .Call(3.2f, nameof(PikkoPopup.AnimationEnded)), "Away"),
                new("Down",
                    new Clip("Down", .2f)
                        .Move("Bird", (0, 0, Up), (.2f, 0, Down))
                        .Scale("Bird", (0, 1), (.2f, Small))
                        .Call(.2f, nameof(PikkoPopup.AnimationEnded)),
                    "Away"))
            .On("PopUp", "Up").On("PopDown", "Down")));
    }
}
