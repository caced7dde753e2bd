/*
 * Shows a crop's level as a picture and plays the passage from one level to the next.
 * Show(RackPiece) compares the piece's level with the last one shown and hands a change to
 * SetLevel, which either puts the picture there at once or plays sound, effect and clip and lets
 * ShowWhenGrown set the picture when the clip has ended. Levels count down while the plant grows,
 * so a lower level means growth and a higher one a fresh start. The effect is copied in OnCreated
 * and destroyed when the level falls below 1 or the object goes.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A plant that grows from picture to picture, with a little turn in between.</summary>
public sealed class GrowSprites : RackPicture, IShowsPiece
{
    private const string GrowClip = "spin_stage_01";

    /// <summary>One for each level, from the first.</summary>
    public List<Picture?> Sprites = [];

    /// <summary>What is seen while it grows.</summary>
    public Picture? TransitionSprite;

    public ClipPlayer? TransistionAnimation;
    public float TransistionSpeed = 1;
    public Template? GrowEffect;
    public SceneObject? growFXinstance;
    public string GrowSound = "";
    public SpriteRenderer? spriteRenderer;

    /// <summary>
    /// The level shown last. It starts at 0, so a first level of 3 counts as higher and is shown
    /// without growing.
    /// </summary>
    private int _level;

    /// <summary>It grows towards the first level. Whatever sets it back does so at once.</summary>
    public void Show(RackPiece piece)
    {
        if (piece.Level < 1) CollectCleanUp();
        else if (piece.Level != _level && piece.fruit.OrNull() is { } fruit) SetLevel(piece.Level, fruit, piece.Level > _level);
        _level = piece.Level;
    }

    /// <summary>At the start it is there; later it grows.</summary>
    public void SetLevel(int level, Fruit fruit, bool start)
    {
        // Levels start at 1 and the list at 0: level 2 shows Sprites[1].
        var index = level - 1;
        if (start)
        {
            // The clip player sits on the fruit's sprite child, so it can only be found once a
            // fruit is known.
            if (!TransistionAnimation.Exists()) TransistionAnimation = fruit.SpriteChild.OrNull()?.Get<ClipPlayer>();
            Show(index);
            if (!growFXinstance.Exists()) return;
            growFXinstance.SetParent(fruit.Object);
            growFXinstance.LocalPosition = Vector3.Zero;
            SpriteUtil.SetSortingOrder(growFXinstance, 0);
            return;
        }

        if (TransitionSprite != null && spriteRenderer.Exists()) spriteRenderer.Picture = TransitionSprite;
        Notifications.RaiseAudio(GrowSound);
        if (growFXinstance.Exists())
        {
            growFXinstance.IsActive = true;
            foreach (var particles in growFXinstance.AllBelow<ParticleSystem>())
            {
                particles.Emits = true;
                particles.Stop(false, clears: true);
                particles.Play(false);
            }
        }

        if (TransistionAnimation.Exists())
        {
            TransistionAnimation.Speed = TransistionSpeed;
            TransistionAnimation.Play(GrowClip);
        }

        StartRoutine(ShowWhenGrown(index));
    }

    public void CollectCleanUp()
    {
        growFXinstance.OrNull()?.Destroy();
        growFXinstance = null;
    }

    protected override void OnCreated()
    {
        if (!spriteRenderer.Exists()) spriteRenderer = Get<SpriteRenderer>();
        if (GrowEffect != null) growFXinstance = GrowEffect.Copy();
    }

    protected override void OnDestroyed()
    {
        CollectCleanUp();
        base.OnDestroyed();
    }

    /// <summary>
    /// Waits frame by frame for the clip, so that the final picture doesn't replace the transition
    /// picture too early.
    /// </summary>
    private IEnumerator ShowWhenGrown(int index)
    {
        while (TransistionAnimation.Exists() && TransistionAnimation.IsPlaying) yield return null;
        Show(index);
    }

    private void Show(int index)
    {
        // A level without a picture leaves the present one as it is.
        if (index >= 0 && index < Sprites.Count && Sprites[index] is { } picture && spriteRenderer.Exists()) spriteRenderer.Picture = picture;
    }
}
