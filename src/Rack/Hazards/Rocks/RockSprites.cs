namespace CoreRack;

/// <summary>Shows how much of an obstacle is left.</summary>
public class RockSprites : SpriteArray
{
    private const int SprinkledTarget = 4;

    private Vector2[] targets = [];

    /// <summary>Where its splinters fly off.</summary>
    public List<SceneObject> VFX_Targets = [];

    /// <summary>An effect of its own for each level.</summary>
    public List<SceneObject> VfxLevels = [];

    public virtual void SetLevel(int level) => SetSprite(level - 1);

    /// <summary>What flies off when it is hit at a cell.</summary>
    public void TriggerParticle(int index, Vector2 coord)
    {
        if (index >= 0 && index < VfxLevels.Count)
        {
            VfxLevels[index].IsActive = true;
            return;
        }

        if (View.OrNull()?.Particle.OrNull() is not { } particles) return;
        if (index < 0 || index >= targets.Length) particles.RockAdjacentBolts(coord);
        else if (index == SprinkledTarget) particles.RockAdjacentSprinkles(coord);
        else particles.RockAdjacentBolts(coord + targets[index]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        targets = [.. VFX_Targets.Select(target => new Vector2(target.Position.X, target.Position.Y))];
    }
}
