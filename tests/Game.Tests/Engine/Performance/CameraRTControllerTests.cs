using Stage;
using Stage.Tests;
using Xunit;

public class CameraRTControllerTests : StageTest
{
    private readonly Camera _camera;

    public CameraRTControllerTests() => _camera = new SceneObject("camera").Add<Camera>();

    [Theory]
    [InlineData(2400, 1080, .5f, 600, 1280, 1334, 600)]
    [InlineData(2400, 1080, .5f, 0, 1280, 1200, 540)]
    [InlineData(2400, 1080, .05f, 0, 0, 240, 108)]
    [InlineData(2400, 1080, 1, 600, 1280, 2400, 1080)]
    [InlineData(2400, 1080, 3, 0, 0, 2400, 1080)]
    [InlineData(3840, 2160, 1, 600, 1280, 2276, 1280)]
    public void TheMainViewHasAShareOfThePixels(int width, int height, float scale, int min, int max, int seenWidth, int seenHeight)
    {
        Screen.Resize(width, height);
        (CameraRTController.ResolutionScale, CameraRTController.minShortSide, CameraRTController.maxShortSide) = (scale, min, max);
        new SceneObject("view").Add<CameraRTController>();
        Tick();
        Assert.Equal((seenWidth, seenHeight), CameraRTController.GetRenderTargetOrScreenSize());
        Assert.Equal((seenWidth, seenHeight) != (width, height), _camera.Target != null);
    }

    [Fact]
    public void ALightPictureSparesTheWorldAndNotTheScreensBeforeIt()
    {
        var upper = new SceneObject("upper").Add<Camera>();
        var screens = UiRoot.Create().Object.GetBelow<Camera>()!;
        new SceneObject("view").Add<CameraRTController>();
        JXGraphicsManager.IsFine = false;
        Tick();
        Assert.Equal((true, null, null), (upper.Target != null, _camera.Target, screens.Target));
        Assert.True(Drawing.HasSmallPaintings);
        JXGraphicsManager.IsFine = true;
        Tick();
        Assert.Null(upper.Target);
    }

    [Fact]
    public void TheViewIsSharpAgainAsSoonAsItMayBe()
    {
        CameraRTController.ResolutionScale = .5f;
        new SceneObject("view").Add<CameraRTController>();
        Tick();
        var target = _camera.Target;
        Tick();
        Assert.NotNull(target);
        Assert.Same(target, _camera.Target);
        CameraRTController.tempDisableRT = true;
        Tick();
        Assert.Null(_camera.Target);
        Assert.Equal(CameraRTController.GetMainGameViewSize(), CameraRTController.GetRenderTargetOrScreenSize());
    }
}
