using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What lies below the pieces.</summary>
public class GroundTests : ViewTest
{
    /// <summary>A frame runs around every cell; between two that touch at a corner it is closed.</summary>
    [Theory]
    [InlineData("R")]
    [InlineData("RR")]
    [InlineData("RRR R.R RRR")]
    [InlineData("R. RR")]
    [InlineData("R. .R")]
    [InlineData("R.R ... R.R")]
    public void EachCellHasItsGroundAndNoHoleHasOne(string rows)
    {
        Open(rows);
        var mesh = View.TileRenderer!.BoardGameObject!.Get<MeshRenderer>()!.Mesh!;
        var (width, height) = (Rack.Width, Rack.Height);
        for (var y = -1; y <= height; y++)
        {
            for (var x = -1; x <= width; x++)
            {
                var cell = new Vector2(x, y);
                Assert.Equal(Rack.IsCoordPlayable(cell), Covers(mesh, cell, isGround: true));
            }
        }

        // the middle of each side between a cell and a hole lies below the frame
        foreach (var cell in Rack.RackDef.GetPlayableCoords())
            foreach (var side in (Vector2[])[new(1, 0), new(-1, 0), new(0, 1), new(0, -1)])
                if (!Rack.IsCoordPlayable(cell + side)) Assert.True(Covers(mesh, cell + side * .55f, isGround: false), $"no frame at {cell + side * .55f}");
    }

    /// <summary>Also after a board that is larger than its window has flown in.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("rack_intro = type 2 duration 1")]
    public void MudShowsOnlyWithinTheWindow(string intro)
    {
        OpenToPlay(Plain(8, 15), "lose = Moves 20\nwin = Mud\nscroll_direction = up\n" + string.Concat(Enumerable.Repeat("mud = 1\n", 15)) + intro);
        Assert.Equal(15, View.MudTiles!.Tiles.Count);
        foreach (var (cell, mud) in View.MudTiles.Tiles) Assert.Equal(View.IsCoordVisible((int)cell.X, (int)cell.Y), mud.IsActive);
    }

    private static bool Covers(Mesh mesh, Vector2 point, bool isGround)
    {
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var picture = (mesh.Uvs[mesh.Triangles[i]] + mesh.Uvs[mesh.Triangles[i + 1]] + mesh.Uvs[mesh.Triangles[i + 2]]) / 3;
            if (picture is { X: < .5f, Y: > .5f } != isGround) continue; // there the atlas has the squares
            var (a, b, c) = (At(i), At(i + 1), At(i + 2));
            var (ab, bc, ca) = (Side(a, b), Side(b, c), Side(c, a));
            if ((ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0)) return true;
        }

        return false;

        Vector2 At(int index) => new(mesh.Vertices[mesh.Triangles[index]].X, mesh.Vertices[mesh.Triangles[index]].Y);
        float Side(Vector2 from, Vector2 to) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }
}
