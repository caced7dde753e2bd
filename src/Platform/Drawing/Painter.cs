using System.Numerics;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>
/// What renderers draw with. Everything becomes quads on pages of pictures, given in the renderer's own units (y upwards); the painter
/// places, tints and clips them. Draw what lies below first. Use few pages: only a change of the page can cost a batch.
/// </summary>
public sealed partial class Painter
{
    private const float Near = 1e-3f;

    private Vector4 _x, _y, _z, _origin;
    private Vector4 _tint;
    private float _glow;
    private bool _isClipped;
    private bool _isFlat;
    private Vector4 _edges;
    private Vector4 _soft; // at each of these edges
    private Material? _material;

    /// <summary>Whose picture is being drawn.</summary>
    public Camera Camera { get; private set; } = null!;

    /// <summary>From 0 to 1 and on top of the renderer's own: what glows adds light to what lies below.</summary>
    public float Glow { get; set; }

    /// <summary>A whole picture, stretched over the area.</summary>
    public void Draw(Picture picture, Rect area, Color color) =>
        DrawQuad(picture.Page, area, picture.U0, picture.V0, picture.U1, picture.V1, color);

    /// <summary>A plain area.</summary>
    public void Fill(Rect area, Color color) => DrawQuad(null, area, -1, -1, -1, -1, color);

    /// <summary>An upright rectangle of a page; (u0, v0) is its upper left corner there.</summary>
    public void DrawQuad(PicturePage? page, Rect area, float u0, float v0, float u1, float v1, Color color)
    {
        var ink = Ink(color);
        var corner = _origin + _x * area.X + _y * area.Y;
        var across = _x * area.Width;
        var up = _y * area.Height;
        ref var v = ref Reserve();
        Put(ref v, corner + up, u0, v0, ink);
        Put(ref Unsafe.Add(ref v, 1), corner, u0, v1, ink);
        Put(ref Unsafe.Add(ref v, 2), corner + across, u1, v1, ink);
        Put(ref Unsafe.Add(ref v, 3), corner + across + up, u1, v0, ink);
        Keep(page);
    }

    /// <summary>A whole picture around its middle, with its width and height as directions: turned, stretched or both.</summary>
    public void DrawTurned(Picture picture, Vector3 middle, Vector2 across, Vector2 up, Color color)
    {
        var ink = Ink(color);
        var center = See(middle);
        var right = (_x * across.X + _y * across.Y) * .5f;
        var top = (_x * up.X + _y * up.Y) * .5f;
        ref var v = ref Reserve();
        Put(ref v, center - right + top, picture.U0, picture.V0, ink);
        Put(ref Unsafe.Add(ref v, 1), center - right - top, picture.U0, picture.V1, ink);
        Put(ref Unsafe.Add(ref v, 2), center + right - top, picture.U1, picture.V1, ink);
        Put(ref Unsafe.Add(ref v, 3), center + right + top, picture.U1, picture.V0, ink);
        Keep(picture.Page);
    }

    /// <summary>Any four corners, one after the other around the form.</summary>
    public void DrawQuad(PicturePage? page, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        ref var v = ref Reserve();
        Put(ref v, a);
        Put(ref Unsafe.Add(ref v, 1), b);
        Put(ref Unsafe.Add(ref v, 2), c);
        Put(ref Unsafe.Add(ref v, 3), d);
        Keep(page);
    }

    public void DrawTriangle(PicturePage? page, in Corner a, in Corner b, in Corner c) => DrawQuad(page, a, b, c, c);

    /// <summary>What follows is drawn in this place instead, until the next renderer's turn: a matrix into the world.</summary>
    public void Place(in Matrix4x4 world)
    {
        var m = world * Camera.Projection;
        _x = new(m.M11, m.M12, m.M13, m.M14);
        _y = new(m.M21, m.M22, m.M23, m.M24);
        _z = new(m.M31, m.M32, m.M33, m.M34);
        _origin = new(m.M41, m.M42, m.M43, m.M44);
    }

