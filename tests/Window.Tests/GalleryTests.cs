using Xunit;

namespace Desktop.Tests;

/// <summary>Each kind of thing is drawn in the real window; the pictures stay in artifacts/gallery to be looked at.</summary>
public class GalleryTests
{
    [Theory]
    [InlineData("Sprites")]
    [InlineData("Sorting")]
    [InlineData("Clipping")]
    [InlineData("Surfaces")]
    [InlineData("Particles")]
    [InlineData("Bursts")]
    [InlineData("Pieces")]
    [InlineData("Motion")]
    [InlineData("Moving")]
    [InlineData("Animations")]
    [InlineData("SoundingThings")]
    [InlineData("Textures")]
    [InlineData("Swarms")]
    [InlineData("WindowShapes")]
    [InlineData("Flights")]
    [InlineData("Sounds")]
    [InlineData("Figures")]
    [InlineData("Filters")]
    [InlineData("Targets")]
    [InlineData("Widgets")]
    [InlineData("Settings")]
    [InlineData("BeforeLevel")]
    [InlineData("Pictures")]
    [InlineData("Lists")]
    [InlineData("Lettering")]
    [InlineData("Binding")]
    [InlineData("Buttons")]
    [InlineData("Pages")]
    [InlineData("Letters")]
    [InlineData("Touch")]
    [InlineData("Message")]
    [InlineData("Toaster")]
    [InlineData("Workbench")]
    [InlineData("Trials")]
    public void ASceneIsDrawn(string scene)
    {
        var file = Path.Combine(GameProcess.Root, "artifacts", "gallery", scene + ".png");
        if (File.Exists(file)) File.Delete(file);
        using var gallery = GameProcess.Gallery("--scene", scene, "--fast", "--screenshot", file);
        gallery.End();
        Assert.True(new FileInfo(file).Length > 10_000, "The picture is all but empty");
    }
}
