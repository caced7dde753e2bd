using MarzelMatch.DLC;
using Orvane.Glenmark.DLC;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>A film on a sheet among other things. A click stops it, the next one lets it go on; at its end it begins anew.</summary>
[TemplateBook]
internal static class Films
{
    public static void Register() => Scenes.Add("Films", static () =>
    {
        Dialogs.Build();
        new SceneObject("Cinema").Add<Cinema>();
    });

    private sealed class Cinema : Component
    {
        protected override void OnFirstRun()
        {
            var content = Object.Add<DLCSystemCoordinator>(); // it knows where the films lie
            content.Initialize("");
            content.Config!.Manifest = ManifestUtil.LoadFromDiskZipped(
                content.Config, ContentFolder.At("packs/" + Manifest.kDefaultOutputFilename), validateHash: true);
            var screen = World.Get<UiRoot>()!.Object;
            var player = Templates.Build("Film", static film =>
            {
                film.LocalScale = new(.66f);
                film.Add<HitArea>(static area => area.Size = new(Film.Size, 0));
                film.Add<UIVideoPlayer>();
            }, screen).Get<UIVideoPlayer>()!;
            Text("", TextStyle.Lead with { Color = TextStyle.Ink })
                .With<Label>(label => player.SubtitlesLabel = label)
                .Sized(800, 60)
                .Build(screen).LocalPosition = new(0, -280, 0);
            player.PauseOverlay = Frame("pill", 22, 8, Text("A click lets it go on", TextStyle.Lead)).Add<Panel>(static panel => panel.Depth = 1).Build(screen);
            (player.UseAnimator, player.AnimateOut) = (true, true);
            player.Object.Add<Button>().Clicked += () =>
            {
                if (player.PauseOverlay.IsActive) player.Unpause();
                else
                {
                    player.Pause();
                    player.PauseOverlay.IsActive = true;
                }
            };
            player.FinishedPlaying += _ => player.PlayVideo(Record);
            player.PlayVideo(Record);
        }

        private static ProtoVideo Record => new()
        {
            path = "six-chairs.film", muteMusic = true,
            subtitles = [.. Enumerable.Range(1, 3)
                .Select(static line =>
                    new ProtoVideoSubtitle { locPackage = "Dialogs", locKey = $"Film_SixChairs_{line}", startTime = line * 8 - 7, endTime = line * 8 - 2 })],
        };
    }
}
