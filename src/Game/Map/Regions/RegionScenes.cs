/// <summary>The scenes of the map. What lies farther away moves slower when one travels, as the camera sees it from farther.</summary>
[TemplateBook]
internal static class RegionScenes
{
    private const float FieldOfView = 30;
    private const float ThingFoot = 530;

    // What lies behind what, for Renderer.SortingOrder
    public const int Sky = 0, Air = 5, Ground = 10, People = 20, Front = 30;

    private static readonly float _distance = RegionCamera.SeenHeight / 2 / MathF.Tan(FieldOfView * (MathF.PI / 360));

    private static Color _sky = Color.Hex("B8D8E8");

    public static void Register()
    {
        foreach (var plan in RegionPlan.All) Scenes.Add(plan.Region, () => Templates.Build(plan.Region, region => Build(region, plan)));
    }

    /// <summary>The depth at which things move at that share of the ground's speed. They must be larger there by as much.</summary>
    public static float DepthOf(float speed) => _distance / speed - _distance;

    /// <summary>Of those who live there.</summary>
    public static float HeightOf(string figure) =>
        figure switch { "quince" => 74, "marzel" => 132, "strawick" => 140, "ferrick" => 156, "maneth" => 172, _ => 200 };

    private static void Build(SceneObject region, RegionPlan plan)
    {
        var camera = region.AddChild("Camera", static thing => thing.LocalPosition = new(0, 0, -_distance)).Add<Camera>(static camera =>
            (camera.IsOrthographic, camera.FieldOfView, camera.LayerMask, camera.Background) = (false, FieldOfView, ~Layers.Mask(UiRoot.LayerName), _sky));
        camera.Object.Add<RegionSwipe>();
        camera.Object.Add<SnappySwipeGestureHandler>(swipe => swipe.Target = camera.Object.Get<RegionSwipe>());
        camera.Object.Add<MapCameraManager>(manager => manager.MapCamera = camera);
        camera.Object.Add<RegionCamera>();
        region.AddChild("Scenery").Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(plan.Scenery), Sky));
        region.Add<RegionEdges>(edges => edges.Scenery = region.Child("Scenery")!.Get<SpriteRenderer>()!);
        for (var side = 0; side < 2; side++)
        {
            var picture = PictureAtlas.Find($"{plan.Ground}-ground-{side + 1}");
            region.AddChild("Ground", ground => ground.LocalPosition = RegionPlan.At(RegionPlan.Width / 4 * (1 + 2 * side), RegionPlan.Height - 260))
                .Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (picture, Ground));
        }

        RegionLife.Build(region, plan);
        if (plan.HasSea) region.Add<SeaLight>(sea => sea.Scenery = region.Child("Scenery")!.Get<SpriteRenderer>()!);
        AddSignpost(region, plan, 1);
        AddSignpost(region, plan, -1);
        Stand(region, plan.Neighbour, new(plan.NeighbourX, ThingFoot), HeightOf(plan.Neighbour)).Add<MapNeighbour>();
        var marzel = Stand(region, "marzel", new(200, ThingFoot), HeightOf("marzel"));
        marzel.Add<MapStoryteller>();
        region.Add<LevelStones>(stones => (stones.Region, stones.Marzel) = (plan.Region, marzel));
    }

    /// <summary>Somebody on the ground, with his shadow, whom one can tap.</summary>
    private static SceneObject Stand(SceneObject region, string name, Vector2 spot, float height) => region.AddChild(name, place =>
    {
        var size = height / SpriteRenderer.CellUnits;
        place.LocalPosition = RegionPlan.At(spot.X, spot.Y, -.001f);
        place.AddChild("Shadow").Add<SpriteRenderer>(shade =>
            (shade.Picture, shade.Size, shade.Color, shade.SortingOrder) = (PictureAtlas.Find("SoftLight"), new Vector2(size * .8f, size * .17f),
                RegionPicture.Shade, People));
        place.AddChild("Figure", thing =>
        {
            thing.Add<FigureRenderer>(figure =>
            {
                (figure.Figure, figure.SortingOrder) = (name, People + 1);
                if (figure.Puppet is { } puppet) (figure.PerUnit, puppet.FacesLeft) = (puppet.Height / size, name != "marzel");
            });
            thing.Add<TitleFigure>();
            thing.Add<StepsForward>(me => me.Figure = name);
        });
        place.Add<HitArea>(area => (area.Center, area.Size) = (new(0, size / 2, 0), new(size * .7f, size, .0001f)));
        place.Add<MapInteractableObject>();
    });

    /// <summary>Where the way leads out of the region stands a picture of the next one, and shows itself to whoever comes near.</summary>
    private static void AddSignpost(SceneObject region, RegionPlan plan, int way)
    {
        if (RegionPlan.Beside(plan.Region, way) is not { } next) return;
        region.AddChild("Signpost", post =>
        {
            post.LocalPosition = RegionPlan.At(way > 0 ? 2452 : 96, 600, -.002f);
            post.Add<SpriteRenderer>(static sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find("signpost"), People + 2));
            post.AddChild("Picture", picture =>
            {
                picture.LocalPosition = new Vector3(0, 126, 0) / SpriteRenderer.CellUnits;
                picture.Add<SpriteRenderer>(sprite =>
                    (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(next.Scenery + "-card"),
                        new Vector2(132, 88) / SpriteRenderer.CellUnits, People + 3));
                picture.Add<MapFadeGeo>(fade =>
                    (fade.mainCamera, fade.focalWidth, fade.isFaded, fade.fadeTimeInSec) = (region.GetBelow<Camera>(true), 11, true, .8f));
            });
            post.Add<HitArea>(static area => (area.Center, area.Size) = (new(0, 1.3f, 0), new(2.2f, 2.6f, .0001f)));
            post.Add<MapInteractableObject>();
            post.Add<MapSignpost>(sign => sign.Way = way);
        });
    }
}
