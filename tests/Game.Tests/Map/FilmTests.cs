using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Films in the game: what is heard of it meanwhile, their subtitles, and their end.</summary>
public class FilmTests : GameTest
{
    private readonly List<bool> _ends = [];

    private static (bool Music, bool Effects, bool Voices) Muted =>
        (JXSoundManager.Instance!.GetGroupMute(ProtoSoundGroup.music), JXSoundManager.Instance.GetGroupMute(ProtoSoundGroup.fx),
            JXSoundManager.Instance.GetGroupMute(ProtoSoundGroup.vo));

    [Fact]
    public void ThePlayerHearsAndReadsWhatTheRecordWants()
    {
        StartGame();
        var player = Open();
        var sounds = JXSoundManager.Instance!;
        foreach (var (isMuted, mutesMusic, mutesEffects) in new[] { (false, true, false), (false, false, true), (true, false, false) })
        {
            sounds.SetGroupMute(ProtoSoundGroup.music, isMuted);
            foreach (var group in new[] { ProtoSoundGroup.fx, ProtoSoundGroup.fanfare, ProtoSoundGroup.vo }) sounds.SetGroupMute(group, isMuted);
            player.PlayVideo(new() { path = "six-chairs.film", muteMusic = mutesMusic, muteSFX = mutesEffects });
            Host.Run(30);
            Assert.Equal((isMuted || mutesMusic, isMuted || mutesEffects, isMuted || mutesEffects), Muted);
            Assert.Equal(isMuted, player.Get<FilmPlayer>()!.Voice.IsMuted);
            player.Stop();
            Assert.Equal((isMuted, isMuted, isMuted), Muted);
        }

        Assert.Equal([false, false, false], _ends);
        foreach (var missing in new[] { null, new ProtoVideo { path = "none.film", muteMusic = true } }) player.PlayVideo(missing);
        Assert.Equal([true, true], _ends[3..]); // whoever waits for it goes on
        Assert.Equal((true, true, true), Muted);

        ProtoVideoSubtitle Line(string key, float start, float end) => new() { locPackage = "Dialogs", locKey = key, startTime = start, endTime = end };
        player.PlayVideo(new() { path = "six-chairs.film", subtitles = [Line("Story_Next", .5f, 2), Line("Story_End", 1, 1.5f), Line("OK", 1.6f, 1.6001f)] });
        var film = player.Get<FilmPlayer>()!;
        List<string> read = [];
        Until(() =>
        {
            if (read.LastOrDefault() != player.SubtitlesLabel!.Text) read.Add(player.SubtitlesLabel.Text);
            return film.Time > 1.2f;
        });
        World.ChangePause(true);
        Host.Run(60);
        Assert.InRange(film.Time, 1.2f, 1.25f);
        World.ChangePause(false);
        Until(() =>
        {
            if (read.LastOrDefault() != player.SubtitlesLabel!.Text) read.Add(player.SubtitlesLabel.Text);
            return film.Time > 3;
        });
        Assert.Equal(["", QLoc.T("Dialogs", "Story_Next"), QLoc.T("Dialogs", "Story_End"), ""], read);

        player.Stop();
        sounds.SetGroupMute(ProtoSoundGroup.music, false);
        player.PlayVideo(new() { path = "six-chairs.film", muteMusic = true });
        player.Object.Destroy(); // with the screen around it
        Host.Run(2);
        Assert.False(sounds.GetGroupMute(ProtoSoundGroup.music));
    }

    [Fact]
    public void TheBookEndsWithTheFilmForWhoHasSeenTheEnd()
    {
        StartGame();
        ModalDialog.DoModal<OpeningStoryDialog>();
        Turn(3);
        Until(static () => !World.Get<OpeningStoryDialog>().Exists());
        Assert.False(World.Get<SimpleVideoDialog>().Exists());

        ZoneEnd.SetSeen(SocketManager.Instance!.GetEndOfContentZone());
        ModalDialog.DoModal<OpeningStoryDialog>();
        Turn(3);
        Until(static () => World.Get<SimpleVideoDialog>().Exists());
        Click("Skip"); // while it still grows dark
        Until(static () => !World.Get<SimpleVideoDialog>().Exists() && !World.Get<OpeningStoryDialog>().Exists(), 180);

        static void Turn(int pages)
        {
            Host.Run(60);
            for (var i = 0; i < pages; i++)
            {
                Click("Next");
                Host.Run(10);
            }
        }
    }

    private UIVideoPlayer Open()
    {
        var player = Templates.Build("Film",
            static film => film.Add<UIVideoPlayer>(player => player.SubtitlesLabel = film.AddChild("Words").Add<Label>()),
            JXUIManager.Instance!.Object).Get<UIVideoPlayer>()!;
        player.FinishedPlaying += _ends.Add;
        return player;
    }
}
