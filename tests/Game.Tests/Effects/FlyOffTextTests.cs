using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

public class FlyOffTextTests : StageTest
{
    [Fact]
    public void TextsFloatAwayAndAreUsedAgain()
    {
        Assert.Null(JXFlyOffTextManager.Instance);
        UiRoot.Create();
        BoardTexts.Build();
        Tick();
        var texts = JXFlyOffTextManager.Instance!;
        var first = texts.SpawnGameScoreTextColored("12500", new Vector3(5, 0, 0), Color.Black)!;
        var label = first.GetBelow<Label>()!;
        Assert.Equal(("12500", Color.Black), (label.Text, label.Color.WithAlpha(1)));
        Assert.InRange(UiCamera.OfScreens!.WorldToScreen(first.Position).X, Screen.Width / 2, Screen.Width - 40); // it was far beyond the side
        Tick(61);
        Assert.True(first.IsActiveInScene);
        Tick(10);
        Assert.False(first.IsActiveInScene);
        var next = Enumerable.Range(0, 20).Select(i => texts.SpawnGameScoreText($"{i}000", Vector3.Zero)).ToList();
        Assert.Contains(first, next);
        Assert.NotEqual(Color.Black, label.Color.WithAlpha(1)); // the colour was that of the first text
        Assert.Equal("19,000", next[^1]!.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void ACounterStaysUntilItIsGivenBack()
    {
        UiRoot.Create();
        BoardTexts.Build();
        JXFlyOffTextManager.Instance!.SpawnCrateText("5", Vector3.Zero);
        Tick(90);
        SceneObject? counter = null;
        foreach (var text in (string[])["3", "2", "1"])
        {
            var before = counter;
            JXFlyOffTextManager.Instance!.FixedCrateText(ref counter, text, Vector3.Zero);
            Assert.True(before == null || before == counter);
            Tick(90);
            Assert.Equal((text, true), (counter!.GetBelow<Label>()!.Text, counter!.IsActiveInScene));
            Assert.Equal(1, counter!.GetBelow<Label>()!.Alpha);
        }

        JXFlyOffTextManager.ReturnGameObjectToPool(JXFlyOffTextManager.CRATE_TEXT_POOL_NAME, counter);
        Assert.False(counter!.IsActiveInScene);
    }
}
