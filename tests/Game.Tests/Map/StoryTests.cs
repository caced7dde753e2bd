using System.Text.RegularExpressions;
using Stage;
using Xunit;

/// <summary>The scenes that end the stories of the regions.</summary>
public class StoryTests : DialogTest
{
    [Fact]
    public void EachRegionHasAnEndInWhichNothingIsMissing()
    {
        foreach (var region in DevLoadingManager.getRegions()!.Where(static region => !region.omitFromProgression))
        {
            var scene = JXProtoDatabase.GetDataByTypeAndId<ProtoVignetteScene>(region.id + "_end");
            Assert.True(scene?.content != null, $"{region.id} ends without a scene");
            var text = DevLoadingManager.Decompress(scene!.content!)!;
            foreach (var id in Named("pid", text))
                Assert.True(
                    JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>(id)?.templatePath is { } path && Templates.Find("VignetteTemplates/" + path) != null,
                    $"{region.id}: {id} can't be built");
            foreach (var path in Named("controller", text))
                Assert.True(BuiltInAssets.All.Load<AnimatorTable>("Controllers/" + path) != null, $"{region.id}: nobody moves like {path}");
        }

        static IEnumerable<string> Named(string key, string text) =>
            Regex.Matches(text, $"\"{key}\":\\s*\"([^\"]+)\"").Select(static match => match.Groups[1].Value);
    }

    [Fact]
    public void EachEndHasItsMusic()
    {
        List<string> heard = [];
        JXEngineNotifications.Audio += (sound, _, _, _, _) => heard.Add(sound);
        var story = ModalDialog.DoModal<VignetteComplete>("region_snowy_hills")!;
        Tick(300);
        Assert.Contains("SnowMusic", heard);
    }

    [Fact]
    public void WhatOpensMeanwhileIsSeenAndAnswers()
    {
        var story = ModalDialog.DoModal<VignetteComplete>("region_harbour")!;
        Tick(300);
        var question = ModalDialog.DoModal<QuitLevelDialog>()!;
        Rest();
        Assert.Equal(story.Object.Layer, question.Object.Layer);
        Assert.True(UiPointer.ObjectAt(new(.5f)).OrNull()?.IsBelow(question.Object));
        story.Get<JXDialog>()!.CloseDialog(false, true, true);
        Tick(2);
        Assert.Equal(Screens.DialogScaler.Layer, question.Object.Layer); // the next screen lies below it
    }

    [Fact]
    public void TheSceneFitsEachWindowAndEndsWhenThePlayerHasSeenEnough()
    {
        var (width, height) = (Screen.Width, Screen.Height);
        try
        {
            Screen.Resize(1280, 720);
            var story = ModalDialog.DoModal<VignetteComplete>("region_harbour")!;
            Tick(300);
            var camera = World.Get<MapRegion>()!.MainCamera!;
            var stage = World.Get<VignetteOrientation>()!.Object;
            Assert.Equal((3.375f, 1), (camera.OrthographicSize, stage.LocalScale.X));
            foreach (var (wide, high) in new[] { (1720, 720), (800, 720) }) // neither cuts off heads nor makes everybody small
            {
                Screen.Resize(wide, high);
                Assert.Equal(3.375f, camera.OrthographicSize);
            }

            Screen.Resize(720, 1280);
            Tick(2);
            Assert.Equal((6, 1.05f), (camera.OrthographicSize, stage.LocalScale.X));
            Assert.Equal(1 << stage.Layer, camera.LayerMask);

            var marzel = stage.Find("Marzel")!.Get<FigureRenderer>()!.Puppet!;
            Assert.Same(stage.Find("Joy")!.Get<ParticleSystem>(), stage.Find("Marzel")!.Get<Game3DAnimationController>()!.Particles[0]);
            story.OnButton_CollectReward();
            story.OnButton_CollectReward();
            Tick(3);
            Assert.Equal("cheer", marzel.Move);
            Tick(200);
            Assert.False(story.Exists() || stage.Exists());
        }
        finally
        {
            Screen.Resize(width, height);
        }
    }
}
