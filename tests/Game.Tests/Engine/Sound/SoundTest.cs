using Stage;
using Stage.Tests;

/// <summary>A sound manager that is allowed to be heard, with a few sounds of its own. They last half a second (effects) and three (the rest).</summary>
public abstract class SoundTest : StageTest
{
    protected SoundTest()
    {
        TestData.Fill(
            Sound("tap", sound => sound.maxSimultaneousVoices = 2),
            Sound("shy", sound => (sound.maxSimultaneousVoices, sound.killNewestIfMaxReached) = (1, true)),
            Sound("horn", sound => sound.group = ProtoSoundGroup.fanfare),
            Sound("bell", sound => (sound.group, sound.overrideExisting) = (ProtoSoundGroup.fanfare, true)),
            Sound("choir", sound => (sound.group, sound.canOverlapOtherFanfares) = (ProtoSoundGroup.fanfare, true)),
            Sound("cheer", sound => (sound.group, sound.MusicDuckingVolume, sound.restoretime) = (ProtoSoundGroup.fanfare, "0.5", 1)),
            Sound("farewell", sound =>
                (sound.group, sound.MusicDuckingVolume, sound.FXDuckingVolume, sound.restoreoffset) = (ProtoSoundGroup.fanfare, "0.5", "0.5", 1)),
            Sound("line", sound => (sound.group, sound.MusicDuckingVolume, sound.FXDuckingVolume) = (ProtoSoundGroup.vo, "0.3", "0.5")),
            Sound("urgent", sound => (sound.group, sound.overrideExisting) = (ProtoSoundGroup.vo, true)),
            Sound("hum", sound => sound.loop = true),
            Sound("song", sound => (sound.group, sound.loop) = (ProtoSoundGroup.music, true)),
            Sound("tune", sound => (sound.group, sound.loop, sound.soundFiles) = (ProtoSoundGroup.music, true, ["music/lose"])),
            Sound("song elsewhere", sound => (sound.group, sound.loop) = (ProtoSoundGroup.music, true)),
            Sound("broken", sound => sound.soundFiles = []));
        TestData.Fill([.. Enumerable.Range(0, 11).Select(i => Sound("fx" + i, _ => { }))]);
        var managers = new SceneObject("Managers");
        JXGlobals.Register(managers);
        managers.AddPerformance();
        Manager = managers.Add<JXSoundManager>();
        Tick();
        foreach (var group in Enum.GetValues<ProtoSoundGroup>()) Manager.SetGroupMute(group, false);
    }

    protected JXSoundManager Manager { get; }

    protected JXSoundManager.SoundGroup Group(ProtoSoundGroup group) => Manager.GetSoundGroup(group)!;

    /// <summary>The sounds of a group's slots that are playing.</summary>
    protected string Playing(ProtoSoundGroup group) =>
        string.Join(' ', Enumerable.Range(0, 10).Select(slot => Group(group).isPlayingInSlot(slot) ? Group(group).GetSoundDataInSlot(slot)!.id : "-"))
            .TrimEnd(' ', '-');

    protected void Play(params string[] sounds)
    {
        foreach (var sound in sounds)
        {
            JXEngineNotifications.RaiseAudio(sound);
            Tick();
        }
    }

    private static ProtoSound Sound(string id, Action<ProtoSound> fill)
    {
        var sound = new ProtoSound { id = id, volumeMin = 1, volumeMax = 1, pitchMin = 1, pitchMax = 1, group = ProtoSoundGroup.fx };
        fill(sound);
        sound.soundFiles ??= [sound.group == ProtoSoundGroup.fx ? "effects/coin_a" : "music/win"];
        return sound;
    }
}
