/*
 * Builds the templates for four gadget films, three falling gifts and two flying bodies, and
 * registers each under its path. For a film, Film lays down the gadget's way in and out and then
 * hands the object and the clip to a Build method, which adds the parts and their own tracks.
 * Tracks find parts by name path, such as Gadget/Mallet, so a part's name and its track must be
 * changed together. Key times are in seconds from the clip's start.
 */
using Orvane.Glenmark.CoreRack.RackActions;

namespace CoreRack;

/// <summary>The gadgets at work, each a short film before the board, and how the machine's gifts come.</summary>
[TemplateBook]
internal static class GadgetTemplates
{
    private const string Folder = "UITemplateFolder/";
    private const float Size = 1.7f;
    private const float Away = -6;
    private const float Fall = 7;

    public static void Register()
    {
        Templates.Add(Folder + "OB_V2_Machine1_Anim", static root => Film(root, 4.5f, BuildSmasher));
        Templates.Add(Folder + "OB_V2_Machine2_Anim", static root => Film(root, 6, BuildGun));
        Templates.Add(Folder + "OB_V2_Machine3_Anim", static root => Film(root, 6, BuildGumMachine));
        Templates.Add(Folder + "OB_V2_Machine4_Anim", static root => Film(root, 5.5f, BuildBlender));
        AddFall(Folder + "MarzelRocketshower", "RackItem_SeekerBlue_Flight", 1);
        AddFall("RackArt/Effects/OB4_MarshmellowShower", "RackItem_SlingShot_1", 1);
        AddFall("RackArt/Effects/OB5_RockCandyShower", "RackItem_RockBuster_1", 1.1f);
        Templates.Add("Vfx/OBM03_bubble", static root => FlightTemplates.AddBody(root, "Gadget_DoubleGum_Bubble", 1));
        Templates.Add("Vfx/laser_Smoke_Trail", static root =>
        {
            FlightTemplates.AddBody(root, "Orb_Green", .6f);
            FlightTemplates.AddTail(root, "Spark", 90, static p =>
                (p.Size, p.Lifetime, p.Glow, p.SizeOverLife) = (new(.2f, .5f), new(.2f, .4f), .3f, new((0, 1), (1, 0))));
        });
    }

    /// <summary>It comes up from below, does its work, and goes when the board changes.</summary>
    private static void Film(SceneObject root, float seconds, Func<SceneObject, Clip, Clip> build)
    {
        var gadget = root.AddChild("Gadget", static gadget => gadget.LocalScale = new(Size, Size, 1));
        // For the smasher, with 4.5 seconds, it rises from -6 to .25 at .45, settles at 0 by .6,
        // holds until 4.5 and sinks back to -6 during RackActionOBPowerup.Leaving.
        var clip = new Clip("Works", seconds + RackActionOBPowerup.Leaving)
            .Between(Ease.InOutSine)
            .Move("Gadget", (0, 0, Away), (.45f, 0, .25f), (.6f, 0, 0), (seconds, 0, 0), (seconds + RackActionOBPowerup.Leaving, 0, Away));
        clip = build(gadget, clip);
        root.Add<Animator>(animator => animator.Table = new AnimatorTable(new AnimatorState("Works", clip)));
        // This comes after build, because it reaches only the sprites that exist by now.
        foreach (var sprite in root.AllBelow<SpriteRenderer>()) sprite.SortingLayer = SortingLayers.Index("GameBoardFx");
    }

    /// <summary>Twice to try it, and then in earnest.</summary>
    private static Clip BuildSmasher(SceneObject gadget, Clip clip)
    {
        gadget.AddMark("Stand", "Gadget_Smasher");
        gadget.AddMark("Mallet", "Gadget_Smasher_Mallet", -.633f, -.48f, -.01f);
        gadget.AddMark("Blow", "Gadget_Smasher_Blow", .72f, -.55f, -.02f, .7f);
        // The mallet strikes at 1.35, 2.25 and 4.4, and the blow lights up .01 later each time; it
        // grows to .7 for the tries and to 1.6 for the last. Move a strike and its flash together.
        return clip
            .Turn(
                "Gadget/Mallet", (.8f, 0), (1.2f, 30), (1.35f, -84), (1.6f, -60), (2.1f, 30), (2.25f, -84), (2.5f, -60), (3.4f, 40), (4.2f, 52),
                (4.4f, -86), (4.9f, -80))
            .Fade("Gadget/Blow", (0, 0), (1.34f, 0), (1.36f, 1), (1.6f, 0), (2.24f, 0), (2.26f, 1), (2.5f, 0), (4.39f, 0), (4.41f, 1), (4.8f, 0))
            .Scale("Gadget/Blow", (1.34f, .3f), (1.45f, .7f), (2.24f, .3f), (2.35f, .7f), (4.39f, .4f), (4.5f, 1.6f));
    }

