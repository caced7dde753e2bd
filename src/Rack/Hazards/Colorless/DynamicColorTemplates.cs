/*
 * Registers the templates of the colourless fruit and the twister, which hold one child picture
 * for each colour and one for no colour. AddColors builds these children and an animator whose
 * states carry the same names, so a trigger with a colour's letter swaps the picture. The twister
 * also gets its number badges and a hidden storm, both handed to TwisterSprites.
 */
namespace CoreRack;

/// <summary>Things with a picture for each colour. They change with a hop, by the letter that the colour has in level scripts.</summary>
[TemplateBook]
internal static class DynamicColorTemplates
{
    private const string Plain = "Plain";

    public static void Register()
    {
        Templates.Add("RackArt/RackItem_Colorize", static root => AddColors(root, "RackItem_Colorize"));
        Templates.Add("RackArt/RackItem_Twister", static root =>
        {
            AddColors(root.AddChild("ColorSwitch_container"), "RackItem_Twister");
            var numbers = root.AddChild("Number_Indicator_Container", static numbers =>
            {
                numbers.LocalPosition = new Vector3(.3f, -.3f, -.03f);
                for (var number = 1; number <= 9; number++)
                {
                    var badge = numbers.AddMark($"number{number}", "CounterCountdown").Object;
                    badge.AddMark("Figure", $"Figure_Ink_{number}", z: -.001f);
                }
            });
            var storm = root.AddMark("Storm_VFX", "Twister_Storm", z: -14, scale: 2.2f).Object;
            storm.IsActive = false;
            root.Add<TwisterSprites>(twister => (twister.Numbers, twister.Storm) = (numbers, storm));
            storm.Add<Animator>(static animator =>
                animator.Table = new AnimatorTable(new AnimatorState("Storm", new Clip("Storm", .8f, true).Turn("", (0, 0), (.8f, -360)))));
        });
    }

    private static void AddColors(SceneObject thing, string picture)
    {
        // Each look names a child, a clip and a state alike. Plain is no part of a picture's name,
        // so its child takes the bare picture.
        var looks = BoardArt.Colors.Prepend(Plain).ToArray();
        foreach (var look in looks) thing.AddChild(look).AddPiece(PictureAtlas.Find(look == Plain ? picture : picture + look));
        var table = new AnimatorTable([.. looks.Select(look =>
        {
            var clip = new Clip(look, .35f);
            // A clip sets all looks at time 0, its own to 1 and the others to 0, so no earlier
            // colour stays visible whichever state came before.
            foreach (var other in looks) clip.Fade(other, (0, other == look ? 1 : 0));
            return new AnimatorState(look, look == Plain ? clip : clip.Scale(look, (0, .7f), (.12f, 1.2f), (.24f, .95f), (.35f, 1)));
        })]);
        // These are the letters that RackPieceDynamicColor.ChangeColor sends, such as "c" for
        // index 2. Colours need different first letters, or two would claim one trigger.
        foreach (var color in BoardArt.Colors) table.On(char.ToLowerInvariant(color[0]).ToString(), color);
        thing.Add<Animator>(animator => animator.Table = table);
    }
}
