/// <summary>On a thing that moves while the player only looks at it.</summary>
public class SocketPreviewHelper : Component
{
    public Clip? Animation;
    public SceneObject? VFXContainer;
    public List<SceneObject>? GameObjectsToAnimate;

    /// <summary>The first of each pair becomes the second.</summary>
    public List<(Material From, Material To)>? swapMaterials;

    public void DoPreview(bool isAutoplay)
    {
        // Without a clip nothing is animated, but the effect and the materials below are still
        // handled.
        foreach (var thing in Animation == null ? [] : GameObjectsToAnimate ?? [])
        {
            if (!thing.Exists()) continue;
            var player = thing.GetOrAdd<ClipPlayer>();
            // Looked up by name, so a repeated preview doesn't add the clip twice.
            if (player.Find(Animation!.Name) == null) player.Clips.Add(Animation);
            if (isAutoplay) player.PlaysAtOnce = Animation.Name;
            player.Play(Animation.Name);
        }

        if (VFXContainer.Exists()) VFXContainer.IsActive = true;
        if (swapMaterials is not { Count: > 0 }) return;
        // The pairs are applied in list order to the same renderer, so they can chain: with A to B
        // followed by B to C, a renderer with A ends with C.
        foreach (var renderer in Object.AllBelow<Renderer>())
            foreach (var (from, to) in swapMaterials)
                if (renderer.Material == from) renderer.Material = to;
    }
}
