using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;
using static VJBakeInstanceCategory;

namespace Tests;

public class JoinedMeshTests : StageTest
{
    private readonly Material _wood = new() { Name = "wood" }, _stone = new() { Name = "stone" };
    private readonly VJBakeInstanceManager _manager;

    public JoinedMeshTests()
    {
        new SceneObject("jobs").Add<JobManager>().EnableThreading = false;
        _manager = new SceneObject("meshes").Add<VJBakeInstanceManager>();
    }

    [Fact]
    public void AsLongAsNobodyWantsItEverythingIsDrawnByItself()
    {
        var thing = Thing(1, _wood);
        _manager.AddBakeInstance(new(Water, thing.Object));
        Tick(90);
        Assert.True(thing.IsEnabled);
        Assert.Empty(_manager.Categories[(int)Water].MeshBakes);
    }

    /// <summary>In a category that is joined for good, and in one whose things may move.</summary>
    [Theory]
    [InlineData(Water)]
    [InlineData(OpaqueYRot)]
    public void ThingsOfOneMaterialBecomeOneSurface(VJBakeInstanceCategory kind)
    {
        var things = new[] { Thing(1, _wood), Thing(2, _stone), Thing(3, _wood) };
        BakeSourceObject[] sources = [.. things.Select(thing => new BakeSourceObject(kind, thing.Object))];
        foreach (var source in sources) _manager.AddBakeInstance(source);
        var category = _manager.Categories[(int)kind];
        VJBakeInstanceManager.ToggleMeshInstancing();
        Tick(55);
        Assert.All(things, static thing => Assert.True(thing.IsEnabled));
        Tick(10);
        Assert.All(things, static thing => Assert.False(thing.IsEnabled));
        Assert.Equal([(6, true), (3, true)], category.MeshBakes.Select(static bake => (bake.Mesh.Triangles.Count, bake.IsShown)));
        Assert.Equal(3, category.MeshBakes[0].Mesh.Vertices[3].X);

        things[2].Object.Position = new(7, 0, 0);
        sources[2].SetPositionScale(new(7, 0, 0, 1));
        Tick();
        Assert.Equal(kind == Water, things[2].IsEnabled); // by itself for a while
        Assert.Equal(kind == Water ? (3, 3) : (6, 7), (category.MeshBakes[0].Mesh.Triangles.Count, (int)category.MeshBakes[0].Mesh.Vertices[3].X));
        Tick(65);
        Assert.Equal((false, 7), (things[2].IsEnabled, (int)category.MeshBakes[0].Mesh.Vertices[3].X));

        things[1].Object.Destroy();
        VJBakeInstanceManager.ToggleMeshInstancing();
        Tick(2);
        Assert.True(things[0].IsEnabled && things[2].IsEnabled);
        Assert.DoesNotContain(category.MeshBakes, static bake => bake.IsShown);
    }

    private static MeshRenderer Thing(float x, Material material) => Fill(new SceneObject("thing"), x, material);

    /// <summary>A triangle there.</summary>
    private static MeshRenderer Fill(SceneObject thing, float x, Material material)
    {
        thing.LocalPosition = new(x, 0, 0);
        return thing.Add<MeshRenderer>(renderer =>
        {
            renderer.Material = material;
            renderer.Mesh.Vertices.AddRange([Vector3.Zero, Vector3.UnitX, Vector3.UnitY]);
            renderer.Mesh.Triangles.AddRange([0, 1, 2]);
        });
    }
}
