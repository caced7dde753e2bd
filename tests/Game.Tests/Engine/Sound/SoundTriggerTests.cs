using Stage;
using Xunit;

/// <summary>What content hangs on its objects and animations, heard as requests.</summary>
public class SoundTriggerTests : SoundTest
{
    private readonly List<string> _heard = [];
    private readonly SceneObject _thing;

    public SoundTriggerTests()
    {
        _thing = new SceneObject("thing");
        JXEngineNotifications.Audio += (id, stops, _, position, _) => _heard.Add((stops ? "stop " : "play ") + id + (position.Exists() ? " there" : ""));
        JXEngineNotifications.AdvancedAudio += settings => _heard.Add($"{settings.eventType} {settings.soundId ?? settings.snapshotName}".TrimEnd());
    }

    [Fact]
    public void AnimationsPlayTheirSounds()
    {
        SoundStateBehavior[] behaviors =
        [
            new PlaySoundBehavior { SoundId = "horn" },
            new PlaySoundBehavior { SoundId = "never", ConditionFlag = "loud", ConditionIsTrue = true },
            new PlaySoundBehavior { SoundId = "late", When = SoundStateBehavior.TransitionType.AfterDelay, PlayDelay = 0.25f, is3D = true },
        ];
        var animator = _thing.Add<Animator>(a => a.Table = new AnimatorTable(new("Turning", new Clip("turn", 0.1f, true), Behaviors: behaviors), new("Still")).On("Stop", "Still"));
        Tick(20);
        animator.SetTrigger("Stop");
        Tick();
        Assert.Equal("play horn, play late there", string.Join(", ", _heard));
    }
}
