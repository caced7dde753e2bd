using Orvane.Publishing;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Stage;
using Xunit;

namespace Tests;

public class CountTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void APlayedLevelLeavesItsCountsInThePlayersFolder()
    {
        UserFolder.Path = _folder;
        StartGame();
        Click("Play");
        StartLevel(1);
        Play();
        Until(() => World.Get<PostLevelWinDialog>().Exists());
        Packages.Track!.BatchedService!.SendImmediately();
        Tick(10);
        StartAfresh();
        using var publisher = new Publisher(Path.Combine(_folder, "publisher.db"), static () => DateTime.UtcNow);
        var counts = publisher.Database.Rows(
            "SELECT json_extract(record, '$.phylum'), json_extract(record, '$.class') FROM events WHERE name = 'count' AND record LIKE '%\"gameplay\"%' ORDER BY id",
            static row => (Phylum: row.GetString(0), Class: row.GetString(1)));
        Assert.Equal(
            """
            how_level_ended: beam_beam_collected beam_bubble_collected beam_collected beam_colorsplash_collected beam_gobstopper_collected beam_rocket_collected beat_hard_level beat_sugar_level blue_count bubble_bubble_collected bubble_collected bubble_colorsplash_collected bubble_gobstopper_collected butterfly_collected cascade colorsplash_colorsplash_collected crystal_collected earned_hat explosiveness gobstopper_colorsplash_collected gobstopper_gobstopper_collected green_count hero_mode_length hero_mode_score_estimate hero_mode_skipped level_frames lollipop_collected lumara_wands pre_hero_mode_score red_count rocket_bubble_collected rocket_colorspalsh_collected rocket_gobstopper_collected rocket_rocket_collected supers_generated_auto supers_generated_user win win_points_total win_remaining_moves win_stars_earned yellow_count
            level_in_progress: powerup_usage
            level_started: is_hard_level is_sugar_level level_seed level_start_count move_count
            top_score: win
            """,
            string.Join('\n', counts.GroupBy(static count => count.Phylum).OrderBy(static group => group.Key, StringComparer.Ordinal)
                .Select(static group => $"{group.Key}: {string.Join(' ', group.Select(static count => count.Class).Order(StringComparer.Ordinal))}")));
        Assert.Equal(1, publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE name = 'milestone' AND record LIKE '%level_up%'"));
        Assert.Equal(1, publisher.Database.Value<int>("SELECT COUNT(*) FROM events WHERE name = 'install'"));
        Assert.Empty(Directory.GetFiles(_folder, "TrackCalls*", SearchOption.AllDirectories));
    }

    [Fact]
    public void WithAServerTheCountsStayHereAllTheSame()
    {
        OrvaneServicesUrls.UseServer("http://127.0.0.1:9/"); // nobody is there
        Packages.Init();
        var request = Packages.Net!.WebClient.CreateRequest(WebMethod.Post, OrvaneConstants.TolmUrl + "track/logCount", null)!;
        request.Text = """{"counter":"life"}""";
        var answer = "";
        request.Send().ContinueWith(ended => answer = ended.Result.Response!.Text, TaskContinuationOptions.ExecuteSynchronously);
        Tick(3);
        Assert.Equal("true", answer);
    }
}
