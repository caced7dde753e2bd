/*
 * Switches a curtain's look between closed and drawn back. If there is a section for the revealed
 * state, showing it is all that is needed; otherwise shreds from a shared pool are put at the
 * curtain's position.
 */
namespace CoreRack;

/// <summary>A curtain over a cell, closed or drawn back. One that has no look for what is behind it flies apart.</summary>
public sealed class CurtainRevealEffect : RackPicture
{
    private const string Pool = "CurtainsPool";
    private const string Shreds = "RackArt/Effects/Rackitem_CandyWrapper_Unwrap";
    private const int PoolSize = 5;

    public SpriteRenderer? DefaultSprite;
    public SceneObject? CurtainClosedSection;
    public SceneObject? CurtainRevealedSection;
    public float CustomRevealFxDestructionDelay = 3;

    public void SetRevealState(bool reveal)
    {
        if (DefaultSprite.Exists()) DefaultSprite.IsEnabled = !reveal;
        if (CurtainClosedSection.Exists()) CurtainClosedSection.IsActive = !reveal;
        if (CurtainRevealedSection.Exists())
        {
            CurtainRevealedSection.IsActive = reveal;
            return;
        }

        GameObjectPoolManager.CreatePool(Pool, Shreds, PoolSize, false, true, JXAssetManager.CachePolicy.EvictManually, false);
        if (GameObjectPoolManager.GetGameObject(Pool) is not { } shreds) return;
        shreds.Position = Object.Position;
        // The shreds go back to the pool after the delay, 3 by default, so they can be seen before
        // they are used again.
        GameObjectPoolManager.ReturnGameObject(Pool, shreds, CustomRevealFxDestructionDelay);
    }
}
