/*
 * Merges the drawn quads into few batches. Drawing methods write four vertices into the slot that
 * Reserve gives and call Keep, which drops the quad, sends it through Clip or lets Count add it to
 * the open chunk. Send then has FindRun append each chunk to a run, a linked list of chunks with
 * matching material and page, copies the vertices run by run into _sorted and hands over one batch
 * per run. After Clear, BeginChunk must come before the next quad, or Count would look for an open
 * chunk that is gone.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>
/// Where the quads are gathered. Each renderer's lie together in chunks by page. At the end a chunk joins the last earlier batch of its page
/// unless something drawn in between lies below it: a hundred buttons with their texts then are two batches, not two hundred.
/// </summary>
public sealed partial class Painter
{
    private const int Rows = 32; // the screen as a grid of 64 x 32 cells, a bit each
    /// <summary>
    /// So many runs at most are searched for each chunk; a match further back is missed at the
    /// price of one more batch.
    /// </summary>
    private const int LookBack = 24;

    private Vertex[] _vertices = new Vertex[4096];
    private Vertex[] _sorted = new Vertex[4096];
    private Chunk[] _chunks = new Chunk[256];
    private Run[] _runs = new Run[64];
    /// <summary>
    /// Run r owns the Rows words from r * Rows on; bit x of a word is column x.
    /// </summary>
    private ulong[] _covered = new ulong[64 * Rows];
    private Batch[] _batches = new Batch[64];
    private int _quadCount;
    private int _chunkCount;
    private int _runCount;
    private bool _chunkIsOpen;

    /// <summary>What the last picture took, for whoever looks after the game's speed.</summary>
    public static int LastBatches { get; private set; }

    /// <summary>
    /// Counted after clipping: a dropped quad is missing, and one cut to five corners counts as
    /// two.
    /// </summary>
    public static int LastQuads { get; private set; }

    internal void Clear() => _quadCount = _chunkCount = _runCount = 0;

    internal void Send(IGraphics graphics, Color background)
    {
        _runCount = 0;
        for (var i = 0; i < _chunkCount; i++) FindRun(i);
        // Nothing old needs copying, as all of it is written below. Reserve keeps _vertices large
        // enough for _quadCount quads, so its length will do.
        if (_sorted.Length < _quadCount * 4) _sorted = new Vertex[_vertices.Length];
        if (_batches.Length < _runCount) _batches = new Batch[_runs.Length];
        var quad = 0;
        for (var r = 0; r < _runCount; r++)
        {
            ref var run = ref _runs[r];
            _batches[r] = new Batch(run.Page, run.Material, quad, run.Quads);
            for (var c = run.First; c >= 0; c = _chunks[c].Next)
            {
                ref var chunk = ref _chunks[c];
                _vertices.AsSpan(chunk.First * 4, chunk.Quads * 4).CopyTo(_sorted.AsSpan(quad * 4));
                quad += chunk.Quads;
            }
        }

        (LastBatches, LastQuads) = (_runCount, quad);
        graphics.Draw(_sorted.AsSpan(0, quad * 4), _batches.AsSpan(0, _runCount), background);
    }

    /// <summary>Triangles between corners that were seen already. Two that share their first and last corner become one quad.</summary>
    internal void DrawSeen(PicturePage? page, Vertex[] seen, List<int> triangles)
    {
        for (var i = 0; i + 2 < triangles.Count; i += 3)
        {
            Reserve();
            var quad = _vertices.AsSpan(_quadCount * 4, 4);
            quad[0] = seen[triangles[i]];
            quad[1] = seen[triangles[i + 1]];
            quad[2] = quad[3] = seen[triangles[i + 2]];
            // Indices 0, 1, 2, 0, 2, 3 become the quad 0, 1, 2, 3, and the second triangle is
            // skipped. A lone triangle has its third corner twice.
            if (i + 5 < triangles.Count && triangles[i + 3] == triangles[i] && triangles[i + 4] == triangles[i + 2])
            {
                quad[3] = seen[triangles[i + 5]];
                i += 3;
            }

            Keep(page);
        }
    }

    /// <summary>
    /// Needed wherever the material changes, as Count compares only pages.
    /// </summary>
    private void BeginChunk() => _chunkIsOpen = false;

    /// <summary>Room for a quad. It counts when <see cref="Keep"/> has seen it.</summary>
    private ref Vertex Reserve()
    {
        // This may replace the array, so references and spans taken before it no longer point at
        // what is sent.
        if (_quadCount * 4 + 4 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        return ref _vertices[_quadCount * 4];
    }

    private void Keep(PicturePage? page)
    {
        ref var v = ref _vertices[_quadCount * 4];
        var (a, b, c, d) = (At(ref v, 0), At(ref v, 1), At(ref v, 2), At(ref v, 3));
        if (!_isFlat)
        {
            // Z is the vertex's w here. A quad wholly before Near is dropped; one partly before it
            // must be cut first, as the division below needs a w above 0.
            if (MathF.Min(MathF.Min(a.Z, b.Z), MathF.Min(c.Z, d.Z)) < Near)
            {
                if (MathF.Max(MathF.Max(a.Z, b.Z), MathF.Max(c.Z, d.Z)) >= Near) Clip(page);
                return;
            }

            (a, b, c, d) = (a / a.Z, b / b.Z, c / c.Z, d / d.Z);
        }

        var min = Vector4.Min(Vector4.Min(a, b), Vector4.Min(c, d));
        var max = Vector4.Max(Vector4.Max(a, b), Vector4.Max(c, d));
        if (max.X <= _edges.X || max.Y <= _edges.Y || min.X >= _edges.Z || min.Y >= _edges.W) return;
        // With an edge at -1 and a softness of 0.1, a quad that starts at -0.95 is cut, since that
        // is below -0.9.
        if (_isClipped && (min.X < _edges.X + _soft.X || min.Y < _edges.Y + _soft.Y || max.X > _edges.Z - _soft.Z || max.Y > _edges.W - _soft.W))
        {
            Clip(page);
            return;
        }

        Count(page, min, max);
    }

    /// <summary>
    /// Reads x, y, w and u, the order in which Put writes them; so the fourth number of any bounds
    /// means nothing.
    /// </summary>
    private static Vector4 At(ref Vertex first, int index) => Unsafe.As<Vertex, Vector4>(ref Unsafe.Add(ref first, index));

    private void Count(PicturePage? page, Vector4 min, Vector4 max)
    {
        if (_chunkIsOpen)
        {
            ref var open = ref _chunks[_chunkCount - 1];
            // A chunk of plain quads takes the first page that comes along, and plain quads fit
            // into any chunk.
            open.Page ??= page;
            if (page == null || ReferenceEquals(open.Page, page))
            {
                open.Quads++;
                open.Min = Vector4.Min(open.Min, min);
                open.Max = Vector4.Max(open.Max, max);
                _quadCount++;
                return;
            }
        }

        if (_chunkCount == _chunks.Length) Array.Resize(ref _chunks, _chunkCount * 2);
        _chunks[_chunkCount++] = new Chunk { Page = page, Material = _material, First = _quadCount++, Quads = 1, Min = min, Max = max };
        _chunkIsOpen = true;
    }

    private void FindRun(int index)
    {
        ref var chunk = ref _chunks[index];
        var left = Math.Clamp((int)((chunk.Min.X + 1) * 32), 0, 63);
        var right = Math.Clamp((int)((chunk.Max.X + 1) * 32), 0, 63);
        var bottom = Math.Clamp((int)((chunk.Min.Y + 1) * (Rows / 2)), 0, Rows - 1);
        var top = Math.Clamp((int)((chunk.Max.Y + 1) * (Rows / 2)), 0, Rows - 1);
        // Bits left to right: from x -0.5 to 0 these are 16 and 32, so 17 ones are shifted up by
        // 16.
        var columns = ulong.MaxValue >> (63 - right + left) << left;
        var found = -1;
        for (var r = _runCount - 1; r >= Math.Max(0, _runCount - LookBack); r--)
        {
            ref var earlier = ref _runs[r];
            // Overlap with this run itself doesn't matter, because the chunk is appended and so
            // still lies above it.
            if (ReferenceEquals(earlier.Material, chunk.Material) && (chunk.Page == null || earlier.Page == null || ReferenceEquals(earlier.Page, chunk.Page)))
            {
                found = r;
                break;
            }

            // Joining a run before this one would put the chunk below what it should cover. Cells
            // are coarse, so mere neighbours can end the search too.
            if (Covers(r, columns, bottom, top)) break;
        }

        chunk.Next = -1;
        if (found < 0)
        {
            if (_runCount == _runs.Length)
            {
                Array.Resize(ref _runs, _runCount * 2);
                Array.Resize(ref _covered, _runCount * 2 * Rows);
            }

            found = _runCount++;
            _runs[found] = new Run { Material = chunk.Material, First = index, Last = index };
            // The cells may still hold bits of an earlier picture, as Clear resets only the
            // counts.
            Array.Clear(_covered, found * Rows, Rows);
        }
        else
        {
            _chunks[_runs[found].Last].Next = index;
        }

        ref var run = ref _runs[found];
        run.Page ??= chunk.Page;
        run.Last = index;
        run.Quads += chunk.Quads;
        for (var row = bottom; row <= top; row++) _covered[found * Rows + row] |= columns;
    }

    private bool Covers(int run, ulong columns, int bottom, int top)
    {
        for (var row = bottom; row <= top; row++)
            if ((_covered[run * Rows + row] & columns) != 0) return true;
        return false;
    }

    private struct Chunk
    {
        public PicturePage? Page;
        public Material? Material;
        /// <summary>
        /// First and Quads count quads, not vertices; Next is a chunk's index, -1 at the end of the
        /// run.
        /// </summary>
        public int First, Quads, Next;
        public Vector4 Min, Max;
    }

    private struct Run
    {
        public PicturePage? Page;
        public Material? Material;
        /// <summary>
        /// First and Last are indices of chunks, Quads the sum over all of them.
        /// </summary>
        public int First, Last, Quads;
    }
}
