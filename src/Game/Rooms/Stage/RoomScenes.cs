/// <summary>The house, with what all rooms share, and a scene for each painted room.</summary>
[TemplateBook]
internal static class RoomScenes
{
    private const string House = "RoomManager";

    private static Color _dark = Color.Hex("3A2E4A");

    public static void Register()
    {
        BuiltInAssets.Add(RoomManager.ROOM_LIST_DATA_PATH, MakeRoomList);
        Scenes.Add(House, static () => Templates.Build("RoomRoot", BuildHouse));
        // The scene's name is the plan's, and MakeRoomList gives the same name to the room's
        // entry. Both come from RoomPlan.All, so a plan added there gets its scene and its entry
        // together.
        foreach (var plan in RoomPlan.All) Scenes.Add(plan.Name, () => Templates.Build(plan.Name, zone => BuildRoom(zone, plan)));
    }

    /// <summary>
    /// Each room has a single zone, which bears the room's name; its id is the one that BuildRoom
    /// gives to the SocketZone.
    /// </summary>
    private static RoomListDataObject MakeRoomList() => new()
    {
        roomList = [.. RoomPlan.All.Select(static plan =>
            new RoomDataObject { name = plan.Name, zoneDataObjects = [new() { name = plan.Name, zoneId = plan.ZoneId }] })],
    };

    /// <summary>The player's own camera comes first: the one through which the room is seen follows it in the same frame.</summary>
    private static void BuildHouse(SceneObject root)
    {
        root.Add<RoomState>(static state => state.HudTemplate = Templates.Find(RoomHudTemplate.Path));
        root.AddChild("Edges", static edges =>
        {
            edges.Add<HitMesh>(static floor => floor.Mesh.AddQuad(new(-.5f, -.5f, 0), new(-.5f, .5f, 0), new(.5f, .5f, 0), new(.5f, -.5f, 0)));
            edges.Add<RoomEdges>();
        });
        root.AddChild("PlayerCamera", static thing =>
        {
            AddCamera(thing);
            thing.Add<JXRtsCameraController>(static controller =>
            {
                // The painting faces the cameras, which stand at negative Z, so the ground's
                // normal points back towards them.
                controller.Ground = -Vector3.UnitZ;
                // With the same angle at both ends, zooming only changes the distance. It is also
                // the angle that AddCamera gives to every camera here, so the view doesn't widen
                // or narrow between them.
                controller.cameraFOVatMinDist = controller.cameraFOVatMaxDist = RoomEdges.FieldOfView;
                controller.distanceBounceMaxStop = 1; // from there the painting fills the window exactly
            });
            thing.AddChild("Tilt").Add<OrvCameraGyro>();
        });
        root.AddChild("FocusCamera", static thing =>
        {
            AddCamera(thing).IsEnabled = false; // nobody sees the room through it: it is only a place to look from
            thing.Add<JXFocusAtCameraController>();
            // The curve falls from 1 to 0, so the shake has died away after .3 seconds.
            thing.Add<FactoryCameraShake>(static shake => (shake.Magnitude, shake.curve) = (.07f, new((0, 1), (.3f, 0))));
        });
        root.AddChild("View", static view =>
        {
            view.Add<RoomCameraManager>();
            view.AddChild("Camera", static thing => AddCamera(thing).Background = _dark);
        });
        root.Add<PriceInView>();
        root.Add<RoomGestureHandler>();
        root.Add<MouseInRoom>();
        root.Add<WaypointFollowerManager>();
        root.Add<CritterSpawnerManager>();
        root.Add<RoomSpeechBubbleManager>();
        root.Add<RoomManager>();
    }

    private static Camera AddCamera(SceneObject thing)
    {
        thing.LocalPosition = new(0, 0, -RoomEdges.Farthest);
        // The room's cameras leave out the layer of the screens. The speech bubble lies in that
        // layer, and is placed through UiCamera instead.
        return thing.Add<Camera>(static camera =>
            (camera.LayerMask, camera.IsOrthographic, camera.FieldOfView) = (~Layers.Mask(UiRoot.LayerName), false, RoomEdges.FieldOfView));
    }

    private static void BuildRoom(SceneObject zone, RoomPlan plan)
    {
        zone.Add<SocketZone>(socketZone => socketZone.SocketZoneId = plan.ZoneId);
        zone.Add<ZoneEnd>();
        zone.Add<Greeting>();
        WalkNet.Build(zone, plan.Name);
        RevealEmblem.BuildInto(zone, plan.Name);
        zone.Add<RoomEntityManager>(people => (people.EntityRoot, people._entityPoolInfo) = (zone.AddChild("People", Ground.Lay), Person.Pools));
        zone.AddChild("zone_audio_" + plan.Name).Add<HitArea>(static area => area.Size = new(RoomSpace.Size, 1));
        // Walls and light are two pictures with orders of their own, "kitchen" and "kitchen-light"
        // for example, so the light can lie over the things between them. A new plan needs both in
        // the atlas.
        Paint(zone, plan.Name, RoomSpace.WallOrder);
        Pikko.Build(zone, plan);
        foreach (var spot in plan.Spots) zone.AddChild(spot.Name, thing => SpotTemplate.Build(thing, spot));
        // These spots are in no plan, so their place is asked of SocketManager while the room is
        // being built. Without a manager it is 0, 0, which BuildForRepair turns into the middle of
        // the painting.
        foreach (var spot in OrderBoardProgressManager.RepairsIn(plan.ZoneId)) zone.AddChild(spot, thing => SpotTemplate.BuildForRepair(thing, spot));
        SugarMachineObject.BuildInto(zone, plan.Name);
        MinimapSignpost.BuildInto(zone, plan.Name);
        Paint(zone, plan.Name + "-light", RoomSpace.LightOrder);
        // Dust and fireflies share LightOrder with the painted light, while the leaves have the
        // order of the things.
        RoomAir.Build(zone, plan);
    }

    /// <summary>
    /// The picture's name also becomes the name of the child that shows it.
    /// </summary>
    private static void Paint(SceneObject zone, string picture, int order) =>
        zone.AddChild(picture).Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(picture), order));
}
