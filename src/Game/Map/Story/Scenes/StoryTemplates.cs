/// <summary>
/// What the scenes of the stories are put together from: any picture, any figure, and what is in the air. Their Template records name it as
/// "Picture/cart-market" or "Figure/marzel". All of it is drawn by its depth, the nearest last.
/// </summary>
[TemplateBook]
internal static class StoryTemplates
{
    private const string Folder = "VignetteTemplates/";

    private static Color _snow = Color.Hex("F4F6FF");
    private static Color _glow = Color.Hex("FFE9A0");
    private static Color _smoke = Color.Hex("FFF6E8");

    public static void Register()
    {
        Templates.Add(Folder + "Stage", static _ => { });
        Templates.AddFamily(Folder + "Picture/", static (root, name) => root.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(name)));
        Templates.AddFamily(Folder + "Distance/", static (root, name) =>
            root.Add<StoryDistance>(far => far.Picture = root.Add<SpriteRenderer>(sprite => sprite.Picture = PictureAtlas.Find(name))));
        Templates.AddFamily(Folder + "Figure/", BuildFigure);
        Templates.AddFamily(Folder + "Leaves/", static (root, name) => Air(root, leaves =>
        {
            leaves.Pictures = [.. Enumerable.Range(1, 3).Select(number => PictureAtlas.Find($"{name}-leaf-{number}"))];
            (leaves.Lifetime, leaves.Size, leaves.Speed, leaves.Direction, leaves.Spread) = (new(7, 9), new(.16f, .32f), new(.7f, 1.6f), 305, 40);
            (leaves.Turn, leaves.Spin) = (new(0, 360), new(-90, 90));
            leaves.Endless(2.4f);
        }));
        Templates.Add(Folder + "Snow", static root => Air(root, static snow =>
        {
            (snow.Picture, snow.StartColor) = (PictureAtlas.Find("SoftLight"), _snow.Fade(.9f));
            (snow.Lifetime, snow.Size, snow.Speed, snow.Direction, snow.Spread) = (new(9, 12), new(.08f, .26f), new(.6f, 1.2f), 262, 24);
            snow.Endless(13);
        }));
        Templates.Add(Folder + "Fireflies", static root => root.Add<ParticleSystem>(static flies =>
        {
            (flies.Picture, flies.StartColor, flies.Glow) = (PictureAtlas.Find("Spark"), _glow, .5f);
            (flies.Lifetime, flies.Size, flies.Speed) = (new(2.5f, 5), new(.1f, .34f), new(.05f, .2f));
            (flies.Shape, flies.ShapeSize, flies.ColorOverLife) = (EmitterShape.Box, new(12, 6), Gradient.Fade(.3f, .6f));
            flies.Endless(8);
        }));
        Templates.Add(Folder + "Smoke", static root => root.Add<ParticleSystem>(static puffs =>
        {
            (puffs.Picture, puffs.StartColor) = (PictureAtlas.Find("SoftLight"), _smoke.Fade(.7f));
            (puffs.Lifetime, puffs.Size, puffs.Speed, puffs.Direction, puffs.Spread) = (new(3, 4.5f), new(.4f, .8f), .4f, 66, 16);
            (puffs.ShapeSize, puffs.ColorOverLife, puffs.SizeOverLife) = (new(.1f), Gradient.Fade(.2f, .4f), new((0, .6f), (1, 2.2f)));
            puffs.Endless(2.2f);
        }));
        Templates.Add(Folder + "Joy", static root => root.Add<ParticleSystem>(static sparks =>
        {
            (sparks.Picture, sparks.StartColor, sparks.Glow, sparks.PlaysAtOnce) = (PictureAtlas.Find("Spark"), _glow, .4f, false);
            (sparks.Lifetime, sparks.Size, sparks.Speed, sparks.Direction, sparks.Spread) = (new(.7f, 1.4f), new(.16f, .46f), new(1.6f, 4.4f), 90, 200);
            (sparks.Gravity, sparks.Drag, sparks.Spin, sparks.ColorOverLife) = (new(0, -1.6f), .8f, new(-120, 120), Gradient.Fade(.05f, .5f));
            sparks.Bursts.Add(new(0, 22));
        }));
    }

    /// <summary>Falls through all of the picture, from a line above it.</summary>
    private static void Air(SceneObject root, Action<ParticleSystem> fill) => root.Add<ParticleSystem>(air =>
    {
        (air.Shape, air.ShapeSize, air.ColorOverLife) = (EmitterShape.Box, new(14, .2f), Gradient.Fade(.05f, .85f));
        fill(air);
    });

    /// <summary>As tall as on the map, on its shadow.</summary>
    private static void BuildFigure(SceneObject root, string name)
    {
        var size = RegionScenes.HeightOf(name) / SpriteRenderer.CellUnits;
        root.AddChild("Shadow", shadow =>
        {
            shadow.LocalPosition = new(0, 0, .001f);
            shadow.Add<SpriteRenderer>(shade =>
                (shade.Picture, shade.Size, shade.Color) = (PictureAtlas.Find("SoftLight"), new Vector2(size * .8f, size * .17f), RegionPicture.Shade));
        });
        root.Add<FigureRenderer>(figure =>
        {
            figure.Figure = name;
            if (figure.Puppet is { } puppet) figure.PerUnit = puppet.Height / size;
        });
    }
}
