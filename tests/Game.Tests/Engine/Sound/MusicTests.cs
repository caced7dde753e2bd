using Stage;
using Xunit;

public class MusicTests : SoundTest
{
    private float Music => MathF.Round(Group(ProtoSoundGroup.music).Volume, 3);

    private float Effects => MathF.Round(Group(ProtoSoundGroup.fx).Volume, 3);

    [Fact]
    public void OnePieceFadesIntoTheNext()
    {
        Play("song", "song");
        Assert.Equal("song", Playing(ProtoSoundGroup.music));
        Play("tune");
        Assert.Equal("song tune", Playing(ProtoSoundGroup.music));
        Tick(35);
        Assert.Equal("- tune", Playing(ProtoSoundGroup.music));
        Manager.FadeAndStopMusic();
        Tick(5);
        Assert.False(Manager.isMusicPlaying);
        Play("song");
        Tick(10);
        Assert.Equal(1, Music);
    }

    [Fact]
    public void WhoComesBackAtOnceHearsWhatPlayedBefore()
    {
        Play("song", "tune");
        Tick(10);
        Play("song");
        Tick(40);
        Assert.Equal("song", Playing(ProtoSoundGroup.music));
        Assert.Equal(1, Group(ProtoSoundGroup.music).GetAudioSourcesForSoundId("song")[0].Volume);
    }

    [Fact]
    public void APieceGoesOnWhereAnotherPlaceCallsItOtherwise()
    {
        Play("song");
        Tick(60);
        Play("song elsewhere");
        Assert.Equal("song elsewhere", Playing(ProtoSoundGroup.music));
        Assert.InRange(Group(ProtoSoundGroup.music).GetAudioSourcesForSoundId("song elsewhere")[0].Time, .9f, 2);
    }

    [Fact]
    public void ALevelsOwnMusicFollowsItself()
    {
        JXAssetManager.LoadedBundles["Baseline"] = new LoadedBundle(BuiltInAssets.All, "");
        Manager.StartPlayingGameMusicOverride(["song", "tune", "nobody"], true, 0.1f);
        Assert.False(Manager.isMusicPlaying);
        Tick(8);
        Assert.Equal("song", Playing(ProtoSoundGroup.music));
        Tick(200);
        Assert.Equal("tune", Playing(ProtoSoundGroup.music));
        Tick(200);
        Assert.Equal("song", Playing(ProtoSoundGroup.music));
        Manager.StopPlayingGameMusicOverride();
        Tick(2);
        Assert.False(Manager.isMusicPlaying);
    }

    [Fact]
    public void OthersAreSofterWhileSomeoneSpeaks()
    {
        Play("song", "line");
        Tick();
        Assert.Equal((0.3f, 0.5f), (Music, Effects));
        Play("cheer"); // asks from what is left of the music
        Tick();
        Assert.Equal(0.045f, Music);
        Tick(210); // both have ended
        Assert.InRange(Music, 0.046f, 1);
        Tick(60);
        Assert.Equal((1, 1), (Music, Effects));
    }

    [Fact]
    public void AfterAFanfareTheOthersCanWaitBeforeTheyComeBack()
    {
        Play("song", "farewell");
        Tick(190); // it has ended
        Assert.Equal((0.5f, 0.5f), (Music, Effects));
        Tick(90);
        Assert.Equal((1, 1), (Music, Effects));
    }

    [Fact]
    public void ItStaysSoftForTheLineThatFollows()
    {
        Play("song", "cheer");
        JXEngineNotifications.RaiseAdvancedAudio(new()
        {
            eventType = JXSoundManager.AdvancedAudioEventType.QueueSound, soundId = "line", queueAfterSoundId = "cheer", delayTime = 0.5f,
        });
        Tick(205);
        Assert.Equal((0.5f, ""), (Music, Playing(ProtoSoundGroup.vo)));
        Tick(30);
        Assert.Equal("line", Playing(ProtoSoundGroup.vo));
    }

    [Fact]
    public void MusicThatPlaysAllocatesNothing()
    {
        Play("song", "hum", "cheer");
        Tick(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }
}