    private static Clip BuildGun(SceneObject gadget, Clip clip)
    {
        gadget.AddMark("Barrel", "Gadget_MixedGun_Barrel", -.123f, -.258f);
        gadget.AddMark("Carriage", "Gadget_MixedGun", z: -.02f);
        string[] shots = ["RackItem_SeekerBlue_Flight", "Gadget_DoubleGum_Bubble", "Orb_Gold"];
        for (var i = 0; i < shots.Length; i++)
        {
            gadget.AddMark($"Shot{i}", shots[i], z: -.01f, scale: .6f);
            // Shots leave at 2, 3.4 and 4.8, and the keys of barrel and carriage below are written
            // out around these times, so they must move along with them.
            var time = 2 + i * 1.4f;
            // Two keys .01 apart make the shot appear at once; without the second 0 it would fade
            // in slowly from the start. The loop drops what Fade and Move return, so it relies on
            // them changing clip itself.
            clip.Fade($"Gadget/Shot{i}", (0, 0), (time - .01f, 0), (time, 1), (time + .6f, 1), (time + .7f, 0))
                .Move($"Gadget/Shot{i}", (time, .8f, .7f), (time + .7f, 2.2f + i * .6f, 3.4f - i * .5f));
        }

        return clip
            .Turn(
                "Gadget/Barrel", (.8f, 0), (1.5f, 14), (1.98f, 8), (2.05f, 16), (2.9f, -4), (3.38f, -2), (3.45f, 6), (4.2f, 10), (4.78f, 4),
                (4.85f, 12), (5.5f, 0))
            .Move(
                "Gadget/Carriage", (1.98f, 0, 0), (2.06f, -.12f, 0), (2.4f, 0, 0), (3.38f, 0, 0), (3.46f, -.12f, 0), (3.8f, 0, 0), (4.78f, 0, 0),
                (4.86f, -.12f, 0), (5.2f, 0, 0));
    }

    /// <summary>Each turn of its knob brings a bubble.</summary>
    private static Clip BuildGumMachine(SceneObject gadget, Clip clip)
    {
        gadget.AddMark("Machine", "Gadget_DoubleGum");
        gadget.AddMark("Knob", "Gadget_DoubleGum_Knob", 0, -.873f, -.01f);
        for (var i = 0; i < 3; i++)
        {
            gadget.AddMark($"Bubble{i}", "Gadget_DoubleGum_Bubble", z: -.02f);
            // Bubbles come at 1.6, 3 and 4.4, just when the knob finishes a half turn, and drift
            // to x -1.5, 0 and 1.5.
            var (time, side) = (1.6f + i * 1.4f, i - 1);
            clip.Fade($"Gadget/Bubble{i}", (0, 0), (time - .01f, 0), (time, 1), (time + 1.1f, 1), (time + 1.2f, 0))
                .Move($"Gadget/Bubble{i}", (time, 0, -.87f), (time + 1.2f, side * 1.5f, 1.3f))
                .Scale($"Gadget/Bubble{i}", (time, .2f), (time + 1.1f, .9f), (time + 1.2f, 1.3f));
        }

        // The angles go on falling to -540, so the knob keeps turning one way instead of swinging
        // back.
        return clip.Turn("Gadget/Knob", (1, 0), (1.6f, -180), (2.4f, -180), (3, -360), (3.8f, -360), (4.4f, -540));
    }

    private static Clip BuildBlender(SceneObject gadget, Clip clip)
    {
        gadget.AddMark("Full", "Gadget_Blender");
        gadget.AddMark("Whirling", "Gadget_Blender_Whirling", z: -.01f);
        gadget.AddMark("Lid", "Gadget_Blender_Lid", -.838f, .92f, -.02f);
        clip.Turn("Gadget/Lid", (0, 50), (.9f, 50), (1.2f, 0))
            .Fade("Gadget/Whirling", (0, 0), (1.5f, 0), (1.6f, 1))
            .Fade("Gadget/Full", (0, 1), (1.5f, 1), (1.6f, 0));
        var shaking = new List<(float, float)> { (1.5f, 0) };
        // The list already holds one key, so the angles begin with -3 at 1.6 and alternate every
        // .08; the loop stops short of 5.3, which keeps the closing key at 5.4 the last.
        for (var time = 1.6f; time < 5.3f; time += .08f) shaking.Add((time, shaking.Count % 2 == 0 ? 3 : -3));
        shaking.Add((5.4f, 0));
        return clip.Turn("Gadget", [.. shaking]);
    }

    /// <summary>Comes down onto the cell where it stands.</summary>
    private static void AddFall(string path, string picture, float seconds) => Templates.Add(path, root =>
    {
        root.AddChild("Falls", static falls => falls.LocalPosition = new(0, Fall, 0)).Add<SpriteRenderer>(sprite =>
            (sprite.Picture, sprite.PerUnit, sprite.SortingLayer) = (PictureAtlas.Find(picture), SpriteRenderer.CellUnits, SortingLayers.Index("GameBoardFx")));
        // The child falls from 7 to 0 relative to the root, which this clip leaves in place, and
        // turns from -200 to 0, so it lands upright.
        root.Add<Animator>(animator => animator.Table = new AnimatorTable(
            new AnimatorState(
                "Falls", new Clip("Falls", seconds).Between(Ease.InQuad).Move("Falls", (0, 0, Fall), (seconds, 0, 0)).Turn("Falls", (0, -200), (seconds, 0)))));
    });
}
