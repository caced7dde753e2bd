using System.Numerics;

namespace Stage;

/// <summary>
/// Many small pictures that fly, turn, grow and fade by themselves. All of a system are drawn in its place in the order, in the batches of
/// their picture's page. Calls reach the systems below its object, too, unless told otherwise.
/// </summary>
public sealed partial class ParticleSystem : Renderer
{
    /// <summary>What one looks like.</summary>
    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            value?.Announce();
        }
    }

    /// <summary>Shown one after the other over its life, in place of the one picture.</summary>
    public IReadOnlyList<Picture>? Pictures { get; set; }

    /// <summary>Seconds.</summary>
    public FloatRange Lifetime { get; set; } = 1;

    /// <summary>The longer side of the picture in the object's units.</summary>
    public FloatRange Size { get; set; } = 1;

    /// <summary>Units a second.</summary>
    public FloatRange Speed { get; set; } = 1;

    /// <summary>Degrees counter-clockwise at the beginning.</summary>
    public FloatRange Turn { get; set; }

    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; set; }

    public Color StartColor { get; set; } = Color.White;

    /// <summary>Each takes a colour between the first one and this.</summary>
    public Color? OtherColor { get; set; }

    /// <summary>Over its life from 0 to 1, multiplied with its own colour.</summary>
    public Gradient? ColorOverLife { get; set; }

    /// <summary>Over its life from 0 to 1, multiplied with its own size.</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>Units a second, added each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>How much of its speed it loses in a second, at first.</summary>
    public float Drag { get; set; }

    /// <summary>Its upper side points where it flies.</summary>
    public bool FollowsMotion { get; set; }

    /// <summary>With <see cref="FollowsMotion"/>: how much longer each unit of speed makes it.</summary>
    public float Stretch { get; set; }

    public EmitterShape Shape { get; set; }

    /// <summary>Width and height.</summary>
    public Vector2 ShapeSize { get; set; } = Vector2.One;

    /// <summary>Where they fly: 0 right, 90 up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>How far they stray from it, in degrees from side to side. Within 360 of a disc or ring they fly away from its middle.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>Those that fly stay where they are when the object moves on.</summary>
    public bool StaysInWorld { get; set; }

    /// <summary>How many a second.</summary>
    public float Rate { get; set; }

    /// <summary>How many for each unit that the object moves in the world.</summary>
    public float RatePerUnit { get; set; }

    public List<Burst> Bursts { get; } = new(0);

    /// <summary>Seconds for which it makes new ones.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>After its duration it begins anew.</summary>
    public bool Loops { get; set; }

    /// <summary>Seconds before the first one.</summary>
    public float Delay { get; set; }

    public int MostParticles { get; set; } = 1000;

    /// <summary>Off, it makes no new ones while it plays.</summary>
    public bool Emits { get; set; } = true;

    public bool PlaysAtOnce { get; set; } = true;

    public StopAction StopAction { get; set; }

    /// <summary>The same seed repeats the same pattern; 0 takes another one with each start.</summary>
    public uint Seed { get; set; }
}
