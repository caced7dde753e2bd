using System.Numerics;

namespace Stage;

/// <summary>
/// Looks along its object's z axis, y upwards, at the layers of its mask. Places on the screen are given as viewport points (0 to 1 across
/// the whole window) or pixels, both from the lower left; their z is the distance from the camera.
/// </summary>
public sealed class Camera : Component
{
    private int _moves = -1;
    private (bool, float, float, Rect, float) _settings;
    private Matrix4x4 _projection;

    /// <summary>All that are on, the hindmost first.</summary>
    public static IEnumerable<Camera> All => Drawing.Cameras.Where(c => c.IsRunning).OrderBy(c => c.Depth);

    /// <summary>The first that looks at that layer and at the fewest others.</summary>
    public static Camera? Of(int layer)
    {
        Camera? best = null;
        var fewest = int.MaxValue;
        foreach (var camera in Drawing.Cameras)
        {
            var others = BitOperations.PopCount((uint)camera.LayerMask);
            if (camera.IsRunning && (camera.LayerMask >> layer & 1) != 0 && others < fewest) (best, fewest) = (camera, others);
        }

        return best;
    }

    public bool IsOrthographic { get; set; } = true;

    /// <summary>Orthographic: half the height that it sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>In perspective: degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 45;

    /// <summary>Nothing nearer than this is seen in perspective.</summary>
    public float Near { get; set; } = .05f;

    /// <summary>One bit for each of the <see cref="Layers"/>.</summary>
    public int LayerMask { get; set; } = -1;

    /// <summary>The higher one draws over the lower.</summary>
    public float Depth { get; set; }

    /// <summary>The part of the window that it fills, from 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Painted over its part of the window first; clear leaves what others drew there.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>Nothing is seen of those below it, so they aren't drawn.</summary>
    internal bool CoversAll => Background.A >= 1 && Viewport == new Rect(0, 0, 1, 1);

    /// <summary>This and all cameras below it are drawn with as many pixels as the page has; the window shows them enlarged. None: with its own.</summary>
    public PicturePage? Target { get; set; }

    public float Aspect => Viewport.Width * Screen.Width / (Viewport.Height * Screen.Height);

    public Vector2 PixelSize => Viewport.Size * Screen.Size;

    /// <summary>From the world to (x, y, w, depth): x / w and y / w go from -1 to 1 across the window.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var settings = (IsOrthographic, OrthographicSize, FieldOfView, Viewport, Aspect);
            if (_moves == Object.Moves && settings == _settings) return _projection;
            (_moves, _settings) = (Object.Moves, settings);
            return _projection = FindProjection();
        }
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        var p = Vector4.Transform(world, Projection);
        var w = MathF.Abs(p.Z) < 1e-6f ? 1e-6f : p.Z;
        return new(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, p.W);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var place = (new Vector2(viewport.X, viewport.Y) - Viewport.Min) / Viewport.Size * 2 - Vector2.One;
        var half = IsOrthographic ? OrthographicSize : viewport.Z * MathF.Tan(FieldOfView * (MathF.PI / 360));
        return Object.Position + Vector3.Transform(new(place.X * half * Aspect, place.Y * half, viewport.Z), Object.Rotation);
    }

    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(Screen.Size, 1);

    public Vector3 ScreenToWorld(Vector3 pixels) => ViewportToWorld(pixels / new Vector3(Screen.Size, 1));

    /// <summary>What lies below a point of the window, from the camera into the depth.</summary>
    public Ray ViewportRay(Vector2 viewport)
    {
        var near = ViewportToWorld(new(viewport, IsOrthographic ? 0 : Near));
        return new(near, Vector3.Normalize(ViewportToWorld(new(viewport, 1 + Near)) - near));
    }

    public Ray ScreenRay(Vector2 pixels) => ViewportRay(pixels / Screen.Size);

    /// <summary>Whether any of a box in the world could be seen; a box near a corner of the view may count without being seen.</summary>
    public bool Sees(Vector3 middle, Vector3 size)
    {
        var (left, right, low, high, behind) = (0, 0, 0, 0, 0);
        var (x0, x1) = (Viewport.X * 2 - 1, Viewport.Right * 2 - 1);
        var (y0, y1) = (Viewport.Y * 2 - 1, Viewport.Top * 2 - 1);
        for (var i = 0; i < 8; i++)
        {
            var corner = middle + size / 2 * new Vector3((i & 1) == 0 ? -1 : 1, (i & 2) == 0 ? -1 : 1, (i & 4) == 0 ? -1 : 1);
            var p = Vector4.Transform(corner, Projection);
            if (p.X < x0 * p.Z) left++;
            if (p.X > x1 * p.Z) right++;
            if (p.Y < y0 * p.Z) low++;
            if (p.Y > y1 * p.Z) high++;
            if (p.W < 0) behind++;
        }

        return left < 8 && right < 8 && low < 8 && high < 8 && behind < 8;
    }

    private Matrix4x4 FindProjection()
    {
        var turn = Quaternion.Conjugate(Object.Rotation);
        var view = Matrix4x4.CreateFromQuaternion(turn);
        view.Translation = Vector3.Transform(-Object.Position, turn);
        var tall = IsOrthographic ? 1 / OrthographicSize : 1 / MathF.Tan(FieldOfView * (MathF.PI / 360));
        var middle = Viewport.Center * 2 - Vector2.One;
        var lens = new Matrix4x4(
            tall / Aspect * Viewport.Width, 0, 0, 0,
            0, tall * Viewport.Height, 0, 0,
            0, 0, 0, 1,
            middle.X, middle.Y, 1, 0);
        if (!IsOrthographic) (lens.M31, lens.M32, lens.M33, lens.M41, lens.M42, lens.M43) = (middle.X, middle.Y, 1, 0, 0, 0);
        return view * lens;
    }
}
