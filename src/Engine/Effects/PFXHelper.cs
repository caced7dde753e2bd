/// <summary>Small things that are done to effects from many places.</summary>
public static class PFXHelper
{
    /// <summary>Lets what sparkles around an object end by itself, where it is, when the object goes. Afterwards it is gone, if that is asked for.</summary>
    public static void DetachChildParticles(SceneObject? thing, bool autoDestroy)
    {
        if (!thing.Exists() || !thing.IsActiveInScene) return;
        foreach (var particles in thing.AllBelow<ParticleSystem>())
        {
            if (autoDestroy)
            {
                if (particles.IsStopped || !particles.IsAlive(false))
                {
                    particles.Destroy();
                    continue;
                }

                (particles.StopAction, particles.Loops) = (StopAction.Destroy, false);
            }

            if (particles.Object != thing) particles.Object.SetParent(null, true);
            particles.Rate = 0;
        }
    }
}
