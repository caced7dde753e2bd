using System.Collections;

namespace CoreRack;

/// <summary>
/// Something flies over the board for so many seconds and lands. How long it takes is a rule, and so is what happens where it lands: that follows on
/// <see cref="Fly"/>. Where it is meanwhile, only who looks wants to know.
/// </summary>
/// <param name="piece">What flies, if that is a piece. When it goes on the way, it never lands.</param>
/// <param name="from">In cells.</param>
public abstract class Flight(RackPiece? piece, Vector2 from, Vector2 to, float seconds)
{
    private const float TicksPerSecond = 60;

    public RackPiece? Piece { get; } = piece;
    public Vector2 From { get; } = from;
    public Vector2 To { get; } = to;
    public float Seconds { get; } = seconds;

    /// <summary>Seconds since it took off.</summary>
    public float Time { get; private set; }

    /// <summary>Of its way, from 0 to 1.</summary>
    public float Share => Seconds > 0 ? Math.Clamp(Time / Seconds, 0, 1) : 1;

    public bool IsInTheAir { get; private set; }
    public bool HasLanded { get; private set; }

    /// <summary>
    /// Until it has landed. Its picture (<see cref="RackSigns.Plays{TScene}"/>) goes along step by step, and makes its last one when it is no longer
    /// in the air.
    /// </summary>
    public IEnumerator Fly(Rack rack)
    {
        var picture = rack.Signs.Play(this);
        IsInTheAir = true;
        Piece?.IsFlying = true;
        var isLost = false;
        while (Seconds > 0 && Time <= Seconds && !(isLost = Piece is { IsThere: false }))
        {
            Time += RackTime.deltaTime;
            picture.MoveNext();
            yield return null;
        }

        IsInTheAir = false;
        HasLanded = !isLost;
        picture.MoveNext();
        Piece?.IsFlying = false;
    }

    /// <summary>Between two settings in sixtieths of a second, drawn from the board's chance: the same seed is the same game, seen or not.</summary>
    protected static float DrawSeconds(Rack rack, string duration)
    {
        int shortest = CoreRackSettings.GetSetting(duration + "_Min"), longest = CoreRackSettings.GetSetting(duration + "_Max");
        return (shortest + rack.RandomInt(longest - shortest)) / TicksPerSecond;
    }
}
