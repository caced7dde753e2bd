using System.Numerics;
using Xunit;

namespace Stage.Tests;

public class HitTests : StageTest
{
    private static readonly Ray Ahead = new(new(0, 0, -10), Vector3.UnitZ);

    [Fact]
    public void ARayFindsTheNearestOfItsLayers()
    {
        var far = Box("far", 5);
        var near = Box("near", 2);
        near.Layer = Layers.Index("Figures");
        Assert.Equal("near", Hits.First(Ahead)?.Object.Name);
        Assert.Equal(11.5f, Hits.First(Ahead)!.Value.Distance, 1e-4f);
        Assert.Equal("far", Hits.First(Ahead, layerMask: 1)?.Object.Name);
        Assert.Equal("near far", string.Join(' ', Hits.All(Ahead).Select(h => h.Object.Name)));
        Assert.Null(Hits.First(Ahead, reach: 11));
        near.Get<HitArea>()!.IsEnabled = false;
        far.Destroy();
        Tick();
        Assert.Null(Hits.First(Ahead));
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(.6f, 1, false)] // beside it
    [InlineData(.6f, 2, true)]
    [InlineData(.6f, 0, false)] // pressed flat
    public void ABoxTurnsAndGrowsWithItsObject(float x, float scale, bool isHit)
    {
        var box = Box("box", 0);
        (box.LocalPosition, box.LocalScale, box.Angle) = (new(x, 0, 0), new(scale, scale, 1), 90);
        Assert.Equal(isHit, Hits.First(Ahead) != null);
    }

    [Fact]
    public void ASurfaceIsMetWithinItsEdges()
    {
        var floor = new SceneObject("floor") { LocalPosition = new(0, -2, 0) }.Add<HitMesh>();
        floor.Mesh.AddQuad(new(-5, 0, -5), new(-5, 0, 5), new(5, 0, 5), new(5, 0, -5));
        var down = Vector3.Normalize(new(0, -1, 1));
        Assert.Equal(new Vector3(1, -2, 2), Hits.First(new(new(1, 0, 0), down))!.Value.Point, (a, b) => Vector3.Distance(a, b) < 1e-4f);
        Assert.Null(Hits.First(new(new(1, 0, 4), down)));
    }

    [Fact]
    public void ACameraKnowsWhatItCouldSee()
    {
        var camera = new SceneObject("camera").Add<Camera>(c => c.IsOrthographic = false);
        Assert.True(camera.Sees(new(0, 0, 10), Vector3.One));
        Assert.False(camera.Sees(new(0, 0, -10), Vector3.One));
        Assert.False(camera.Sees(new(0, 8, 10), Vector3.One));
        Assert.True(camera.Sees(new(0, 8, 10), new(1, 10, 1)));
    }

    private static SceneObject Box(string name, float z)
    {
        var box = new SceneObject(name) { LocalPosition = new(0, 0, z) };
        box.Add<HitArea>();
        return box;
    }
}
