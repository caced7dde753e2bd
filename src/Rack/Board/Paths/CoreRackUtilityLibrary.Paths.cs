using System.Diagnostics.CodeAnalysis;

namespace CoreRack;

/// <summary>Ways over the board, from cell to cell along rows and columns.</summary>
public static partial class CoreRackUtilityLibrary
{
    private const int BlockingPieceCost = 5;
    private const int OffPathCost = 5;

    public static bool IsAdjacent(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) == 1;

    /// <summary>
    /// Whether a way leads through the given cells to the side of the end, with nothing on it that blocks. The path is
    /// that way, or the one that comes nearest. The check may refuse single steps.
    /// </summary>
    public static bool HaveReachedPath(
        Rack rack, List<Vector2> coords, out List<Vector2> path, Vector2 start, Vector2 end, Func<Vector2, Vector2, bool>? check = null)
    {
        var open = new Queue<Vector2>([start]);
        var visited = new HashSet<Vector2>();
        var parents = new Dictionary<Vector2, Vector2>();
        var best = start;
        while (open.TryDequeue(out var current))
        {
            if ((check == null || check(current, end)) && IsAdjacent(current, end))
            {
                parents[end] = current;
                path = GeneratePath(parents, start, end);
                return !HazardInWayOfPath(rack, path);
            }

            if (!visited.Add(current)) continue;
            foreach (var next in coords)
            {
                if (next == current || !IsAdjacent(next, current) || visited.Contains(next) || (check != null && !check(current, next))) continue;
                parents[next] = current;
                open.Enqueue(next);
                if (Vector2.DistanceSquared(next, end) < Vector2.DistanceSquared(best, end)) best = next;
            }
        }

        path = GeneratePath(parents, start, best);
        return false;
    }

    public static List<Vector2> GeneratePath(Dictionary<Vector2, Vector2> parents, Vector2 start, Vector2 end)
    {
        var path = new List<Vector2> { end };
        while (path[^1] != start && parents.TryGetValue(path[^1], out var parent)) path.Add(parent);
        path.Reverse();
        return path;
    }

    public static bool HazardInWayOfPath(Rack rack, List<Vector2> path) =>
        rack.Exists() && path.Exists(coord => IsPathBlockingPiece(rack.GetPiece(coord)));

    public static bool IsPathBlockingPiece([NotNullWhen(true)] RackPiece? piece) =>
        piece?.Has(PieceTraits.BlocksPaths) == true;

    /// <summary>The way that costs least to clear; by the older rules, the way through the given cells to that from which the rest costs least.</summary>
    public static void GeneratePathToLowestWeight(Rack rack, List<Vector2> coords, out List<Vector2> path, Vector2 start, Vector2 end, bool allPieces)
    {
        path = [];
        if (CoreRackSettings.UseNewPathLogic)
        {
            path = PathFind(rack, start, end, allPieces);
            return;
        }

        var distances = ComputeDistanceMap(rack, end, 0);
        if (!distances.TryGetValue(start, out var least)) return;
        var best = start;
        foreach (var coord in coords)
        {
            if (!HaveReachedPath(rack, coords, out var way, start, coord)) continue;
            foreach (var cell in way)
                if (distances.TryGetValue(cell, out var distance) && distance < least) (best, least) = (cell, distance);
        }

        HaveReachedPath(rack, coords, out path, start, best);
    }

    /// <summary>What it takes to clear the way from a cell to each that can be reached from it.</summary>
    public static Dictionary<Vector2, int> ComputeDistanceMap(Rack rack, Vector2 start, int startWeight)
    {
        var distances = new Dictionary<Vector2, int>();
        if (!rack.Exists() || !rack.PieceManager.Exists()) return distances;
        var (pieces, pathCells) = (rack.PieceManager.PieceArray, rack.Tiles.GetPathTileCoordsList().ToHashSet());
        var open = new Queue<(Vector2 Cell, int Value)>([(start, startWeight)]);
        while (open.TryDequeue(out var next))
        {
            if (distances.ContainsKey(next.Cell) || !IsValidCell(rack, pieces, next.Cell)) continue;
            var layers = GetPieceLayersAndLevels(rack, next.Cell, pathCells);
            distances.Add(next.Cell, next.Value + layers);
            foreach (var offset in NSEWOffsets) open.Enqueue((next.Cell + offset, next.Value + layers + 1));
        }

        return distances;
    }

