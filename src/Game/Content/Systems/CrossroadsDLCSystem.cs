/*
 * Hands OptionalGroupDLCSystem the group "Crossroads" and a name each for the first tier, the game
 * state, a new manifest and the background; it adds no logic of its own.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>The billboards at the crossroads.</summary>
public sealed class CrossroadsDLCSystem(Component coroutineHost) : OptionalGroupDLCSystem(coroutineHost, "Crossroads")
{
    protected override string Tier1Name => "Tier1CrossroadsDLCSystem";
    protected override string GameStateName => "GameStateCrossroadsDLCSystem";
    protected override string NewManifestName => "CrossroadsNewManifest";
    protected override string BackgroundName => "CrossroadsBackgroundBatch";
}
