using Stage;
using Xunit;

namespace CoreRack.Tests;

public class OverlayTests : PlayTest
{
    private const string Board = "bgorvbgor orvbgorvb bgorvbgor orvbgorvb bgorvbgor orvbgorvb bgorvbgor orvbgorvb bgorvbgor";

    private Skin Lay()
    {
        Play(Board);
        var thing = new SceneObject("Skin");
        thing.Add<MeshRenderer>();
        return thing.Add<Skin>();
    }

    [Fact]
    public void TheSkinHasAQuadForEachCellAndACornerWhereFourMeet()
    {
        var mesh = Lay().MyRenderer!.Mesh;
        Assert.Equal(484 + 100, mesh.Vertices.Count); // a cell more on each side
        Assert.Equal(3 * (2 * 341 + 4 * 100), mesh.Triangles.Count);
        Assert.All(mesh.Colors, color => Assert.Equal(new Color32(127, 127, 127, 0), (Color32)color));
    }

    /// <summary>Painted cells, and what the corner at the upper right of cell (2, 0) then says.</summary>
    [Theory]
    [InlineData("2.9,-0.9", 63, 255, 255)] // the place counts without its fractions
    [InlineData("2,0 3,0", 128, 127, 254)]
    [InlineData("2,0 3,0 2,1 3,1", 255, 127, 127)]
    [InlineData("40,40", 0, 127, 127)]
    public void AnEdgeKnowsWhereTheSkinLies(string cells, int alpha, int red, int green)
    {
        var skin = Lay();
        skin.ClearPaintVerts(0);
        foreach (var cell in cells.Split(' ')
            .Select(c => c.Split(',').Select(n => float.Parse(n, System.Globalization.CultureInfo.InvariantCulture)).ToArray()))
            skin.PaintVerts(cell[0], cell[1], 255);
        skin.RealizePaintVerts();
        var mesh = skin.MyRenderer!.Mesh;
        var corner = mesh.Vertices.FindIndex(v => v.X == 2.5f && v.Y == 0.5f);
        Color32 color = mesh.Colors[corner];
        Assert.Equal((red, green, alpha), (color.R, color.G, color.A));
    }

    private sealed class Skin : RackMeshEffect
    {
        protected override void OnCreated() => Initialize();
    }
}
