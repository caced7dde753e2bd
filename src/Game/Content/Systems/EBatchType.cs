/*
 * Numbers the kinds of batch explicitly, so reordering the members leaves their values unchanged.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public enum EBatchType
{
    Tier0 = 0,
    Tier1 = 1,
    GameState = 2,
    NewManifest = 3,
    Background = 4,
}