    private static int GetPieceLayersAndLevels(Rack rack, Vector2 coord, HashSet<Vector2> pathCells) =>
        rack.GetPiece(coord) is not { } piece
            ? 0
            : piece.FrostCount + (piece.Has(PieceTraits.HasLayers) ? piece.Level : 0) + (pathCells.Contains(coord) ? 0 : 1);

    public static List<Vector2> PathFind(Rack rack, Vector2 start, Vector2 end, bool allPieces)
    {
        var open = new List<Location> { new(start) };
        var found = new CellSet(rack.Dimension);
        found.Add(rack._cellArray.GetIndexFromCoord(start));
        Location? current = null;
        for (var opened = 1; open.Count > 0; opened++)
        {
            var best = open.Count - 1; // among equals the one that was opened last
            for (var i = best - 1; i >= 0; i--)
                if (open[i].F < open[best].F) best = i;
            current = open[best];
            open.RemoveAt(best);
            if (current.pos == end) break;
            foreach (var next in Location.GetAdjacentLocations(rack, current.pos, end, allPieces, found))
            {
                if (!found.Add(rack._cellArray.GetIndexFromCoord(next.pos))) continue;
                next.G = opened;
                next.H = Vector2.Distance(next.pos, end);
                next.Parent = current;
                open.Add(next);
            }
        }

        var path = new List<Vector2>();
        for (; current != null; current = current.Parent) path.Add(current.pos);
        path.Reverse();
        return path;
    }

    /// <summary>A way may lead over the cell: it lies on the current panel, and nothing there stands or moves in the way.</summary>
    public static bool IsValidCell(Rack rack, RackArray<RackPiece> pieces, Vector2 coord)
    {
        if (!rack.Exists() || !pieces.IsWithinRackBoundries(coord)) return false;
        if (GetPanelBinByCoord(rack, coord) != rack.RackDef.CurrentPanel) return false;
        return rack.GetCell(coord) is { } cell && !cell.IsFallThroughOrOOB() && !OnConveyorPath(rack, coord) && !IsPathBlockingPiece(pieces.Get(coord));
    }

    public static bool OnConveyorPath(Rack rack, Vector2 coord) =>
        rack.Exists() && rack.RackDef?.GetFeature<RackFeatureConveyors>() is { } conveyors && conveyors.OnConveyorPath(coord);

    /// <summary>A step of a way that is being searched, and what it costs to take it.</summary>
    public sealed class Location(Vector2 pos, int weight = 0)
    {
        public readonly Vector2 pos = pos;

        /// <summary>How many cells had been looked at when it was found.</summary>
        public int G;

        /// <summary>The distance to the end.</summary>
        public float H;

        /// <summary>What it takes to clear the cell.</summary>
        public readonly int W = weight;

        public Location? Parent;

        public int F => G + (int)H + W;

        /// <summary>Where one can go from a cell, but for those that are known already; beside the target only there.</summary>
        public static List<Location> GetAdjacentLocations(Rack rack, Vector2 current, Vector2 target, bool allPieces, CellSet? known = null)
        {
            var found = new List<Location>(4);
            if (!rack.Exists() || !rack.PieceManager.Exists() || rack.GetCell(current) is not { } cell) return found;
            var pathCells = rack.Tiles.GetPathTileCoordsList();
            foreach (var neighbor in cell.AdjacentNeighbors)
            {
                if (known?.Contains(neighbor.PositionIndex) == true && neighbor.Position != target) continue;
                if (!allPieces && !IsValidCell(rack, rack.PieceManager.PieceArray, neighbor.Position)) continue;
                if (neighbor.Position == target) return [new Location(target)];
                found.Add(new Location(neighbor.Position, GetWeight(rack, neighbor.Position, pathCells)));
            }

            return found;
        }

        private static int GetWeight(Rack rack, Vector2 coord, List<Vector2> pathCells)
        {
            if (rack.GetPiece(coord) is not { } piece) return 0;
            var weight = piece.FrostCount;
            if (piece.Has(PieceTraits.HasLayers)) weight += piece.Level + 1;
            if (piece.IsHazard() && !piece.isPieceHay) weight += IsPathBlockingPiece(piece) ? BlockingPieceCost : 1;
            return pathCells.Contains(coord) ? weight : weight + OffPathCost;
        }
    }
}
