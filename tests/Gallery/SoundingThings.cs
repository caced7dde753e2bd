using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Sounds that belong to a thing: each button brings it or takes it away. What the game's sound manager is asked for stands below.</summary>
[TemplateBook]
internal static class SoundingThings
{
    private const int MostLines = 9;

    public static void Register() => Scenes.Add("SoundingThings", Build);

    private static void Build()
    {
        GameProtoDatabase.AddPackagedFiles();
        new SceneObject("Data").Add<GameProtoDatabase>();
        var managers = new SceneObject("Managers");
        JXGlobals.Register(managers);
        managers.Add<VarioManager>();
        managers.Add<JXQKITInitializer>();
        managers.Add<JXQRuntime>();
        managers.Add<StatManager>();
        managers.Add<JXOrvaneAuthInitializer>();
        managers.Add<PerformanceManager>();
        var sounds = managers.Add<JXSoundManager>();
        sounds.CallLater(.1f, () =>
        {
            foreach (var group in Enum.GetValues<ProtoSoundGroup>()) sounds.SetGroupMute(group, false);
        });

        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("EBDEC3");
        var heard = new List<string>();
        Label asked = null!;
        Column(24, Grid(4, 14,
            Thing<TriggerSound>("sweet box", static own => own.sounds.soundIds = ["SweetBoxOpened"]),
            Thing<TriggerSound>("woodpecker", static own =>
                own.sounds = new() { soundIds = ["RockDestroyed", "FrostBreak"], isLooping = true, loopingDelay = .8f }),
            Thing<TriggerSound>("good-bye", static own =>
                (own.playOnAwake, own.sounds) = (false, new() { soundIds = ["MachineStarted"], playOnDestroy = true })),
            Thing<TriggerQueueSound>("one after another", static own => (own._FirstSoundId, own._SecondSoundId) = ("RoomFinished", "OrderPaid")),
            Thing<PlaySoundSequence>("all at once", static own => own.Sounds = [new() { SoundID = "FurnitureBought" }, new() { SoundID = "PikkoSings" }]),
            Thing<Generic3DSoundController>("kettle", static own => own.SoundID = "amb_factory"),
            Thing<TriggerSoundStop>("silences the kettle", static own => own.soundIds = ["amb_factory"]),
            Thing<TriggerChangeSnapshot>("quieter", static own => own._SnapshotName = "Quiet")),
            Text("", TextStyle.Note).Sized(900, 240).With<Label>(label => asked = label)).Build(root.Object);

        JXEngineNotifications.Audio += (id, stops, _, _, _) => Write((stops ? "stop " : "play ") + id);
        JXEngineNotifications.AdvancedAudio += settings =>
            Write($"{settings.eventType} {settings.soundId}{string.Join(' ', settings.loopingSoundSettings?.soundIds ?? [])}{settings.snapshotName}");

        void Write(string line)
        {
            heard.Add(line);
            asked.Text = string.Join('\n', heard.TakeLast(MostLines));
        }
    }

    private static Element Thing<T>(string name, Action<T> fill) where T : Component, new()
    {
        var thing = new SceneObject(name) { IsActive = false };
        thing.Add(fill);
        return Column(4, Button("green", name, 230, 56).OnClick(() => thing.IsActive = !thing.IsActive), Text(typeof(T).Name, TextStyle.Note));
    }
}