    /// <summary>
    /// Until the next renderer's turn, only what lies within this area (in the units of the present place) and within the former one is
    /// seen; over the softness it fades inwards from the edges.
    /// </summary>
    public void ClipTo(Rect area, Vector2 softness = default)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 4; i++)
        {
            var corner = See(new((i & 1) == 0 ? area.X : area.Right, (i & 2) == 0 ? area.Y : area.Top, 0));
            var place = new Vector2(corner.X, corner.Y) / MathF.Max(corner.Z, Near);
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }

        _isClipped = true;
        var soft = softness * (max - min) / Vector2.Max(area.Size, new Vector2(1e-6f));
        if (min.X >= _edges.X) (_edges.X, _soft.X) = (min.X, soft.X);
        if (min.Y >= _edges.Y) (_edges.Y, _soft.Y) = (min.Y, soft.Y);
        if (max.X <= _edges.Z) (_edges.Z, _soft.Z) = (max.X, soft.X);
        if (max.Y <= _edges.W) (_edges.W, _soft.W) = (max.Y, soft.Y);
    }

    internal void Begin(Renderer renderer, Camera camera)
    {
        Camera = camera;
        _isFlat = camera.IsOrthographic;
        Place(renderer.Object.WorldMatrix);
        _tint = renderer.SeenColor;
        _glow = renderer.Glow;
        _material = null;
        Glow = 0;
        if (renderer.Material is { } material) Use(material);
        var window = camera.Viewport;
        _isClipped = window != new Rect(0, 0, 1, 1);
        _edges = new Vector4(window.X, window.Y, window.Right, window.Top) * 2 - Vector4.One;
        _soft = default;
        if (renderer.IsClipped && Drawing.HasClipAreas) ClipToAreasAbove(renderer.Object);
        BeginChunk();
    }

    /// <summary>The camera's part of the window in its own colour.</summary>
    internal void FillWindow(Camera camera)
    {
        BeginWindow(camera);
        Fill(camera.Viewport, camera.Background);
    }

    /// <summary>All that has been drawn into the camera's target, over the whole window.</summary>
    internal void Enlarge(Camera camera)
    {
        BeginWindow(camera);
        DrawQuad(camera.Target, new(0, 0, 1, 1), 0, 1, 1, 0, Color.White);
    }

    private void BeginWindow(Camera camera)
    {
        Camera = camera;
        (_isFlat, _isClipped, _edges, _soft, _glow, Glow, _material) = (true, false, new(-1, -1, 1, 1), default, 0, 0, null);
        _tint = Vector4.One;
        PlaceOnWindow();
        BeginChunk();
    }

    /// <summary>What follows is placed from (0, 0) at the lower left of the window to (1, 1), whatever the camera sees.</summary>
    internal void PlaceOnWindow() => (_x, _y, _z, _origin) = (Vector4.UnitX * 2, Vector4.UnitY * 2, Vector4.Zero, new(-1, -1, 1, 0));

    /// <summary>A mesh's parts have materials of their own.</summary>
    internal void Use(Material material)
    {
        _tint *= (Vector4)material.Color;
        _glow = MathF.Max(_glow, material.Glow);
        _material = material.Shading != null ? material : null;
        BeginChunk();
    }

    internal (Vector4 Tint, float Glow) Colours
    {
        get => (_tint, _glow);
        set => (_tint, _glow) = value;
    }

    internal uint Ink(Color color) => Color.Pack((Vector4)color * _tint, MathF.Max(_glow, Glow));

    /// <summary>A place on the screen from one in the renderer's units.</summary>
    internal Vector4 See(Vector3 place) => _origin + _x * place.X + _y * place.Y + _z * place.Z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static void Put(ref Vertex v, Vector4 place, float u, float w, uint ink)
    {
        Unsafe.As<Vertex, Vector4>(ref v) = place; // x, y, w, and the depth that u takes the place of
        v.U = u;
        v.V = w;
        v.U2 = v.V2 = 0;
        v.Color = ink;
    }

    private void Put(ref Vertex v, in Corner corner)
    {
        Put(ref v, See(corner.Place), corner.Uv.X, corner.Uv.Y, Ink(corner.Color));
        v.U2 = corner.Uv2.X;
        v.V2 = corner.Uv2.Y;
    }

    private void ClipToAreasAbove(SceneObject thing)
    {
        var (x, y, z, origin) = (_x, _y, _z, _origin);
        for (SceneObject? at = thing; at.Exists(); at = at.Parent)
        {
            if (at.Get<ClipArea>() is not { IsRunning: true } area) continue;
            Place(at.WorldMatrix);
            ClipTo(area.Area, area.Softness);
        }

        (_x, _y, _z, _origin) = (x, y, z, origin);
    }
}
