using static Stage.Ui;

/// <summary>What points at things and speaks about them.</summary>
[TemplateBook]
internal static class PointerTemplates
{
    public static void Register()
    {
        Templates.Add("UITemplateFolder/BouncyArrow", static root =>
        {
            var arrow = root.Add<BouncyArrow>();
            var bounce = root.AddChild("Bounce");
            bounce.Add<ClipPlayer>(static player =>
            {
                player.Clips.Add(new Clip("Bounce", .8f, true).Move("", (0, 0, 44), (.4f, 0, 62), (.8f, 0, 44)));
                player.PlaysAtOnce = "Bounce";
            });
            arrow._downGO = Icon("arrow", 80).Named("Down").Build(bounce);
            arrow._defaultGO = Icon("arrow", 80).Named("Default").Build(bounce);
            root.AddChild("Sparks").Add<ParticleSystem>(sparks =>
            {
                arrow.particles = sparks;
                (sparks.Picture, sparks.Lifetime, sparks.Size, sparks.Speed) = (PictureAtlas.Find("Spark"), new(.3f, .6f), new(10, 22), new(40, 110));
                (sparks.Turn, sparks.Shape, sparks.ShapeSize, sparks.ColorOverLife) = (new(0, 360), EmitterShape.Disc, new(12), Gradient.Fade(0, .5f));
                (sparks.StartColor, sparks.OtherColor, sparks.PlaysAtOnce, sparks.Loops) = (Color.Hex("FFCF5C"), Color.White, false, false);
                sparks.Bursts.Add(new(0, 14));
            });
            root.IsActive = false;
        });
        Templates.Add(JXProgressBar.TemplatePath, static root =>
        {
            Bar("green", 0, 110, 24).Fill(root);
            root.Add<JXProgressBar>();
            root.Add<JXUIFollowTarget>();
        });
    }
}
