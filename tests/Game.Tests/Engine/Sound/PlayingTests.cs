using Stage;
using Xunit;

public class PlayingTests : SoundTest
{
    [Fact]
    public void NoSoundPlaysMoreOftenThanItMay()
    {
        JXEngineNotifications.RaiseAudio("tap");
        JXEngineNotifications.RaiseAudio("tap"); // in the same frame
        Tick();
        Assert.Equal("tap", Playing(ProtoSoundGroup.fx));
        Play("tap", "tap"); // the third one ends the first
        Assert.Equal("tap tap", Playing(ProtoSoundGroup.fx));
        Assert.Equal(2, Manager.GetSoundInstanceCount("tap"));
        Play("shy", "shy", "broken", "nobody");
        Assert.Equal("tap tap shy", Playing(ProtoSoundGroup.fx));
        Tick(40);
        Assert.False(Manager.isFXPlaying);
    }

    [Fact]
    public void TheEleventhEffectIsDropped()
    {
        for (var i = 0; i < 11; i++) Manager.PlaySoundEvent("fx" + i);
        Assert.Equal((true, false), (Manager.IsSoundEventPlaying("fx9"), Manager.IsSoundEventPlaying("fx10")));
    }

    [Theory]
    [InlineData("horn horn", "horn")]
    [InlineData("horn bell", "bell")]
    [InlineData("horn choir", "horn choir")]
    [InlineData("horn choir cheer", "horn choir")]
    public void FanfaresReplaceOrJoinEachOther(string played, string expected)
    {
        Play(played.Split(' '));
        Assert.Equal(expected, Playing(ProtoSoundGroup.fanfare));
    }

    [Fact]
    public void AnUrgentLineInterrupts()
    {
        Play("horn", "line", "line");
        Assert.Equal(("horn", "line"), (Playing(ProtoSoundGroup.fanfare), Playing(ProtoSoundGroup.vo)));
        Play("urgent");
        Assert.Equal(("", "urgent"), (Playing(ProtoSoundGroup.fanfare), Playing(ProtoSoundGroup.vo)));
    }

    [Fact]
    public void EffectsRestWhileMutedAndAllSoundsWhileTheWindowIsAway()
    {
        Manager.SetGroupMute(ProtoSoundGroup.fx, true);
        Manager.SetGroupMute(ProtoSoundGroup.music, true);
        Play("tap", "song");
        Assert.Equal(("", "song"), (Playing(ProtoSoundGroup.fx), Playing(ProtoSoundGroup.music)));
        Manager.SetGroupMute(ProtoSoundGroup.fx, false);
        World.ChangePause(true);
        Play("tap");
        Assert.Equal("", Playing(ProtoSoundGroup.fx));
        Assert.Equal((true, -1f), (Manager.GetGroupMute((ProtoSoundGroup)9), Manager.GetGroupVolume((ProtoSoundGroup)9)));
    }

    [Fact]
    public void ASoundFadesInAndItsLoopEndsGently()
    {
        Manager.PlaySoundEvent("hum", null, 0.1f);
        var voice = Group(ProtoSoundGroup.fx).GetAudioSourcesForSoundId("hum")[0];
        Assert.Equal(0, voice.Volume);
        Tick(3);
        Assert.InRange(voice.Volume, 0.3f, 0.7f);
        Tick(60);
        Assert.Equal((1, true), (voice.Volume, voice.IsPlaying)); // goes round
        JXEngineNotifications.RaiseAdvancedAudio(new() { soundId = "hum", fadeTime = 0.1f });
        Tick(40);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void OneVoiceStopsAtATime()
    {
        Play("tap", "tap");
        JXEngineNotifications.RaiseAudio("tap", stopAudio: true);
        Assert.Equal("- tap", Playing(ProtoSoundGroup.fx));
        JXEngineNotifications.RaiseAudio("tap", stopAudio: true, delay: 0.1f);
        JXEngineNotifications.RaiseAudio("shy", delay: 0.1f);
        Tick(2);
        Assert.Equal("- tap", Playing(ProtoSoundGroup.fx));
        Tick(6);
        Assert.Equal("shy", Playing(ProtoSoundGroup.fx));
    }
}
