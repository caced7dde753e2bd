/*
 * Holds ash in two states: level 1 is the flying ball, level 0 the heap that lies on the board.
 * The drop action creates it at level 1 and calls FireballLanded on arrival, which lowers the
 * level and plays the explosion before the picture changes. Otherwise it is cleared like hay, with
 * particles of its own.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A heap of ash. While it flies in it is a ball of fire.</summary>
public sealed class RackPieceAsh : RackPieceHay
{
    public const string ID = "ash";
    public const string templatePath = "RackArt/RackItem_Ash";
    public const int MAX_LEVEL = 1;

    private const float ExplosionTime = 0.1f;

    public override Template? CustomGraphicTemplate => Templates.Find(templatePath);

    public static RackPieceAsh CreatePiece(Rack rack, int x, int y, RackTarget? target, int level)
    {
        var ash = new RackPieceAsh { _rack = rack };
        ash.Init(x, y, target);
        // Set after Init, and reduced to two states: a level of 3 becomes 1, zero or less becomes
        // 0.
        ash.Level = level > 0 ? MAX_LEVEL : 0;
        ash.ClassName = ID;
        return ash;
    }

    public override string GetID() => ID;

    /// <summary>It has been there since it was thrown.</summary>
    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) =>
        IsThere ? fruit : base.CreateFruit(parent, sortingOffset, skipVisuals);

    public override void PostFruitCreated()
    {
        UpdateSpriteByLevel();
        if (Level > 0) SetAnimationTrigger("fireball");
    }

    public void UpdateSpriteByLevel() => ShowState(Level);

    public void FireballLanded()
    {
        // Ash that already lies there has level 0 and doesn't explode again.
        if (Level < 1) return;
        // The level drops at once, but the picture follows only after the explosion's 0.1 seconds.
        Level--;
        _rack.ActionManager.StartRoutine(BurnDown());
    }

    public override void TriggerParticle() => PlayParticle(RackParticle.PoolType.Particles_AshVanish);

    private IEnumerator BurnDown()
    {
        SetAnimationTrigger("explosion");
        yield return new WaitForSeconds(ExplosionTime);
        UpdateSpriteByLevel();
    }
}
