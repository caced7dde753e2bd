/// <summary>A machine in its room: a drawing until the player has it. It shakes while it runs, and a tap leads to all of them.</summary>
public sealed class SugarMachineObject : RoomTouchDelegate
{
    private const float Height = 2.3f;
    private const string Starts = "start";
    private const string Stops = "stop";

    /// <summary>Where they stand, in units of the room's painting.</summary>
    private static readonly (
        string Room, float X, float Y)[] _places = [("kitchen", 196, 690), ("workshop", 188, 698), ("workshop", 372, 694), ("terrace", 780, 700)];

    public MachineNames machineName;

    private SpriteRenderer _picture = null!;
    private Animator _animatorHelper = null!;
    private SceneObject _works = null!;

    public bool IsMachineUnlocked => SugarMachineManager.Instance.OrNull()?.IsSugarMachineUnlocked((int)machineName) == true;

    internal static void BuildInto(SceneObject zone, string room)
    {
        for (var i = 0; i < _places.Length; i++)
            if (_places[i].Room == room) Build(zone, i);
    }

    public void CheckForSugarMachineUpdate()
    {
        NotifyPropertyChanged(nameof(IsMachineUnlocked));
        Object.IsActive = IsMachineUnlocked;
        if (!IsMachineUnlocked || SugarMachineManager.Instance.OrNull() is not { } machines) return;
        _picture.Picture = PictureAtlas.Find(MachinePictures.Of((int)machineName));
        _picture.Size = _picture.Picture is { } picture ? new(Height * picture.Width / picture.Height, Height) : default;
        _works.IsActive = machines.GetTimeLeftToFinishProductionForId((int)machineName) > 0;
        _animatorHelper.SetTrigger(_works.IsActive ? Starts : Stops);
    }

    public override bool OnTouch(JXGestureEvent gesture, SceneObject thing)
    {
        if (gesture is JXFingerHoverEvent hover) return LightUp(hover);
        if (gesture is not JXTapEvent) return false;
        if (IsMachineUnlocked) SugarMachineState.Open((int)machineName);
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GameNotifications.SugarMachineAnimationsEvent += OnMachine;
        GameNotifications.SugarMachineUnlocked += OnUnlocked;
        JXEngineNotifications.ResourceChanged += OnResource;
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        CheckForSugarMachineUpdate();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameNotifications.SugarMachineAnimationsEvent -= OnMachine;
        GameNotifications.SugarMachineUnlocked -= OnUnlocked;
        JXEngineNotifications.ResourceChanged -= OnResource;
    }

    private void OnMachine(bool isStart, int machine) => OnUnlocked(machine);

    private void OnUnlocked(int machine)
    {
        if (machine == (int)machineName) CheckForSugarMachineUpdate();
    }

    /// <summary>With enough sugar it wakes.</summary>
    private void OnResource(string inventory, string item, int amount, int delta, string reason)
    {
        if (item == SugarMachineManager.InventoryId) CheckForSugarMachineUpdate();
    }

    private static void Build(SceneObject zone, int machine) => zone.AddChild("SugarMachine" + machine, thing =>
    {
        (thing.LocalPosition, thing.Layer) = (RoomSpace.At(_places[machine].X, _places[machine].Y), Layers.Index("Sockets"));
        SpriteRenderer picture = null!;
        thing.AddChild("Body", body => picture = body.Add<SpriteRenderer>(static sprite => sprite.SortingOrder = RoomSpace.ThingOrder));
        thing.Add<HitArea>(static area => (area.Center, area.Size) = (new(0, Height / 2, 0), new(Height * .9f, Height, .0001f)));
        var animator = thing.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Stands"),
                new(
                    "Runs",
                    new Clip("Runs", .5f, true).Scale("Body", (0, 1, 1), (.12f, 1.02f, .98f), (.25f, .99f, 1.015f), (.38f, 1.015f, .985f), (.5f, 1, 1))))
            .On(Starts, "Runs").On(Stops, "Stands"));
        SceneObject works = null!;
        thing.AddChild("Works", built =>
        {
            (works = built).IsActive = false;
            built.Add<Generic3DSoundController>(sound => sound.SoundID = FormattableString.Invariant($"MachineRuns_{machine}")); // each falls silent for itself
        });
        SugarMachineVisit.Build(thing, machine, Height);
        thing.Add<SugarMachineObject>(own =>
            (own.machineName, own._picture, own._animatorHelper, own._works) = ((MachineNames)machine, picture, animator, works));
    });
}
