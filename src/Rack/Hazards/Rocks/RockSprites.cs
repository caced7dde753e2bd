namespace CoreRack;

/// <summary>Shows how much of an obstacle is left.</summary>
public class RockSprites : RackPicture
{
    private const int SprinkledTarget = 4;

    private Vector2[] targets = [];

    /// <summary>One for each level, from the first.</summary>
    public List<Picture?> Sprites = [];

    /// <summary>Where its splinters fly off.</summary>
    public List<SceneObject> VFX_Targets = [];

    /// <summary>An effect of its own for each level.</summary>
    public List<SceneObject> VfxLevels = [];

    public SpriteRenderer? spriteRenderer;

    public virtual void SetLevel(int level) => SetSprite(level - 1);

    public void SetSprite(int index)
    {
        if (index < 0 || index >= Sprites.Count || Sprites[index] is not { } picture || !spriteRenderer.Exists()) return;
        if (spriteRenderer.Picture != picture) spriteRenderer.Picture = picture;
    }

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
        if (!spriteRenderer.Exists()) spriteRenderer = Get<SpriteRenderer>();
        targets = [.. VFX_Targets.Select(target => new Vector2(target.Position.X, target.Position.Y))];
    }
}
