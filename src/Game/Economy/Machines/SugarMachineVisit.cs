using System.Collections;

/// <summary>What the camera does when a machine runs for the first time: it goes there, and sees the first sweet come out.</summary>
internal sealed class SugarMachineVisit : Component
{
    /// <summary>So far from the wall, as a share of the place from which the whole room is seen.</summary>
    private const float Near = .5f;

    private const float SecondsThere = 1.3f;
    private const float SecondsOfSweet = 1.5f;
    private const float SweetSize = 1.15f;

    private SpriteRenderer _sweet = null!;
    private float _height;

    /// <summary>The first machine has a lesson instead.</summary>
    public static void Build(SceneObject machine, int id, float height)
    {
        if (SugarMachineManager.CINE_CAM_IDS[id] == "") return;
        SpriteRenderer sweet = null!;
        machine.AddChild("Sweet", thing =>
        {
            thing.IsActive = false;
            sweet = thing.Add<SpriteRenderer>(sprite =>
                (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(MachinePictures.Sweet(id)), new(SweetSize), RoomSpace.ThingOrder + 2));
        });
        machine.AddChild("Visit", visit =>
        {
            visit.Add<Camera>(static camera => (camera.IsEnabled, camera.IsOrthographic, camera.FieldOfView) = (false, false, RoomEdges.FieldOfView));
            visit.Add<CineCamera>(scene => scene.id = SugarMachineManager.CINE_CAM_IDS[id]);
            visit.Add<SugarMachineVisit>(own => (own._sweet, own._height) = (sweet, height));
        });
    }

    /// <summary>From wherever the player was looking.</summary>
    protected override void OnEnabled()
    {
        if (RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } view) return;
        Object.Position = view.Object.Position;
        StartRoutine(Visit());
    }

    protected override void OnDisabled() => _sweet.Object.IsActive = false;

    private IEnumerator Visit()
    {
        var machine = Object.Parent!.Position;
        yield return Object.MoveInWorldTo(new(machine.X, machine.Y + _height * .75f, -RoomEdges.Farthest * Near), SecondsThere).With(Ease.InOutSine);
        var sweet = _sweet.Object;
        (sweet.IsActive, sweet.LocalPosition, sweet.LocalScale) = (true, new(0, _height * .6f, 0), new(.1f));
        sweet.MoveTo(new Vector2(0, _height * 1.25f), .5f).With(Ease.OutBack);
        sweet.ScaleTo(1, .4f).With(Ease.OutBack);
        JXEngineNotifications.RaiseAudio("sfx_star_pop_01");
        SocketItemTemplates.Sparks(new(SweetSize * 1.5f)).Copy().Position = machine + new Vector3(0, _height * 1.25f, 0);
        yield return Wait.Seconds(SecondsOfSweet);
        yield return sweet.ScaleTo(0, .2f).With(Ease.InSine);
        Get<CineCamera>()!.SetDoneTrigger();
    }
}
