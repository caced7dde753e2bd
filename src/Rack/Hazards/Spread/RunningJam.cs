using System.Collections;

namespace CoreRack;

/// <summary>Jam runs out over a cell.</summary>
public sealed record JamRuns(RackCell Cell);

/// <summary>How jam takes a cell; afterwards the common ground shows it.</summary>
[ShownOnBoard(typeof(RackFeatureSpread))]
public sealed class RunningJam : RackPicture
{
    private const int Levels = 3;
    private const float SecondsForLevel = 0.05f;

    protected override void OnCreated() => rack.Signs.Plays<JamRuns>(Run);

    private IEnumerator Run(JamRuns jam)
    {
        var tile = jam.Cell.Tile;
        if (tile.Indicator.OrNull() is not { } ground) yield break;
        ground.IsActive = true;
        if (ground.Get<RackTileIndicator>() is { } indicator)
        {
            View.OrNull()?.Particle.OrNull()?.SpreadEffect(jam.Cell.Position);
            for (var level = 0; level < Levels; level++)
            {
                indicator.SetTileSprite(tile.CurrOwner, level);
                yield return new WaitForSeconds(SecondsForLevel);
            }
        }

        if (ground.Exists()) ground.IsActive = false;
    }
}
